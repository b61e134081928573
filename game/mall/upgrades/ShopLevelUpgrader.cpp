/*
 * Connects the shared level-selling logic to one shop's saved record and to the shop levels
 * configuration. The factory finds or adds the record, creates the upgrader through the container,
 * and then initializes it with the shop's own data. Initialize hands the ranges to the base class,
 * which calls back GetBaseCost for prices.
 */
#include "game/mall/upgrades/ShopLevelUpgrader.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/ShopLevelsConfig.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

Ref<ShopLevelUpgrader> ShopLevelUpgrader::Factory::Create(ShopTypes shopType, const ManagerCardData& managerCardData,
                                                          BuyShopZoneId shopZoneId) {
  auto& saved = _container->Get<OldPlayerProgressProfile>().ShopsLevelsProgressNew;
  // Covers both a missing entry and an entry that holds a null pointer.
  if (const auto* record = saved.Find(shopType); !record || !*record)
    saved.Set(shopType, std::make_shared<ShopLevelSaveDataNew>());
  auto upgrader = _container->Create<ShopLevelUpgrader>();
  // Looks the record up again because it may have been added just above.
  upgrader->Initialize(*saved.Find(shopType), shopType, managerCardData, shopZoneId);
  return upgrader;
}

void ShopLevelUpgrader::Construct(OldMallConfigsProviderService& mallConfigsProvider) {
  _config = &mallConfigsProvider.ShopLevelsConfig();
}

void ShopLevelUpgrader::Initialize(std::shared_ptr<ShopLevelSaveDataNew> shopProgress, ShopTypes shopType,
                                   const ManagerCardData& managerCardData, BuyShopZoneId shopZoneId) {
  // Shared ownership keeps the record alive while the base class holds raw pointers to its fields.
  _shopProgress = std::move(shopProgress);
  _shopZoneId = shopZoneId;
  std::vector<Range> ranges;
  // Stores addresses inside the configuration, so its list of ranges must not change while this
  // upgrader lives.
  for (const ShopLevelsRange& range : _config->LevelsRanges)
    ranges.push_back({&range.ManagerLevelCondition, &range.Levels});
  // Comes last because it already computes a price, for which GetBaseCost reads _shopZoneId.
  Start({.Currency = UPGRADE_CURRENCY,
         .ShopType = shopType,
         .ManagerCard = managerCardData.ConcreteCardType,
         .NameInAnalytics = Format("{0}_shop", shopType),
         .NameInErrors = EnumName(shopType),
         .Ranges = std::move(ranges)},
        *_shopProgress);
}

// The index is not checked: the base class asks only for ranges that exist. A range coefficient of
// 1.5 and a base of 100 give 150, which each level then multiplies by its own coefficient.
float ShopLevelUpgrader::GetBaseCost(std::size_t rangeIndex) const {
  return _config->LevelsRanges[rangeIndex].GetRangeCoefficientByShopOrder(_shopZoneId) *
         static_cast<float>(_config->BaseShopLevelUpgradeCost);
}

}  // namespace Tidewell
