#pragma once
#include "game/mall/upgrades/BaseLevelUpgrader.h"
#include "game/mall/upgrades/ShopVfxPlayer.h"

namespace Tidewell {

struct ManagerCardData;
class OldMallConfigsProviderService;
struct StockConfig;
struct StockLevelSaveData;
struct StockUpgradeVfxConfig;

// The levels of the warehouse, paid in the meta currency. The warehouse owns it and disposes it.
class StockLevelUpgrader : public BaseLevelUpgrader {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    Ref<StockLevelUpgrader> Create(ShopTypes shopType, const ManagerCardData& cardData);

   private:
    Container* _container = nullptr;
  };

  using Super = BaseLevelUpgrader;
  static constexpr ConsumableCurrencyTypes UPGRADE_CURRENCY = ConsumableCurrencyTypes::Meta;

  void Construct(OldMallConfigsProviderService& mallConfigsProvider);
  // `shopProgress` must outlive this object.
  void Initialize(StockLevelSaveData& shopProgress, ShopTypes shopType, const ManagerCardData& cardData);
  // Sent after each level bought: true if it completed a range.
  const Subject<bool>& StockUpgradedWithRangeReached() const { return Upgraded(); }

 private:
  float GetBaseCost(std::size_t rangeIndex) const override;

  const StockConfig* _stockConfig = nullptr;
};

// The effects of the warehouse.
class StockUpgradeVfxPlayer : public UpgradeVfxPlayer {
 public:
  using Super = UpgradeVfxPlayer;
  void Construct(StockUpgradeVfxConfig& config) { _config = &config; }
  void Initialize() override;

 private:
  const StockUpgradeVfxConfig* _config = nullptr;
};

}  // namespace Tidewell
