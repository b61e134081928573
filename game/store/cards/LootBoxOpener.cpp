/*
 * Turns pickups into cards by weighted random draws. OpenLootBox and GetRandomizedCard both go
 * through GetLootFromPickup, which fetches the saved weights, filters the items, picks one and
 * then updates the weights. Items and weights are matched by position, so an index means the same
 * item in the config, in the weights and in the list of eligible items. The weights live in the
 * player's progress profile and are changed in place.
 */
#include "game/store/cards/LootBoxOpener.h"

#include "framework/core/util/CoreLogger.h"
#include "game/foundation/util/EnumerableExtensions.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/managers/CardManagersDistributor.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void LootBoxOpener::Construct(ManagerCardsStorage& cardsStorage, CardManagersDistributor& distributor,
                              OldMallConfigsProviderService& mallConfigsProvider,
                              OldPlayerProgressProfile& progressProfile) {
  _cardsStorage = &cardsStorage;
  _distributor = &distributor;
  _mallConfigsProvider = &mallConfigsProvider;
  _pickupWeights = &progressProfile.PickupWeights;
}

std::vector<ManagerCardViewInfo> LootBoxOpener::OpenLootBox(const LootBoxConfigData& lootBoxData,
                                                            const std::string& lootBoxId) {
  // Draws are summed per card type before anything is granted. Three draws of 2 A, 1 B and 2 A
  // give one grant of 4 A and one of 1 B.
  OrderedMap<BaseCardType, int> totals;
  for (const LootBoxConfigItemData& entry : lootBoxData.ItemsData) {
    for (int draw = 0; draw < entry.Tries; ++draw)
      if (const auto* item = GetLootFromPickup(*entry.PickupConfigData)) totals[item->CardType] += item->CardsCount;
  }
  std::vector<ManagerCardViewInfo> drop;
  for (const auto& [cardType, total] : totals) {
    _cardsStorage->AddManagerCards(cardType, total, {"LootBox", lootBoxId});
    // The card data can be null for a type that the config lacks; the cards are granted all the
    // same, and LootBoxPopup leaves such an entry out.
    drop.push_back({_mallConfigsProvider->ManagerCardsConfig().GetManagerCardDataByCardType(cardType), total});
  }
  return drop;
}

// Leaves the inventory alone but still moves the saved weights, so it affects later draws from the
// same pickup.
BaseCardType LootBoxOpener::GetRandomizedCard(const PickupConfigData& configData) {
  const PickupConfigItemData* item = GetLootFromPickup(configData);
  return item ? item->CardType : BaseCardType::None;
}

const PickupConfigItemData* LootBoxOpener::GetLootFromPickup(const PickupConfigData& pickup) {
  const std::vector<PickupConfigItemData>& items = pickup.Items;
  std::vector<int>& weights = GetPickupWeightsList(items, pickup.Id);
  const std::vector<std::size_t> eligible = EligibleItems(pickup);
  std::size_t chosen = 0;
  try {
    chosen = EnumerableExtensions::SelectWeightedRandom(eligible, [&](std::size_t index) { return weights[index]; });
  } catch (const std::logic_error& failure) {
    CoreLogger::LogError("LootBoxOpener", "Cannot get item from pickup " + pickup.Id + "!");
    CoreLogger::LogError("LootBoxOpener", failure.what());
    // Leaves before the weights are touched, so a failed draw does not change the odds.
    return nullptr;
  }
  const int increase = pickup.IncreaseWeightAmount;
  // Raises ineligible items too, so their chance has grown by the time they unlock. The min caps
  // the sum at INT32_MAX. With initial weights 10 and 5 and an increase of 2, drawing the first
  // item gives 12 and 7, and the reset below turns that into 10 and 7.
  for (int& weight : weights) weight = std::min(weight, INT32_MAX - increase) + increase;
  weights[chosen] = items[chosen].InitialWeight;
  return &items[chosen];
}

// Returns indexes into pickup.Items, which also fit the weights. The result is empty if no item
// qualifies and the pickup does not allow the fallback to all items.
std::vector<std::size_t> LootBoxOpener::EligibleItems(const PickupConfigData& pickup) const {
  const auto isBuilt = [this](BaseCardType cardType) {
    const ManagerCardData* card = _mallConfigsProvider->ManagerCardsConfig().GetManagerCardDataByCardType(cardType);
    return card && _distributor->IsManagerCardMatchingShopObjectBuilt(*card);
  };
  std::vector<std::size_t> all, eligible;
  for (const PickupConfigItemData& item : pickup.Items) {
    if (item.IsOpenWithoutBuildBuilding || isBuilt(item.CardType)) eligible.push_back(all.size());
    all.push_back(all.size());
  }
  return eligible.empty() && pickup.IsAllowAnyItemIfFailedAllCondition ? all : eligible;
}

std::vector<int>& LootBoxOpener::GetPickupWeightsList(const std::vector<PickupConfigItemData>& items,
                                                      const std::string& pickupId) {
  // Creates an empty list on the first draw from a pickup. The list is then fitted to the config:
  // saved weights 7 and 9 with three items keep both and add the third item's InitialWeight, while
  // surplus weights are cut from the end.
  std::vector<int>& weights = (*_pickupWeights)[pickupId];
  while (weights.size() < items.size()) weights.push_back(items[weights.size()].InitialWeight);
  weights.resize(items.size());
  return weights;
}

}  // namespace Tidewell
