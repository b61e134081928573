#pragma once
#include "engine/ui/widgets/Joystick.h"
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/economy/boosts/BuffPopups.h"
#include "game/farm/hud/GameScreen.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/cameras/CamerasDistributor.h"
#include "game/goals/GoalsPopup.h"
#include "game/ui/popups/PlayerCharacterPopup.h"

namespace Tidewell {

class ConfigAssets;

// Base of the gameplay module's installers. Its objects are created again each time a farm or a mall is entered, and
// begin in the order of their bindings.
class BaseGameInstaller : public Component, public IInstaller {
 public:
  FIELDS(BaseGameInstaller) {
    FIELD(_camerasDistributor).Required();
    FIELD(_joystick).Required();
  }

 protected:
  // Binds what both modes need before their level: conditions, goals, characters, cameras.
  void InstallShared(Container& container);

 private:
  Link<CamerasDistributor> _camerasDistributor;
  Link<Joystick> _joystick;
};

// Binds the objects of a farm.
class GameInstaller : public BaseGameInstaller {
 public:
  void InstallBindings(Container& container) override;
};

// Binds the data files of the gameplay module.
class GameConfigInstaller : public Component, public IInstaller {
 public:
  FIELDS(GameConfigInstaller) { FIELD(_folder); }
  void InstallBindings(Container& container) override;
  static void List(ConfigAssets assets);

 private:
  std::string _folder;  // see ConfigAssets
};

// Binds the popups that farm and mall share.
class BaseGamePanelsInstaller : public Component, public IInstaller {
 public:
  FIELDS(BaseGamePanelsInstaller) {
    FIELD(_capacityBuffPopup);
    FIELD(_speedBuffPopup);
    FIELD(_moneyBuffPopup);
  }
  void InstallBindings(Container& container) override;

 private:
  TemplateRef<CapacityBuffPopup> _capacityBuffPopup{"templates/ui/panels/CapacityBoost"};
  TemplateRef<SpeedBuffPopup> _speedBuffPopup{"templates/ui/panels/SpeedBoost"};
  TemplateRef<MoneyBuffPopup> _moneyBuffPopup{"templates/ui/panels/MoneyBoost"};
};

// Binds the farm's screen and popups.
class GamePanelsInstaller : public BaseGamePanelsInstaller {
 public:
  FIELDS(GamePanelsInstaller) {
    f.Base<BaseGamePanelsInstaller>();
    FIELD(_gameScreen);
    FIELD(_goalsPopup);
    FIELD(_galleryUpgradesPopup);
    FIELD(_playerCharactersPopup);
  }
  void InstallBindings(Container& container) override;

 private:
  TemplateRef<GameScreen> _gameScreen{"templates/ui/panels/GameScreen"};
  TemplateRef<GoalsPopup> _goalsPopup{"templates/ui/panels/Goals"};
  TemplateRef<GalleryUpgradesPopup> _galleryUpgradesPopup{"templates/ui/panels/GalleryUpgrades"};
  TemplateRef<PlayerCharacterPopup> _playerCharactersPopup{"templates/ui/panels/PlayerCharacter"};
};

// Binds the farm's debug menu pages.
class GameDebugInstaller : public Component, public IInstaller {
 public:
  void InstallBindings(Container& container) override;
};

}  // namespace Tidewell
