/*
 * Runs a market cash desk: it sets up the product storages and the money stack after the purchase,
 * limits the visitors, and turns a finished payment into income. InitializeAfterPurchased needs
 * the services from Construct and opens the desk for visitors. Conditions from the configuration
 * then raise the visitor limit as they come true. Dispose closes the desk and drops those
 * subscriptions.
 */
#include "game/farm/market/MarketCashBox.h"

#include "framework/core/util/CoreLogger.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketGalleryConfig.h"
#include "game/farm/market/MarketStorage.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/util/TargetsOf.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/interactive/objects/CurrencyStack.h"

namespace Tidewell {

void MarketCashBox::DescribeFields(FieldList<MarketCashBox>& f) {
  f.Base<BaseInteractObject>();
  FIELD(_storages).Required().Tip("one for each product sold");
  FIELD(_queuePositions).Required().Tip("from the head of the queue to its tail");
  FIELD(_visitorInteractionData).Tip("the visitor's payment animation");
  FIELD(_moneyStack).Required();
  FIELD(_buffSpawnPoints);
}

void MarketCashBox::Construct(PlayerProgressProfile& playerProgressProfile,
                              FarmLevelsConfigProviderService& configProviderService,
                              GameConditionsController& gameConditionsController) {
  _playerProgressProfile = &playerProgressProfile;
  _configProviderService = &configProviderService;
  _gameConditionsController = &gameConditionsController;
}

// Repeated calls do nothing. If the configuration is missing, the desk stays uninitialized, so no
// visitors are admitted and Dispose has nothing to undo.
void MarketCashBox::InitializeAfterPurchased(const std::string& purchasableObjectId) {
  if (_initialized) return;
  _config = _configProviderService->MarketGalleryConfig().GetCashBoxConfigById(purchasableObjectId);
  if (!_config) return CoreLogger::LogError("MarketCashBox", "There is no cash desk " + purchasableObjectId);
  _id = purchasableObjectId;
  _initialized = true;
  _moneyStack->Initialize(_id, "collect revenue");
  _visitorInteractionTime = TimeSpan::FromSeconds(_visitorInteractionData.GetTotalInteractionTimeSeconds());
  // Each storage gets an id built from the desk and its product: desk "a" selling "egg" gives
  // "a_storage_egg". Two storages for the same product would therefore share one id.
  for (auto& storage : _storages)
    storage->Initialize(_id + "_storage_" + storage->ProductId(), _config->MaxStorageCapacity, *_playerProgressProfile,
                        _configProviderService->ProductsConfig());
  SetUpVisitorLimit();
}

void MarketCashBox::Dispose() {
  // Clears the flag while testing it, so a second call, or one on a desk that was never set up,
  // returns before touching the stack and storages.
  if (!std::exchange(_initialized, false)) return;
  _moneyStack->Dispose();
  for (auto& storage : _storages) storage->Dispose();
  _conditionsDisposable.Clear();
}

// ---- storages

std::vector<MarketStorage*> MarketCashBox::Storages() const { return TargetsOf(_storages); }

std::vector<BuffSpawnPoint*> MarketCashBox::BuffSpawnPoints() const { return TargetsOf(_buffSpawnPoints); }

// Returns the first match, or null if the product is not sold here.
MarketStorage* MarketCashBox::FindStorage(const std::string& productId) const {
  for (auto& storage : _storages)
    if (storage->ProductId() == productId) return storage.Get();
  return nullptr;
}

// Adds the products sold here to the caller's list, keeping what it already holds and skipping
// duplicates. The result tells whether any product is sold here, not whether the list grew: if
// "egg" is sold and already listed, the answer is true and the list stays as it was.
bool MarketCashBox::FilterPossibleProductIds(const std::vector<std::string>& productIds,
                                             std::vector<std::string>& filteredProductIds) const {
  bool isAnySold = false;
  for (auto& id : productIds) {
    if (!FindStorage(id)) continue;
    isAnySold = true;
    if (std::find(filteredProductIds.begin(), filteredProductIds.end(), id) == filteredProductIds.end())
      filteredProductIds.push_back(id);
  }
  return isAnySold;
}

// ---- visitor limit

void MarketCashBox::SetUpVisitorLimit() {
  // The callbacks keep a reference to their step, so the configuration must outlive the
  // subscriptions.
  for (auto& step : _config->Visitors) {
    _conditionsDisposable += WhenTrue(_gameConditionsController->ObserveCondition(*step.ConditionData),
                                      [this, &step] { AddVisitors(step.IncrementVisitorsCount); });
  }
}

// The limit never exceeds the number of queue positions: with 4 positions, a limit of 3 raised by
// 2 becomes 4.
void MarketCashBox::AddVisitors(int increment) {
  _currentMaxVisitorsCount = std::min(static_cast<int>(_queuePositions.size()), _currentMaxVisitorsCount + increment);
}

// A free position alone is not enough, since the limit may still be below the length of the queue.
bool MarketCashBox::CanSpawnVisitor() const {
  return _initialized && HasFreeQueuePosition() &&
         static_cast<int>(_rxVisitorsQueue.Count()) < _currentMaxVisitorsCount;
}

// ---- payment

Task<> MarketCashBox::InteractWithVisitor(Ref<VisitorCharacter> visitor, CancellationToken token) {
  // The outcome of WasCancelled is dropped, so the caller cannot tell a completed payment from a
  // cancelled one.
  co_await WasCancelled(InteractWithVisitorInternal(std::move(visitor), std::move(token)));
}

Task<> MarketCashBox::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  co_await BaseInteractObject::InteractWithVisitorInternal(visitor, token);
  // The base interaction can return with the token cancelled; leaving here means an interrupted
  // payment brings no income.
  if (token.IsCancelled()) co_return;
  int total = 0;
  // Adds one cost per entry, so a product listed twice is paid twice: costs 5, 5 and 8 make 18. An
  // id without product info adds nothing.
  for (auto& id : visitor->NeededProducts())
    if (const ProductInfo* product = _configProviderService->ProductsConfig().TryGetProductInfoById(id))
      total += product->Cost;
  _moneyStack->AddRawIncome(total);
}

}  // namespace Tidewell
