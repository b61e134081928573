#pragma once
#include "game/mall/shops/kinds/ConcreteShop.h"

namespace Tidewell {

// Route: a container for each product, the cash box, the exit.
class ShelfShop : public ConcreteShop {
 protected:
  explicit ShelfShop(ShopTraits traits,
                     std::vector<ShopElementType> elementTypes = {ShopElementType::Cashbox, ShopElementType::Container})
      : ConcreteShop(std::move(elementTypes), traits) {}

  // What the visitor does between its last container, where it still holds `lastPlace`, and the cash box.
  virtual Task<> LeaveContainers(Ref<ShopVisitorModel> visitor, QueuePlace lastPlace);

 private:
  Task<> RunRoute(Ref<ShopVisitorModel> visitor) final;
};

class FoodShop : public ShelfShop {
 public:
  FoodShop() : ShelfShop({}) {}
};

class ZooShop : public ShelfShop {
 public:
  ZooShop() : ShelfShop({.KeepsPlaceWhenRefilled = true}) {}
};

class TexasFarmerShop : public ShelfShop {
 public:
  TexasFarmerShop() : ShelfShop({.HasGenerators = true, .RestoresStaffRoom = true}) {}
};

class AlaskaSeafoodShop : public TexasFarmerShop {};

}  // namespace Tidewell
