#pragma once
#include "game/mall/shops/kinds/ConcreteShop.h"

namespace Tidewell {

// Route: the queue at the cash box; there the wait for a random free attraction and the payment; the attraction, the
// exit. Every visitor pays for all the configured products. Nobody comes until a cash box is bought.
class AttractionShop : public ConcreteShop {
 protected:
  AttractionShop() : ConcreteShop({ShopElementType::Cashbox, ShopElementType::ObjectWithIntermediateState}, {}) {}

 private:
  std::vector<std::string> GetPossibleProductsId() const final;
  Task<std::vector<std::string>> WaitConditionToSpawnVisitorByProducts() final;
  bool IsAnyCashBoxPurchased() const { return !GetPurchasedShopObjects(ShopElementType::Cashbox).empty(); }
  Task<> RunRoute(Ref<ShopVisitorModel> visitor) final;
  BaseShopObject* ChooseIntermediate(const VisitorCharacter& character, const std::string&) const final {
    return ChooseRandomIntermediate(character);
  }
  Task<> InteractWithCashboxInternal(Ref<ShopVisitorModel> visitor) final;
};

class GameShop : public AttractionShop {};
class TexasSportShop : public AttractionShop {};
class AlaskaMuseumShop : public AttractionShop {};
class TexasEntertainmentShop : public AttractionShop {};
class RestRoomShop : public AttractionShop {};

}  // namespace Tidewell
