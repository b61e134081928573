#pragma once
#include "game/mall/shops/kinds/ShelfShops.h"

namespace Tidewell {

// Route: a container for each product, the first free cabin, the cash box, the exit. A visitor that waits for a cabin
// holds up the queue of its last container.
class CabinShop : public ShelfShop {
 protected:
  explicit CabinShop(ShopTraits traits)
      : ShelfShop(traits, {ShopElementType::Cashbox, ShopElementType::Container,
                           ShopElementType::ObjectWithIntermediateState}) {}

 private:
  Task<> LeaveContainers(Ref<ShopVisitorModel> visitor, QueuePlace lastPlace) final {
    visitor->CurrentState() = VisitorState::MovingToIntermediate;
    return ReserveAndUse(std::move(visitor), std::move(lastPlace));
  }
};

class WearShop : public CabinShop {
 public:
  WearShop() : CabinShop({}) {}
};

class TexasClothesShop : public WearShop {};
class AlaskaClothingShop : public WearShop {};
class AlaskaIceRinkShop : public WearShop {};

class CandyShop : public CabinShop {
 public:
  CandyShop() : CabinShop({.HasGenerators = true}) {}
};

}  // namespace Tidewell
