#pragma once
#include "game/mall/config/LootBoxConfigData.h"
#include "game/mall/managers/ManagerCardsStorage.h"

namespace Tidewell {

class CardManagersDistributor;
class OldMallConfigsProviderService;
class OldPlayerProgressProfile;

// The two pictures of a loot box.
struct LootBoxViewData {
  FIELDS(LootBoxViewData) {
    FIELD(LootBoxIconClosed).Model();
    FIELD(LootBoxIconOpened).Model();
  }
  std::string LootBoxIconClosed;
  std::string LootBoxIconOpened;
};

// Draws manager cards from weighted pickups. A draw resets the weight of its item and raises all others, so that no
// card stays away for long; the weights are part of the save. A draw that fails is logged and yields nothing.
class LootBoxOpener : public Object {
 public:
  void Construct(ManagerCardsStorage& cardsStorage, CardManagersDistributor& distributor,
                 OldMallConfigsProviderService& mallConfigsProvider, OldPlayerProgressProfile& progressProfile);

  // Adds the drawn cards to the inventory. Returns one entry per card type, in the order of their first draw.
  std::vector<ManagerCardViewInfo> OpenLootBox(const LootBoxConfigData& lootBoxData, const std::string& lootBoxId);
  // One draw that adds nothing to the inventory; None if it fails.
  BaseCardType GetRandomizedCard(const PickupConfigData& configData);

 private:
  const PickupConfigItemData* GetLootFromPickup(const PickupConfigData& pickup);
  std::vector<std::size_t> EligibleItems(const PickupConfigData& pickup) const;
  std::vector<int>& GetPickupWeightsList(const std::vector<PickupConfigItemData>& items, const std::string& pickupId);

  ManagerCardsStorage* _cardsStorage = nullptr;
  const CardManagersDistributor* _distributor = nullptr;
  const OldMallConfigsProviderService* _mallConfigsProvider = nullptr;
  OrderedMap<std::string, std::vector<int>>* _pickupWeights = nullptr;
};

}  // namespace Tidewell
