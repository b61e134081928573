#include "game/mall/config/OldMallConfigsProviderService.h"

#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileService.h"
#include "game/foundation/session/GameModules.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/goals/MallGoalsConfig.h"

#include <stdexcept>

namespace Tidewell {

void OldMallConfigsProviderService::Construct(IModuleHistory& moduleHistory, MallsConfig& mallsConfig,
                                              CommonProfile& commonProfile) {
  _moduleHistory = &moduleHistory;
  _mallsConfig = &mallsConfig;
  _commonProfile = &commonProfile;
}

std::vector<RequireService> OldMallConfigsProviderService::Requirements() const {
  return {RequireService::Of<ProfileService>()};
}

Task<> OldMallConfigsProviderService::InitializeAsync() {
  SelectReachedMall();
  _moduleLoaded = _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) {
    if (const auto* arguments = module->TryGet<GameplayArguments>()) SelectMall(arguments->LevelNumber());
  });
  return {};
}

void OldMallConfigsProviderService::SelectReachedMall() { SelectMall(_commonProfile->LevelNumber()); }

// A save from a build with more malls falls back to the last mall.
void OldMallConfigsProviderService::SelectMall(int levelNumber) {
  _currentMallConfigsData = _mallsConfig->GetMallConfigsData(levelNumber);
  if (!_currentMallConfigsData && _mallsConfig->MallsCount() > 0)
    _currentMallConfigsData = _mallsConfig->GetMallConfigsData(_mallsConfig->MallsCount());
  if (_currentMallConfigsData) _currentMallStockType = ShopsConfig().ThisMallStockType();
}

bool OldMallConfigsProviderService::HasNextLevel() const {
  return _mallsConfig->HasMallLevel(_commonProfile->LevelNumber() + 1);
}

const BaseGoalsConfig& OldMallConfigsProviderService::GoalsConfig() const { return MallGoalsConfig(); }

const MallConfigsData& OldMallConfigsProviderService::Current() const {
  if (!_currentMallConfigsData) throw std::runtime_error("This mall has no configuration");
  return *_currentMallConfigsData;
}

void OldMallConfigsProviderService::Terminate() {
  _moduleLoaded.Dispose();
  Service::Terminate();
}

}  // namespace Tidewell
