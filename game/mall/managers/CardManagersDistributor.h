#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

struct ICardManager;
struct ManagerCardData;
class OldMallConfigsProviderService;
class OldPlayerProgressProfile;
class StockProfile;

// Finds the manager that a card drives, and tells whether the card is of use yet.
class CardManagersDistributor : public Object {
 public:
  void Construct(Container& container, OldPlayerProgressProfile& progressProfile, StockProfile& stockProfile,
                 OldMallConfigsProviderService& mallConfigsProvider);

  // Null for a card without an owner. The manager lives as long as the module.
  ICardManager* GetCardManager(const ManagerCardData& cardData) const;
  // True if the card's shop, warehouse or packing table is built.
  bool IsManagerCardMatchingShopObjectBuilt(const ManagerCardData& cardData) const;
  // True if its object is built, or if managers have come along from an earlier mall.
  bool IsManagerCardAvailableInInventory(const ManagerCardData& cardData) const;
  bool IsAvailableShop(ShopTypes shopType) const;
  bool IsAvailableTable(const std::string& packingTableOrderId) const;

 private:
  Container* _container = nullptr;
  const OldPlayerProgressProfile* _progressProfile = nullptr;
  const StockProfile* _stockProfile = nullptr;
  const OldMallConfigsProviderService* _mallConfigsProvider = nullptr;
};

}  // namespace Tidewell
