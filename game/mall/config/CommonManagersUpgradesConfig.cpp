#include "game/mall/config/CommonManagersUpgradesConfig.h"

namespace Tidewell {

void ManagerUpgradeLevelInfo::DescribeFields(FieldList<ManagerUpgradeLevelInfo>& f) {
  FIELD(_currencyType);
  FIELD(_currencyCost).Range(0, 2e9);
  FIELD(_cardCost).Range(0, 1e6);
  FIELD(_absoluteProfitPercent).NonNegative();
}

void CommonManagersUpgradesConfig::DescribeFields(FieldList<CommonManagersUpgradesConfig>& f) {
  CONFIG_FIELD(CountShopManagerCardsForShowShopManagersStorageButton).NonNegative();
  CONFIG_FIELD(ShopManagersConfigInfo);
  f.Check(&CommonManagersUpgradesConfig::FindMistake);
}

const ManagerUpgradesConfigInfo* CommonManagersUpgradesConfig::TryGetShopManagerConfigInfo(
    BaseCardType cardType) const {
  for (const ManagerUpgradesConfigInfo& table : ShopManagersConfigInfo) {
    if (table.CardType == cardType) return &table;
  }
  Log::Error(Format("No configuration found for shop type: {0}", cardType));
  return nullptr;
}

std::string CommonManagersUpgradesConfig::FindMistake() const {
  std::set<BaseCardType> types;
  for (const ManagerUpgradesConfigInfo& table : ShopManagersConfigInfo) {
    if (!types.insert(table.CardType).second) return "there are two tables for " + EnumName(table.CardType);
  }
  return {};
}

}  // namespace Tidewell
