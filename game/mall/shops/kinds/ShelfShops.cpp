/*
 * Takes the visitor to one container per needed product, then through LeaveContainers, which a
 * subclass can replace, to the cash box.
 */
#include "game/mall/shops/kinds/ShelfShops.h"

#include "game/characters/npc/VisitorCharacter.h"

namespace Tidewell {

Task<> ShelfShop::RunRoute(Ref<ShopVisitorModel> visitor) {
  co_await MoveToEntrance(visitor);
  QueuePlace place;
  for (const std::string& productId : visitor->GetNeededProducts()) {
    // The previous place is given up before the visitor queues for the next product.
    place.Leave();
    place = co_await QueueAndUse(visitor, productId, {});
    // Without a place the whole route ends, cash box included.
    if (!place) co_return;
  }
  co_await LeaveContainers(visitor, std::move(place));
  co_await MoveToCashbox(visitor);
}

Task<> ShelfShop::LeaveContainers(Ref<ShopVisitorModel> visitor, QueuePlace lastPlace) {
  lastPlace.Leave();
  visitor->Character().HideAllIndicators();
  co_return;
}

}  // namespace Tidewell
