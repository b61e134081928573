/*
 * Gives each warehouse worker one job per DoWork call. Gates that still need a product come first,
 * and a container is tried only when no gate delivery can be planned. The plan is made without
 * suspending, and then a coroutine carries it out: it marks the product as busy, walks, loads and
 * hands over.
 */
#include "game/mall/stock/StockWorkersAiManager.h"

#include "engine/core/Random.h"
#include "engine/core/ScopeExit.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/stock/GateOrderController.h"

namespace Tidewell {

StockWorkersAiManager::StockWorkersAiManager(const IStockObjectProvider& stock)
    : BaseWorkersAiManager(stock, "StockWorkersAiManager"), _stock(stock) {}

Task<bool> StockWorkersAiManager::DoWork(Ref<WorkerCharacter> worker, CancellationToken token) {
  if (co_await TryFillGates(worker, token)) co_return true;
  co_return co_await TryFillContainerAsync(worker, token);
}

Task<bool> StockWorkersAiManager::TryFillGates(Ref<WorkerCharacter> worker, CancellationToken token) {
  const std::optional<Delivery> delivery = TryGetDataToFillGate(*worker);
  if (delivery) co_await DoFillOrderByWorker(worker, *delivery, token);
  co_return delivery.has_value();
}

// The first gate in the provider's order that has a usable source wins, and sources are tried in
// their own order within it. Count is that gate's whole shortfall of the product: a gate missing 4
// gives a Delivery of 4.
std::optional<StockWorkersAiManager::Delivery> StockWorkersAiManager::TryGetDataToFillGate(
    const WorkerCharacter& worker) const {
  const std::vector<BaseShopObject*> sources = _stock.GetPurchasedShopObjects(ShopElementType::Generator);
  for (GateOrderController* gate : _stock.GateOrderControllers()) {
    const std::map<std::string, int> missing = gate->GetProductIdsNeedByCountToFill();
    for (BaseShopObject* source : sources) {
      const auto line = missing.find(source->ProductId());
      if (line != missing.end() && source->CanInteractWithWorker(worker)) return Delivery{gate, source, line->second};
    }
  }
  return std::nullopt;
}

Task<> StockWorkersAiManager::DoFillOrderByWorker(Ref<WorkerCharacter> worker, Delivery delivery,
                                                  CancellationToken token) {
  const std::string productId = delivery.Source->ProductId();
  // Marked before the first suspension, so that another worker who plans during the walk is not
  // sent for the same product.
  delivery.Gate->MarkProductAsBusy(productId);
  // On every way out: a mark left behind would keep all workers from this product at this gate.
  const ScopeExit unmark([&] { delivery.Gate->UnmarkProductAsBusy(productId); });

  BaseProductsHolder& hands = worker->ProductsHolder();
  co_await WalkTo(worker, delivery.Source, token);
  // Products already in hand count towards the order: with a Count of 5 and 2 in hand, 3 are asked
  // for.
  co_await WorkAt(worker, delivery.Source, delivery.Count - hands.ProductsCount(), token);
  // TryFillGates still returns true here, so DoWork does not go on to the containers in the same
  // call.
  if (hands.ProductsCount() == 0) co_return;
  co_await worker->MoveToShopObjectAsync(delivery.Gate, token);
  token.ThrowIfCancelled();
  co_await delivery.Gate->CollectProductsAsync(worker, token, true);
  token.ThrowIfCancelled();
  // Drops what the gate did not take. Leftovers would send the next TryFillContainerAsync down its
  // branch for full hands.
  hands.ClearProducts();
}

// Full hands must be emptied into a container before anything new is fetched. With empty hands the
// choice among candidates is random, and the empty list is ruled out before the pick.
Task<bool> StockWorkersAiManager::TryFillContainerAsync(Ref<WorkerCharacter> worker, CancellationToken token) {
  if (worker->ProductsHolder().ProductsCount() > 0)
    co_return co_await TryFindProductContainerWithProductsInHands(worker, token);
  const Containers candidates = FindContainersToFill(*worker);
  if (candidates.empty()) co_return false;
  co_return co_await TryFindProductContainerWithoutProductsInHands(worker, Random::Pick(candidates), token);
}

}  // namespace Tidewell
