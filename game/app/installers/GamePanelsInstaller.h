/*
 * Declares the gameplay panel installers, where each panel is a template reference with a built-in
 * path. The base class holds the buff popups, and a derived installer binds its own panels and
 * then calls the base version for the rest.
 */
#pragma once
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/economy/boosts/BuffPopups.h"
#include "game/farm/hud/GameScreen.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/goals/GoalsPopup.h"
#include "game/ui/popups/PlayerCharacterPopup.h"

namespace Tidewell {

// Binds the popups that farm and mall share.
class BaseGamePanelsInstaller : public Component, public IInstaller {
 public:
  FIELDS(BaseGamePanelsInstaller);
  void InstallBindings(Container& container) override;

 private:
  // A popup added here also needs a FIELD line in DescribeFields and a BindPanel call in
  // InstallBindings.
  TemplateRef<CapacityBuffPopup> _capacityBuffPopup{"templates/ui/panels/CapacityBoost"};
  TemplateRef<SpeedBuffPopup> _speedBuffPopup{"templates/ui/panels/SpeedBoost"};
  TemplateRef<MoneyBuffPopup> _moneyBuffPopup{"templates/ui/panels/MoneyBoost"};
};

// Binds the farm's screen and popups.
class GamePanelsInstaller : public BaseGamePanelsInstaller {
 public:
  FIELDS(GamePanelsInstaller);
  void InstallBindings(Container& container) override;

 private:
  // These members are private, as are those of the base, so this class can bind the buff popups
  // only through the base's InstallBindings.
  TemplateRef<GameScreen> _gameScreen{"templates/ui/panels/GameScreen"};
  TemplateRef<GoalsPopup> _goalsPopup{"templates/ui/panels/Goals"};
  TemplateRef<GalleryUpgradesPopup> _galleryUpgradesPopup{"templates/ui/panels/GalleryUpgrades"};
  TemplateRef<PlayerCharacterPopup> _playerCharactersPopup{"templates/ui/panels/PlayerCharacter"};
};

}  // namespace Tidewell
