/*
 * Leads a visitor from product to product, having each one packed where an intermediate accepts
 * it, and then to the cash box. RunRoute is shared by all packer shops; they differ in traits, in
 * the QueueStep for suppliers and in the virtual lookups. AlaskaGoldMiningShop overrides those
 * lookups so that intermediates act both as suppliers and as packers.
 */
#include "game/mall/shops/kinds/PackerShops.h"

#include "game/characters/npc/VisitorCharacter.h"
#include "game/foundation/util/EnumerableExtensions.h"
#include "game/mall/config/ShopConfigModel.h"
#include "game/mall/objects/DirtableObject.h"

namespace Tidewell {
namespace {

const DirtableObjectConverter& AsConverter(const BaseShopObject& object) {
  return dynamic_cast<const DirtableObjectConverter&>(object);
}

}  // namespace

std::string PackerShop::FindRouteMistake(const ShopConfigModel&) const {
  for (const Element& element : IntermediateShopElements()) {
    // A pointer cast, so a wrong type is reported as text; AsConverter would throw instead.
    if (!dynamic_cast<const DirtableObjectConverter*>(&element.ShopObject()))
      return Format("intermediate {0} is not a DirtableObjectConverter", element.OrderId);
  }
  return {};
}

Task<> PackerShop::RunRoute(Ref<ShopVisitorModel> visitor) {
  co_await MoveToEntrance(visitor);
  VisitorCharacter& character = visitor->Character();
  for (const std::string& productId : visitor->GetNeededProducts()) {
    // The place lives for one pass of the loop. If the product needs no packing, its destructor
    // leaves the supplier's queue before the next product's queue is joined.
    QueuePlace place = co_await QueueAndUse(visitor, productId, _supplierStep);
    if (!place) {
      character.RemoveNeededProduct(productId);
    } else if (CanPackProduct(productId)) {
      character.HideAllIndicators();
      visitor->CurrentState() = VisitorState::MovingToIntermediate;
      co_await ReserveAndUse(visitor, std::move(place), productId);
    }
  }
  character.HideAllIndicators();
  co_await MoveToCashbox(visitor);
}

bool PackerShop::CanPackProduct(const std::string& productId) const {
  return std::ranges::any_of(IntermediateShopElements(), [&](const Element& element) {
    // Asks what a converter accepts, not whether it is free or active; finding a free one is left
    // to WaitAndReserve.
    return AsConverter(element.ShopObject()).CanConvertProduct(productId);
  });
}

// With neither Container nor FoodTruckConverter among the types, OpensProductSources is false, so
// this shop opens no product sources and uses no infinite ones.
AlaskaGoldMiningShop::AlaskaGoldMiningShop()
    : PackerShop({ShopElementType::Cashbox, ShopElementType::ObjectWithIntermediateState}, {},
                 {.Moving = VisitorState::MovingToIntermediate,
                  .Using = VisitorState::InteractingWithIntermediate,
                  .HidesNeedDuringUse = true,
                  .NoSupplierError = "Selected intermediate is null"}) {}

std::string AlaskaGoldMiningShop::FindRouteMistake(const ShopConfigModel& config) const {
  // Must come first: it establishes that each intermediate is a converter, which the AsConverter
  // calls below rely on.
  if (std::string mistake = PackerShop::FindRouteMistake(config); !mistake.empty()) return mistake;
  for (const std::string& productId : config.PossibleProducts) {
    bool isMade = false;
    for (const Element& element : IntermediateShopElements()) {
      const DirtableObjectConverter& converter = AsConverter(element.ShopObject());
      if (!converter.HasOutcomeProduct(productId)) continue;
      // One maker without positions fails the check even if another has them, because
      // TryGetNeededContainer may pick either at random.
      if (converter.QueuePositions().empty()) return Format("intermediate {0} needs a queue", element.OrderId);
      isMade = true;
    }
    if (!isMade) return "nothing makes " + productId;
  }
  return {};
}

Task<std::vector<std::string>> AlaskaGoldMiningShop::WaitConditionToSpawnVisitorByProducts() {
  while (true) {
    const std::vector<std::string> products = GetPossibleProductsId();
    // One product is drawn from those that an active intermediate makes, so the visitor's route
    // has a single pass. While there are none, no visitor is released.
    if (!products.empty()) co_return std::vector{EnumerableExtensions::SelectRandom(products)};
    co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  }
}

std::vector<BaseShopObject*> AlaskaGoldMiningShop::GetSuppliers(const std::string& productId) const {
  std::vector<BaseShopObject*> suppliers;
  for (const Element& element : IntermediateShopElements()) {
    BaseShopObject& object = element.ShopObject();
    if (AsConverter(object).HasOutcomeProduct(productId) && object.IsActiveAndEnabled()) suppliers.push_back(&object);
  }
  return suppliers;
}

BaseShopObject* AlaskaGoldMiningShop::ChooseIntermediate(const VisitorCharacter& character,
                                                         const std::string& productId) const {
  // A free intermediate may be one that makes the product, so the input is checked too. If one
  // converter outputs X and another takes X, the visitor queues at the first and reserves the
  // second. Null makes WaitAndReserve try again later.
  for (BaseShopObject* object : GetFreeIntermediates(character))
    if (AsConverter(*object).CanConvertProduct(productId)) return object;
  return nullptr;
}

}  // namespace Tidewell
