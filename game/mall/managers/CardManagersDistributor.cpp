/*
 * Routes a manager card by its owner type. Cards of type Table go to the packing table factory and
 * the warehouse's converted table ids, and other owned cards go to the shop factory and the list
 * of built shops. A card without an owner is turned away first in each of the card queries, so it
 * never reaches a factory or a profile.
 */
#include "game/mall/managers/CardManagersDistributor.h"

#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {

// The factories are resolved where they are used, since a nested class cannot be declared ahead in the header.
void CardManagersDistributor::Construct(Container& container, OldPlayerProgressProfile& progressProfile,
                                        StockProfile& stockProfile,
                                        OldMallConfigsProviderService& mallConfigsProvider) {
  _container = &container;
  _progressProfile = &progressProfile;
  _stockProfile = &stockProfile;
  _mallConfigsProvider = &mallConfigsProvider;
}

// The factory returns the existing manager for a card or creates one, so asking may create it. The
// caller gets a plain pointer and does not own the manager.
ICardManager* CardManagersDistributor::GetCardManager(const ManagerCardData& cardData) const {
  if (cardData.CardOwnerType == CardOwnerType::None) return nullptr;
  if (cardData.CardOwnerType == CardOwnerType::Table)
    return _container->Get<PackingTableManager::Factory>().CreateOrGetExisting(cardData).Get();
  return _container->Get<ShopManager::Factory>().CreateOrGetExisting(cardData).Get();
}

// Shops are matched by shop type. A table card carries no order id, so its concrete card type is
// converted to one through StockConfig before the lookup.
bool CardManagersDistributor::IsManagerCardMatchingShopObjectBuilt(const ManagerCardData& cardData) const {
  if (cardData.CardOwnerType == CardOwnerType::None) return false;
  if (cardData.CardOwnerType != CardOwnerType::Table) return IsAvailableShop(cardData.MatchingShopType);
  return IsAvailableTable(
      _mallConfigsProvider->StockConfig().ConvertTableCardTypeToPackingTableOrderId(cardData.ConcreteCardType));
}

// A built object is enough by itself. Otherwise the answer comes from the factory for the same
// kind of owner, so managers brought along for shops do not make table cards available, nor the
// reverse.
bool CardManagersDistributor::IsManagerCardAvailableInInventory(const ManagerCardData& cardData) const {
  if (cardData.CardOwnerType == CardOwnerType::None) return false;
  if (IsManagerCardMatchingShopObjectBuilt(cardData)) return true;
  if (cardData.CardOwnerType == CardOwnerType::Table)
    return _container->Get<PackingTableManager::Factory>().IsManagersConvertedFromPreviousMall();
  return _container->Get<ShopManager::Factory>().IsManagersConvertedFromPreviousMall();
}

// Searches the current progress by shop type alone; no other data of the shop's entry counts.
bool CardManagersDistributor::IsAvailableShop(ShopTypes shopType) const {
  const auto& built = _progressProfile->CurrentBuiltShops;
  return std::ranges::find(built, shopType, &ShopProgressModel::ShopType) != built.end();
}

bool CardManagersDistributor::IsAvailableTable(const std::string& packingTableOrderId) const {
  return _stockProfile->BuiltPackingTables.Contains(packingTableOrderId);
}

}  // namespace Tidewell
