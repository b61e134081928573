#pragma once
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/app/Service.h"
#include "game/Game.h"
#include "game/farm/level/FarmLevelsConfig.h"
#include "game/foundation/config/ILevelConfigs.h"

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

// What the farm is configured with that is played, or was played last.
class FarmLevelsConfigProviderService : public Service, public ILevelConfigs {
 public:
  void Construct(IModuleHistory& moduleHistory, FarmLevelsConfig& farmLevelsConfig, CommonProfile& commonProfile);
  std::vector<RequireService> Requirements() const override;
  void Terminate() override;

  // Whether there is one after the farm that the player has reached.
  bool HasNextLevel() const override;

  const Tidewell::ProductsConfig& ProductsConfig() const override { return Current().ProductsConfig(); }
  const Tidewell::PurchasableObjectsConfig& PurchasableObjectsConfig() const {
    return Current().PurchasableObjectsConfig();
  }
  const Tidewell::FarmGalleryConfig& FarmGalleryConfig() const { return Current().FarmGalleryConfig(); }
  const Tidewell::MarketGalleryConfig& MarketGalleryConfig() const { return Current().MarketGalleryConfig(); }
  const Tidewell::FarmGoalsConfig& FarmGoalsConfig() const { return Current().FarmGoalsConfig(); }
  const BaseGoalsConfig& GoalsConfig() const override { return FarmGoalsConfig(); }
  const Tidewell::PlayerUpgradesConfig& PlayerUpgradesConfig() const override {
    return Current().PlayerUpgradesConfig();
  }

 protected:
  Task<> InitializeAsync() override;

 private:
  void OnModuleLoaded(Container& module);
  void SelectLevel(int levelNumber);
  const FarmLevelConfigsData& Current() const;

  IModuleHistory* _moduleHistory = nullptr;
  FarmLevelsConfig* _farmLevelsConfig = nullptr;
  CommonProfile* _commonProfile = nullptr;
  const FarmLevelConfigsData* _currentFarmLevelConfigsData = nullptr;
  Subscription _moduleLoaded;
};

}  // namespace Tidewell
