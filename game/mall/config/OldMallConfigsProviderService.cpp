/*
 * Keeps a pointer to the configuration record of one mall and hands out its parts. Initialization
 * selects the mall of the player's saved level; later, a loaded module that carries gameplay
 * arguments selects the mall of its own level. The accessors go through one check that throws
 * while nothing is selected, so Construct and a selection must come first. The stock type of the
 * selected mall is also copied to a static, which can be read without the service.
 */
#include "game/mall/config/OldMallConfigsProviderService.h"

#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileService.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/session/GameModules.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/ShopLevelsConfig.h"
#include "game/mall/config/StaffUpgradesConfig.h"
#include "game/mall/config/StandsConfig.h"
#include "game/mall/config/VisitorNeedsIconsConfig.h"
#include "game/mall/goals/MallGoalsConfig.h"
#include "game/mall/stock/StockConfig.h"

#include <stdexcept>

namespace Tidewell {

// Stores addresses only, so the three objects must outlive their use by the service.
void OldMallConfigsProviderService::Construct(IModuleHistory& moduleHistory, MallsConfig& mallsConfig,
                                              CommonProfile& commonProfile) {
  _moduleHistory = &moduleHistory;
  _mallsConfig = &mallsConfig;
  _commonProfile = &commonProfile;
}

// Initialization reads the saved level from the profile, hence the dependency on ProfileService.
std::vector<RequireService> OldMallConfigsProviderService::Requirements() const {
  return {RequireService::Of<ProfileService>()};
}

Task<> OldMallConfigsProviderService::InitializeAsync() {
  // Selecting before subscribing gives the accessors a mall even if no gameplay module is ever
  // loaded.
  SelectReachedMall();
  _moduleLoaded = _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) {
    // A module without gameplay arguments leaves the selection as it was.
    if (const auto* arguments = module->TryGet<GameplayArguments>()) SelectMall(arguments->LevelNumber());
  });
  return {};
}

void OldMallConfigsProviderService::SelectReachedMall() { SelectMall(_commonProfile->LevelNumber()); }

// A save from a build with more malls falls back to the last mall.
void OldMallConfigsProviderService::SelectMall(int levelNumber) {
  _currentMallConfigsData = _mallsConfig->GetMallConfigsData(levelNumber);
  // The count doubles as the number of the last mall: with three malls and a level 5 that has no
  // record, the second lookup asks for level 3. With no malls at all the pointer stays null.
  if (!_currentMallConfigsData && _mallsConfig->MallsCount() > 0)
    _currentMallConfigsData = _mallsConfig->GetMallConfigsData(_mallsConfig->MallsCount());
  // ShopsConfig throws on a null selection, hence the check. If nothing was found, the static
  // keeps its earlier value.
  if (_currentMallConfigsData) _currentMallStockType = ShopsConfig().ThisMallStockType;
}

// Goes by the saved level, not by the selected mall: at saved level 3 it asks whether level 4
// exists, whatever mall is loaded.
bool OldMallConfigsProviderService::HasNextLevel() const {
  return _mallsConfig->HasMallLevel(_commonProfile->LevelNumber() + 1);
}

const BuyShopZonesConfig& OldMallConfigsProviderService::BuyShopZonesConfig() const {
  return *Current().BuyShopZonesConfig;
}
const MallShopsConfig& OldMallConfigsProviderService::ShopsConfig() const { return *Current().ShopsConfig; }
const ShopLevelsConfig& OldMallConfigsProviderService::ShopLevelsConfig() const { return *Current().ShopLevelsConfig; }
const StaffUpgradesConfig& OldMallConfigsProviderService::StaffUpgradesConfig() const {
  return *Current().StaffUpgradesConfig;
}
const StockConfig& OldMallConfigsProviderService::StockConfig() const { return *Current().StockConfig; }
const StandsConfig& OldMallConfigsProviderService::StandsConfig() const { return *Current().StandsConfig; }
const ProductsConfig& OldMallConfigsProviderService::ProductsConfig() const { return *Current().ProductsConfig; }
const PlayerUpgradesConfig& OldMallConfigsProviderService::PlayerUpgradesConfig() const {
  return *Current().PlayerUpgradesConfig;
}
const MallGoalsConfig& OldMallConfigsProviderService::MallGoalsConfig() const { return *Current().MallGoalsConfig; }
const UniqueActivitiesConfig& OldMallConfigsProviderService::ActivitiesConfig() const {
  return *Current().ActivitiesConfig;
}
const ManagerCardsConfig& OldMallConfigsProviderService::ManagerCardsConfig() const {
  return *Current().ManagerCardsConfig;
}
const VisitorNeedsIconsConfig& OldMallConfigsProviderService::VisitorNeedsIconsConfig() const {
  return *Current().VisitorNeedsIconsConfig;
}
// Gives users of the base interface the same object as MallGoalsConfig, seen as its base class.
const BaseGoalsConfig& OldMallConfigsProviderService::GoalsConfig() const { return MallGoalsConfig(); }

const MallConfigsData& OldMallConfigsProviderService::Current() const {
  if (!_currentMallConfigsData) throw std::runtime_error("This mall has no configuration");
  return *_currentMallConfigsData;
}

void OldMallConfigsProviderService::Terminate() {
  // The callback captures this, so the subscription has to end before the service does.
  _moduleLoaded.Dispose();
  Service::Terminate();
}

}  // namespace Tidewell
