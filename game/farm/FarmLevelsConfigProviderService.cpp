/*
 * Keeps track of which farm's configuration is in force. It starts with the farm after the last
 * one passed, and changes when a module is loaded that carries GameplayArguments. Other classes
 * read it through Current.
 */
#include "game/farm/FarmLevelsConfigProviderService.h"

#include <stdexcept>

#include "framework/core/CommonProfile.h"
#include "framework/core/ProfileService.h"
#include "game/foundation/GameModules.h"

namespace Tidewell {

void FarmLevelsConfigProviderService::Construct(IModuleHistory& moduleHistory, FarmLevelsConfig& farmLevelsConfig,
                                                CommonProfile& commonProfile) {
  _moduleHistory = &moduleHistory;
  _farmLevelsConfig = &farmLevelsConfig;
  _commonProfile = &commonProfile;
}

// InitializeAsync reads LevelsPassedCount, so the profiles have to be there first.
std::vector<RequireService> FarmLevelsConfigProviderService::Requirements() const {
  return {RequireService::Of<ProfileService>()};
}

Task<> FarmLevelsConfigProviderService::InitializeAsync() {
  // With no level passed this asks for level 1, with two passed for level 3.
  _currentFarmLevelConfigsData = _farmLevelsConfig->GetFarmLevelConfigsData(_commonProfile->LevelsPassedCount + 1);
  _moduleLoaded = _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) { OnModuleLoaded(*module); });
  return {};
}

void FarmLevelsConfigProviderService::OnModuleLoaded(Container& module) {
  // A module without these arguments leaves the farm as it was.
  if (const auto* arguments = module.TryGet<GameplayArguments>())
    _currentFarmLevelConfigsData = _farmLevelsConfig->GetFarmLevelConfigsData(arguments->LevelNumber());
}

const FarmLevelConfigsData& FarmLevelsConfigProviderService::Current() const {
  // The lookup gives null for an unknown level. It shows up here, at the first use, and not when
  // the module is loaded.
  if (!_currentFarmLevelConfigsData) throw std::runtime_error("This farm has no configuration");
  return *_currentFarmLevelConfigsData;
}

void FarmLevelsConfigProviderService::Terminate() {
  // The callback holds `this`, so it must not outlast the service.
  _moduleLoaded.Dispose();
  Service::Terminate();
}

}  // namespace Tidewell
