/*
 * Takes a visitor through a shop where an attraction is reserved first, then paid for, then used.
 */
#include "game/mall/shops/kinds/AttractionShops.h"

#include "game/characters/npc/VisitorCharacter.h"
#include "game/mall/config/ShopConfigModel.h"

namespace Tidewell {

std::vector<std::string> AttractionShop::GetPossibleProductsId() const { return ShopConfig().PossibleProducts; }

Task<std::vector<std::string>> AttractionShop::WaitConditionToSpawnVisitorByProducts() {
  while (!IsAnyCashBoxPurchased()) co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  co_return GetPossibleProductsId();
}

Task<> AttractionShop::RunRoute(Ref<ShopVisitorModel> visitor) {
  co_await MoveToEntrance(visitor);
  co_await MoveToCashbox(visitor);
}

Task<> AttractionShop::InteractWithCashboxInternal(Ref<ShopVisitorModel> visitor) {
  VisitorCharacter& character = visitor->Character();
  // Reserved before the payment, so that a visitor does not pay and then find every attraction
  // taken. If the payment throws, the destructor gives the reservation back.
  Reservation attraction = co_await WaitAndReserve(visitor);
  if (!character.NeededProducts().empty()) character.ShowSingleNeed(character.NeededProducts().front());
  // Skips ConcreteShop's override, which would send the visitor to the exit right after paying.
  co_await Shop::InteractWithCashboxInternal(visitor);
  character.HideAllIndicators();
  co_await WalkAndUse(visitor, std::move(attraction));
  Exit(visitor);
}

}  // namespace Tidewell
