#include "game/app/installers/GamePanelsInstaller.h"

#include "framework/ui/PanelBindings.h"

namespace Tidewell {

void GamePanelsInstaller::DescribeFields(FieldList<GamePanelsInstaller>& f) {
  FIELD(_gameScreen);
  FIELD(_goalsPopup);
  FIELD(_galleryUpgradesPopup);
  FIELD(_playerCharacterPopup);
  FIELD(_capacityBuffPopup);
  FIELD(_speedBuffPopup);
  FIELD(_moneyBuffPopup);
}

void GamePanelsInstaller::InstallBindings(Container& container) {
  // ---- the farm and its progress
  BindPanel(container, _gameScreen);
  BindPanel(container, _goalsPopup);
  BindPanel(container, _galleryUpgradesPopup);

  // ---- the player
  BindPanel(container, _playerCharacterPopup);

  // ---- boosts
  BindPanel(container, _capacityBuffPopup);
  BindPanel(container, _speedBuffPopup);
  BindPanel(container, _moneyBuffPopup);
}

}  // namespace Tidewell
