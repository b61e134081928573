#pragma once
#include "game/mall/upgrades/BaseLevelUpgrader.h"

namespace Tidewell {

struct ManagerCardData;
class OldMallConfigsProviderService;
struct ShopLevelsConfig;
struct ShopLevelSaveDataNew;

// The levels of one shop, paid in money. The shop owns it and disposes it.
class ShopLevelUpgrader : public BaseLevelUpgrader {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // Continues from the saved record of that kind of shop, or adds one.
    Ref<ShopLevelUpgrader> Create(ShopTypes shopType, const ManagerCardData& managerCardData, BuyShopZoneId shopZoneId);

   private:
    Container* _container = nullptr;
  };

  using Super = BaseLevelUpgrader;
  static constexpr ConsumableCurrencyTypes UPGRADE_CURRENCY = ConsumableCurrencyTypes::Money;

  void Construct(OldMallConfigsProviderService& mallConfigsProvider);
  void Initialize(std::shared_ptr<ShopLevelSaveDataNew> shopProgress, ShopTypes shopType,
                  const ManagerCardData& managerCardData, BuyShopZoneId shopZoneId);
  // Sent after each level bought: true if it opened a new range.
  const Subject<bool>& ShopUpgraded() const { return Upgraded(); }

 private:
  float GetBaseCost(std::size_t rangeIndex) const override;

  const ShopLevelsConfig* _config = nullptr;
  std::shared_ptr<ShopLevelSaveDataNew> _shopProgress;
  BuyShopZoneId _shopZoneId = BuyShopZoneId::None;
};

}  // namespace Tidewell
