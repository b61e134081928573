/*
 * Serves visitors who collect their meals and pay at the cash box, then use a table. RunRoute only
 * brings the visitor to the cash box; the rest is in InteractWithCashboxInternal, which takes the
 * meals in turn, waits for a table, pays and goes there. Meals come out of _mealContainers, looked
 * up by product. What can be supplied depends on _generators, which Initialize fills once and
 * GetActiveSources filters anew on each call.
 */
#include "game/mall/shops/kinds/TableShops.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/mall/config/ShopConfigModel.h"
#include "game/mall/objects/ProductSources.h"

namespace Tidewell {

TableShop::TableShop(Sources sources, ShopTraits traits)
    : ConcreteShop({ShopElementType::Cashbox, ShopElementType::Generator, ShopElementType::ObjectWithIntermediateState},
                   traits),
      _sources(sources) {}

void TableShop::DescribeFields(FieldList<TableShop>& f) {
  f.Base<Shop>();
  FIELD(_mealContainers).Required().Tip("one container for each product; only the first of a product is used");
}

void TableShop::Initialize(const MallShopsConfig& shopsConfig, glm::vec3 enterPosition, BuyShopZoneId shopZoneId,
                           ShopTypes shopType, bool isBought) {
  ConcreteShop::Initialize(shopsConfig, enterPosition, shopZoneId, shopType, isBought);
  for (const Element& generator : GeneratorShopElements())
    if (auto* source = dynamic_cast<BaseProductSource*>(&generator.ShopObject())) _generators.emplace_back(source);
  if (UsesInfiniteSources()) {
    // Added after the generators, and GetActiveSources keeps this order, so active generators come
    // first in its result.
    for (const auto& source : InfiniteProductsSources()) {
      source.ShopObject().CanBeInteracted = true;
      _generators.emplace_back(source.ShopObject());
    }
  }
  for (const auto& container : _mealContainers)
    container.ShopObject().Initialize(*this, GetShopElementId(Type(), ShopElementType::Container, container.OrderId));
}

void TableShop::Dispose() {
  DisposeShopObjects(_mealContainers);
  ConcreteShop::Dispose();
}

std::vector<BaseShopObject*> TableShop::GetPurchasedShopObjects(ShopElementType type) const {
  if (type == ShopElementType::Container) {
    std::vector<BaseShopObject*> containers;
    for (const auto& container : _mealContainers) containers.push_back(&container.ShopObject());
    return containers;
  }
  return ConcreteShop::GetPurchasedShopObjects(type);
}

std::vector<BaseShopObject*> TableShop::GetActiveSources() const {
  std::vector<BaseShopObject*> sources;
  // The references are weak, so a source that no longer exists is skipped like an inactive one.
  for (const auto& source : _generators)
    if (source && source->IsActiveAndEnabled()) sources.push_back(source.Get());
  return sources;
}

std::vector<BaseShopObject*> TableShop::GetSuppliers(const std::string& productId) const {
  std::vector<BaseShopObject*> sources = GetActiveSources();
  std::erase_if(sources, [&](const BaseShopObject* source) { return source->ProductId() != productId; });
  return sources;
}

BaseShopObject* TableShop::FindMealContainer(const std::string& productId) const {
  for (const auto& element : _mealContainers)
    if (element.ShopObject().ProductId() == productId) return &element.ShopObject();
  return nullptr;
}

std::string TableShop::FindRouteMistake(const ShopConfigModel& config) const {
  // Returns the first mistake; an empty string means each possible product has a container and a
  // source. Sources count here even while inactive.
  for (const std::string& productId : config.PossibleProducts) {
    if (!FindMealContainer(productId)) return "no meal container holds " + productId;
    const auto makesIt = [&](const auto& source) { return source.ShopObject().ProductId() == productId; };
    const bool isMade = std::ranges::any_of(GeneratorShopElements(), makesIt) ||
                        (UsesInfiniteSources() && std::ranges::any_of(InfiniteProductsSources(), makesIt));
    if (!isMade) return "nothing makes " + productId;
  }
  return {};
}

Task<> TableShop::RunRoute(Ref<ShopVisitorModel> visitor) {
  co_await MoveToEntrance(visitor);
  co_await MoveToCashbox(visitor);
}

Task<> TableShop::InteractWithCashboxInternal(Ref<ShopVisitorModel> visitor) {
  for (const std::string& productId : visitor->GetNeededProducts()) co_await TakeMeal(visitor, productId);
  co_await WaitAndMoveToTable(visitor);
  Exit(visitor);
}

Task<> TableShop::TakeMeal(Ref<ShopVisitorModel> visitor, std::string productId) {
  const Ref<BaseShopObject> container = FindMealContainer(productId);
  if (!container) {
    // Only this meal is skipped: the caller goes on with the next product, and the visitor still
    // waits for a table and pays.
    CoreLogger::Warning("Shop", "Container with prod id " + productId + " not found");
    co_return;
  }
  // Runs on every way out, exceptions included, but takes the visitor out of the queue only if the
  // shop's own lifecycle was cancelled.
  const ScopeExit leaveQueue([&] {
    if (LifecycleCts().IsCancelled()) VisitorsQueue.Remove(visitor);
  });
  const CancellationSource token = GetLinkedToken(visitor->MoveToken);
  VisitorCharacter& character = visitor->Character();
  character.ShowSingleNeed(productId);
  while (!container->CanInteractWithVisitor(character)) co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  co_await container->InteractWithVisitor(&character, token);
  // An interaction that returns normally after a cancel would otherwise count as done, and the
  // caller would start on the next product.
  token.Token().ThrowIfCancelled();
}

Task<> TableShop::WaitAndMoveToTable(Ref<ShopVisitorModel> visitor) {
  // The table is reserved before the payment, so a visitor who has paid already holds one.
  Reservation table = co_await WaitAndReserve(visitor);
  // The qualified name selects the base step. An unqualified call would enter this class's
  // override again and never end.
  co_await Shop::InteractWithCashboxInternal(visitor);
  co_await WalkAndUse(visitor, std::move(table));
  visitor->Character().ProductsHolder().ClearProducts();
}

}  // namespace Tidewell
