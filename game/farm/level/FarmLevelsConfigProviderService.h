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

// Provides the configuration of the current farm, or of the last one played while another module is loaded. The
// accessors throw std::runtime_error if no farm is configured.
class FarmLevelsConfigProviderService : public Service, public ILevelConfigs {
 public:
  void Construct(IModuleHistory& moduleHistory, FarmLevelsConfig& farmLevelsConfig, CommonProfile& commonProfile);
  std::vector<RequireService> Requirements() const override;
  void Terminate() override;

  // True if a farm is configured after the one that the player has reached.
  bool HasNextLevel() const override;

  // Defined in the source: reading a config compiles its whole field list.
  const Tidewell::ProductsConfig& ProductsConfig() const override;
  const Tidewell::PurchasableObjectsConfig& PurchasableObjectsConfig() const;
  const Tidewell::ManufacturesGroupConfig& ManufacturesGroupConfig() const;
  const Tidewell::FarmGalleryConfig& FarmGalleryConfig() const;
  const Tidewell::MarketGalleryConfig& MarketGalleryConfig() const;
  const Tidewell::HotelGalleryConfig& HotelGalleryConfig() const;
  const Tidewell::FarmGoalsConfig& FarmGoalsConfig() const;
  const BaseGoalsConfig& GoalsConfig() const override;
  const Tidewell::PlayerUpgradesConfig& PlayerUpgradesConfig() const override;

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
