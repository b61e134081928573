/*
 * Finds the upgrade table of a card type by a linear scan, and reports card types that have more
 * than one table, since the scan would reach only the first of them.
 */
#include "game/mall/config/CommonManagersUpgradesConfig.h"

namespace Tidewell {

const ManagerUpgradesConfigInfo* CommonManagersUpgradesConfig::TryGetShopManagerConfigInfo(
    BaseCardType cardType) const {
  for (const ManagerUpgradesConfigInfo& table : ShopManagersConfigInfo) {
    // Points into ShopManagersConfigInfo, so it is valid only while that vector is unchanged.
    if (table.CardType == cardType) return &table;
  }
  Log::Error(Format("No configuration found for shop type: {0}", cardType));
  return nullptr;
}

std::string CommonManagersUpgradesConfig::FindMistake() const {
  std::set<BaseCardType> types;
  for (const ManagerUpgradesConfigInfo& table : ShopManagersConfigInfo) {
    // insert reports false in second when the type is already in the set, so the second table of a
    // type ends the search.
    if (!types.insert(table.CardType).second) return "there are two tables for " + EnumName(table.CardType);
  }
  return {};
}

}  // namespace Tidewell
