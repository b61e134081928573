// The part of Shop that spawns visitors, queues them at the cash box and sends them out.
#include "engine/core/Random.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/foundation/util/PickByWeight.h"
#include "game/mall/config/ShopConfigModel.h"
#include "game/mall/objects/BaseShopObject.h"
#include "game/mall/shops/OldSpawnVisitorsStrategy.h"
#include "game/mall/shops/Shop.h"

namespace Tidewell {
namespace {

int DrawProductsAmount(const std::vector<ShopProductsAmountModel>& amounts) {
  std::vector<const ShopProductsAmountModel*> choices;
  for (const ShopProductsAmountModel& amount : amounts) choices.push_back(&amount);
  const auto* drawn = PickByWeight(choices, &ShopProductsAmountModel::Wight, static_cast<float>(Random::Value()));
  return drawn ? drawn->ProductsAmount : 1;
}

}  // namespace

// ---- spawning

Task<> Shop::InitializeVisitorsLogic(bool isBought) {
  co_await NextFrame();  // lets a subclass finish its Initialize
  _lifecycleDisposables += VisitorsQueue.Removed().Subscribe([this] { AdvanceQueue(); });
  _lifecycleDisposables += _visitors.Removed().Subscribe([this] { SpawnVisitors(); });
  _lifecycleDisposables += _visitors.Added().Subscribe([this](const auto& added) { OnVisitorSpawned(added.Item); });
  UpdateMaxVisitorsCount();
  if (isBought)
    SpawnVisitors();
  else
    SpawnVisitorsOnMallOpen();
}

void Shop::UpdateMaxVisitorsCount() {
  _currentMaxVisitorsCount = _shopConfig->GetCurrentMaxVisitorsCount(_isCompleted, *_currentShopProfile);
}

void Shop::SpawnVisitors() {
  _spawnVisitorsStrategy->SpawnVisitors(_currentMaxVisitorsCount,
                                        [this] { return WaitConditionToSpawnVisitorByProducts(); });
}

void Shop::SpawnVisitorsOnMallOpen() {
  _spawnVisitorsStrategy->SpawnVisitorOnMallOpen(_currentMaxVisitorsCount,
                                                 [this] { return WaitConditionToSpawnVisitorByProducts(); });
}

Task<std::vector<std::string>> Shop::WaitConditionToSpawnVisitorByProducts() {
  while (true) {
    std::vector<std::string> products = GetRandomProducts();
    if (!products.empty()) co_return products;
    co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  }
}

std::vector<std::string> Shop::GetRandomProducts() const {
  std::vector<std::string> products = GetPossibleProductsId();
  if (products.empty()) return products;
  const int amount = std::max(DrawProductsAmount(_shopConfig->ProductsAmountWights), 0);
  while (std::ssize(products) > amount)
    products.erase(products.begin() + static_cast<std::ptrdiff_t>(Random::Index(products.size())));
  return products;
}

// ---- waiting and walking

Task<> Shop::WaitBetweenCheckOrLifecycleExpiredAsync() {
  co_await Seconds(DELAY_BETWEEN_STATUS_CHECK / 1000.0, _lifecycleCts);
}

CancellationSource Shop::StartNewMove(ShopVisitorModel& visitor) const {
  visitor.MoveToken = CancellationSource();
  return GetLinkedToken(visitor.MoveToken);
}

Task<> Shop::RecalculateVisitorsRote() {
  co_await NextFrame();  // the navigation includes a new object from the next frame on
  for (const auto& visitor : _visitors) visitor->Character().RecalculateRote();
  for (const auto& visitor : _visitorsMovingToExit) visitor->Character().RecalculateRote();
}

// ---- the queue at the cash box

Task<> Shop::MoveToCashbox(Ref<ShopVisitorModel> visitor) {
  visitor->CurrentState() = VisitorState::ComingToQueue;
  VisitorsQueue.Add(visitor);
  co_await MoveToQueuePlace(visitor, static_cast<int>(VisitorsQueue.Count()) - 1);
}

void Shop::AdvanceQueue() {
  const std::vector<Ref<ShopVisitorModel>> queue = VisitorsQueue.Items();
  for (const auto& visitor : queue) {
    visitor->MoveToken.Cancel();
    visitor->CurrentState() = VisitorState::InQueueToCashbox;
  }
  // The head starts last: if it stands at its place already, it may pay and advance the queue again within the call.
  for (int place = static_cast<int>(queue.size()) - 1; place >= 0; --place)
    StartShopTask(MoveToQueuePlace(queue[place], place));
}

Task<> Shop::MoveToQueuePlace(Ref<ShopVisitorModel> visitor, int place) {
  const CancellationSource walk = StartNewMove(*visitor);
  co_await visitor->WalkToQueuePlace(CashBoxFirstElement(), _queuePositions, place, walk);
  if (walk.IsCancelled()) co_return;  // the queue has advanced and started another walk
  visitor->CurrentState() = VisitorState::InQueueToCashbox;
  if (place == 0) co_await InteractWithCashbox(visitor);
}

Task<> Shop::InteractWithCashbox(Ref<ShopVisitorModel> visitor) {
  // The state comes first: an event that observes it may lock the cash box for this very visitor.
  visitor->CurrentState() = VisitorState::InteractingWithCashbox;
  co_await _blockerInteractWithCashbox.Wait(_lifecycleCts);
  co_await InteractWithCashboxInternal(visitor);
}

Task<> Shop::InteractWithCashboxInternal(Ref<ShopVisitorModel> visitor) {
  while (!CashBoxFirstElement().CanInteractWithVisitor(visitor->Character()))
    co_await WaitBetweenCheckOrLifecycleExpiredAsync();
  co_await CashBoxFirstElement().InteractWithVisitor(&visitor->Character(), _lifecycleCts);
  VisitorsQueue.Remove(visitor);
}

// ---- leaving

void Shop::Exit(const Ref<ShopVisitorModel>& visitor) {
  if (!_lifecycleCts.IsCancelled()) StartShopTask(MoveToExit(visitor));
}

Task<> Shop::MoveToExit(Ref<ShopVisitorModel> visitor) {
  visitor->CurrentState() = VisitorState::ComingToExit;
  _visitors.Remove(visitor);
  _visitorsMovingToExit.Add(visitor);
  co_await visitor->Character().MoveToExitAsync(_lifecycleCts);
  _visitorsMovingToExit.Remove(visitor);
}

}  // namespace Tidewell
