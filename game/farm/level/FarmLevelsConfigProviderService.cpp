/*
 * Keeps a pointer to the config data of one selected farm and serves its single configs through
 * typed accessors. Initialization selects the farm from the saved level number, and each later
 * module that carries GameplayArguments selects again. Every accessor goes through Current(), so
 * they all switch together when the selection changes. The pointer refers into FarmLevelsConfig,
 * which therefore has to outlive this service and keep its vector unchanged.
 */
#include "game/farm/level/FarmLevelsConfigProviderService.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileService.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/market/MarketGalleryConfig.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/session/GameModules.h"

#include <stdexcept>

namespace Tidewell {

void FarmLevelsConfigProviderService::Construct(IModuleHistory& moduleHistory, FarmLevelsConfig& farmLevelsConfig,
                                                CommonProfile& commonProfile) {
  _moduleHistory = &moduleHistory;
  _farmLevelsConfig = &farmLevelsConfig;
  _commonProfile = &commonProfile;
}

// The saved level number is read during initialization, so ProfileService is named as a
// requirement.
std::vector<RequireService> FarmLevelsConfigProviderService::Requirements() const {
  return {RequireService::Of<ProfileService>()};
}

Task<> FarmLevelsConfigProviderService::InitializeAsync() {
  SelectLevel(_commonProfile->LevelNumber());
  // Subscribes after the first selection, so a farm is already chosen when a module event arrives.
  _moduleLoaded = _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) { OnModuleLoaded(*module); });
  return {};
}

void FarmLevelsConfigProviderService::OnModuleLoaded(Container& module) {
  // A module without GameplayArguments leaves the selection alone, which keeps the last farm's
  // configs readable there.
  if (const auto* arguments = module.TryGet<GameplayArguments>()) SelectLevel(arguments->LevelNumber());
}

// A save from a build with more farms falls back to the last farm.
void FarmLevelsConfigProviderService::SelectLevel(int levelNumber) {
  // With 3 farms and level number 5, this lookup logs an error and gives null, and the next step
  // picks farm 3. With no farms at all the pointer stays null and Current() throws.
  _currentFarmLevelConfigsData = _farmLevelsConfig->GetFarmLevelConfigsData(levelNumber);
  if (!_currentFarmLevelConfigsData && _farmLevelsConfig->FarmLevelsCount() > 0)
    _currentFarmLevelConfigsData = _farmLevelsConfig->GetFarmLevelConfigsData(_farmLevelsConfig->FarmLevelsCount());
}

// Counts from the saved level number, not from the selected farm. With 3 farms, a save at 2 gives
// true and a save at 3 gives false.
bool FarmLevelsConfigProviderService::HasNextLevel() const {
  return _farmLevelsConfig->HasFarmLevel(_commonProfile->LevelNumber() + 1);
}

const FarmLevelConfigsData& FarmLevelsConfigProviderService::Current() const {
  if (!_currentFarmLevelConfigsData) throw std::runtime_error("This farm has no configuration");
  return *_currentFarmLevelConfigsData;
}

const ProductsConfig& FarmLevelsConfigProviderService::ProductsConfig() const { return *Current().ProductsConfig; }
const PurchasableObjectsConfig& FarmLevelsConfigProviderService::PurchasableObjectsConfig() const {
  return *Current().PurchasableObjectsConfig;
}
const ManufacturesGroupConfig& FarmLevelsConfigProviderService::ManufacturesGroupConfig() const {
  return *Current().ManufacturesGroupConfig;
}
const FarmGalleryConfig& FarmLevelsConfigProviderService::FarmGalleryConfig() const {
  return *Current().FarmGalleryConfig;
}
const MarketGalleryConfig& FarmLevelsConfigProviderService::MarketGalleryConfig() const {
  return *Current().MarketGalleryConfig;
}
const HotelGalleryConfig& FarmLevelsConfigProviderService::HotelGalleryConfig() const {
  return *Current().HotelGalleryConfig;
}
const FarmGoalsConfig& FarmLevelsConfigProviderService::FarmGoalsConfig() const { return *Current().FarmGoalsConfig; }
// Here FarmGoalsConfig() calls the accessor above, and its result is returned as the base type
// that ILevelConfigs asks for.
const BaseGoalsConfig& FarmLevelsConfigProviderService::GoalsConfig() const { return FarmGoalsConfig(); }
const PlayerUpgradesConfig& FarmLevelsConfigProviderService::PlayerUpgradesConfig() const {
  return *Current().PlayerUpgradesConfig;
}

void FarmLevelsConfigProviderService::Terminate() {
  // Ends the subscription first, since its callback captures this service.
  _moduleLoaded.Dispose();
  Service::Terminate();
}

}  // namespace Tidewell
