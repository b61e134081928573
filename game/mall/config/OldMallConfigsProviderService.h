#pragma once
#include "framework/core/app/Service.h"
#include "game/Game.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/mall/config/MallsConfig.h"

namespace Zolt::Core {
class CommonProfile;
struct IModuleHistory;
}  // namespace Zolt::Core

namespace Tidewell {

// Provides the configuration of the current mall, or of the last one played while another module is loaded. The records
// live as long as the program. The accessors throw std::runtime_error if no mall is configured.
class OldMallConfigsProviderService : public Service, public ILevelConfigs {
 public:
  void Construct(IModuleHistory& moduleHistory, MallsConfig& mallsConfig, CommonProfile& commonProfile);
  std::vector<RequireService> Requirements() const override;
  void Terminate() override;

  // Selects the mall that the player has reached. The gameplay installer calls it first, because a module's objects are
  // created, and keep what they read, before the module counts as loaded.
  void SelectReachedMall();
  // The warehouse kind of the mall selected last. It outlives the service.
  static ShopTypes CurrentMallStockType() { return _currentMallStockType; }
  bool HasNextLevel() const override;

  const Tidewell::BuyShopZonesConfig& BuyShopZonesConfig() const;
  const MallShopsConfig& ShopsConfig() const;
  const Tidewell::ShopLevelsConfig& ShopLevelsConfig() const;
  const Tidewell::StaffUpgradesConfig& StaffUpgradesConfig() const;
  const Tidewell::StockConfig& StockConfig() const;
  const Tidewell::StandsConfig& StandsConfig() const;
  const Tidewell::ProductsConfig& ProductsConfig() const override;
  const Tidewell::PlayerUpgradesConfig& PlayerUpgradesConfig() const override;
  const Tidewell::MallGoalsConfig& MallGoalsConfig() const;
  const BaseGoalsConfig& GoalsConfig() const override;
  const UniqueActivitiesConfig& ActivitiesConfig() const;
  const Tidewell::ManagerCardsConfig& ManagerCardsConfig() const;
  const Tidewell::VisitorNeedsIconsConfig& VisitorNeedsIconsConfig() const;

 protected:
  Task<> InitializeAsync() override;

 private:
  void SelectMall(int levelNumber);
  const MallConfigsData& Current() const;

  inline static ShopTypes _currentMallStockType = ShopTypes::None;
  IModuleHistory* _moduleHistory = nullptr;
  MallsConfig* _mallsConfig = nullptr;
  CommonProfile* _commonProfile = nullptr;
  const MallConfigsData* _currentMallConfigsData = nullptr;
  Subscription _moduleLoaded;
};

}  // namespace Tidewell
