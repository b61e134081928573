/*
 * Describes and binds the gameplay popups in two layers, with the farm's screen and popups added
 * on top of the three buff popups that the base class holds.
 */
#include "game/app/installers/GamePanelsInstaller.h"

#include "framework/ui/PanelBindings.h"

namespace Tidewell {

void BaseGamePanelsInstaller::DescribeFields(FieldList<BaseGamePanelsInstaller>& f) {
  FIELD(_capacityBuffPopup);
  FIELD(_speedBuffPopup);
  FIELD(_moneyBuffPopup);
}

void BaseGamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _capacityBuffPopup);
  BindPanel(container, _speedBuffPopup);
  BindPanel(container, _moneyBuffPopup);
}

void GamePanelsInstaller::DescribeFields(FieldList<GamePanelsInstaller>& f) {
  // Adds the inherited popup fields to this class's list; without it only the four fields below
  // would be described.
  f.Base<BaseGamePanelsInstaller>();
  FIELD(_gameScreen);
  FIELD(_goalsPopup);
  FIELD(_galleryUpgradesPopup);
  FIELD(_playerCharactersPopup);
}

void GamePanelsInstaller::InstallBindings(Container& container) {
  BindPanel(container, _gameScreen);
  BindPanel(container, _goalsPopup);
  BindPanel(container, _galleryUpgradesPopup);
  BindPanel(container, _playerCharactersPopup);
  BaseGamePanelsInstaller::InstallBindings(container);
}

}  // namespace Tidewell
