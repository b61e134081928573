/*
 * Runs a loading gate as a loop over two saved records: an open order in StockOrdersProgress and a
 * completion date in OrderCompleteDate. CreateOrder writes the first and removes the second,
 * CompleteOrder does the reverse, and InitializeOrder picks the loop up from whichever it finds.
 * In between, collections take units from characters one at a time and suspend while each unit is
 * on its way, so several can overlap. After such a wait an order may have been completed or the
 * gate disposed, which _completedOrders and _lifecycleToken reveal; both must be checked before
 * the order is touched again.
 */
#include "game/mall/stock/GateOrderController.h"

#include "engine/core/Rounding.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/network/InternetTime.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/util/EnumerableExtensions.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/stock/GateOrderConfig.h"
#include "game/mall/stock/GateViews.h"

namespace Tidewell {

void BoxTypeAccessibilityService::AddPossibleType(const std::string& possibleType) {
  if (std::ranges::count(_currentlyAccessibleType, possibleType) == 0) _currentlyAccessibleType.push_back(possibleType);
}

void GateOrderController::Configurator::ConfigureAndInitialize(GateOrderController& controller) {
  controller.CurrencyStackTransform().SetActive(true);
  controller.Initialize();
}

void GateOrderController::DescribeFields(FieldList<GateOrderController>& f) {
  FIELD(_uniqueId).Required().Tip("the gate's key in the save");
  FIELD(_gatesRoot).Required().Tip("shown while the gate is closed");
  FIELD(_timerRoot).Required().Tip("shown during the cooldown");
  FIELD(_cooldownTimerText).Required();
  FIELD(_config).Required();
  FIELD(_orderBubble).Required();
  FIELD(_trigger).Required().Tip("its object is active only while an order is open");
  FIELD(_currencyStack).Required();
  FIELD(_productTargetPoint).Tip("where delivered units fly to, in the gate's space");
  FIELD(_workerInteractionPoint).Required();
  FIELD(_truckViewController).Required();
}

void GateOrderController::Construct(InGameTimer& timer, StockProfile& stockProfile, AudioService& audioService,
                                    GameConditionsController& conditionsController,
                                    BoxTypeAccessibilityService& accessibilityService,
                                    AnalyticsService& analyticsService,
                                    OldMallConfigsProviderService& mallConfigsProvider, CommonProfile& commonProfile) {
  _timer = &timer;
  _profile = &stockProfile;
  _audioService = &audioService;
  _conditionsController = &conditionsController;
  _accessibilityService = &accessibilityService;
  _analyticsService = &analyticsService;
  _productsConfig = &mallConfigsProvider.ProductsConfig();
  _commonProfile = &commonProfile;
}

void GateOrderController::Initialize() {
  _orderBubble->Hide();
  _timerRoot->SetActive(false);
  _trigger->Owner().SetActive(false);
  // The views are put into their closed state before the condition is watched, so that
  // InitializeOrder has the last word if the condition holds already.
  _conditionDisposable =
      WhenTrue(_conditionsController->ObserveCondition(_config->BlockCondition), [this] { InitializeOrder(); });
}

void GateOrderController::Dispose() {
  _timerDisposable.Dispose();
  _conditionDisposable.Dispose();
  _playerEntered.Dispose();
  _currencyStack->Dispose();
  // Collections that are waiting for a unit see this when they resume and leave the order alone.
  _lifecycleToken.Cancel();
}

const GateOrderConfig& GateOrderController::Config() const { return *_config; }

Transform& GateOrderController::CurrencyStackTransform() const { return _currencyStack->Owner(); }

Transform* GateOrderController::FindRewardPlace() const {
  if (_currencyStack->RxCurrentFinalIncome() > 0) return &_currencyStack->Owner();
  return _isOrderInProgress ? &_trigger->Owner() : nullptr;
}

int GateOrderController::GetMetaCurrencyReward() const {
  // A reward of 25 with a modifier of 1.5 is 37.5 and gives 38.
  return Round::HalfAwayFromZero(Decimal(_config->MetaCurrencyReward) * _incomeModificator);
}

void GateOrderController::SetStockIncomeModificator(Decimal incomeModificator) {
  _incomeModificator = incomeModificator;
  _currencyStack->SetExternalIncomeModificator(incomeModificator);
  _orderBubble->UpdateMetaCurrencyRewardCount(GetMetaCurrencyReward());
}

// ---- orders

void GateOrderController::InitializeOrder() {
  _gatesRoot->SetActive(false);
  _orderBubble->Initialize();
  _timerRoot->SetActive(false);
  _currencyStack->Initialize("GateOrderCurrencyStack_" + _uniqueId, "Collect stock order reward", 0);
  _playerEntered =
      _trigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) { OnPlayerEnter(visit); });

  // A completion date takes precedence: the truck then starts out of sight and the cooldown
  // resumes. Without one, a saved order that has lines is reopened, and otherwise a new order is
  // drawn.
  DateTime* completedAt = _profile->OrderCompleteDate.Find(_uniqueId);
  _truckViewController->Owner().SetActive(true);
  _truckViewController->Initialize(completedAt != nullptr);
  if (completedAt) {
    // A saved date ahead of the clock would give a negative passed time, and so a wait longer than
    // CooldownSeconds.
    InternetTime::ClampToNow(*completedAt);
    StartCooldown(InternetTime::TimeSince(*completedAt));
  } else if (const Order* saved = _profile->StockOrdersProgress.Find(_uniqueId); saved && !saved->empty()) {
    OpenOrder(*saved);
    if (IsOrderFull()) CompleteOrder();  // nobody brings anything to a full order, which would stay for ever
  } else {
    CreateOrder();
  }
  // Set last, so that code reacting to the open gate finds the order or the cooldown already under
  // way.
  _isOpenGate = true;
}

// The fuel line comes first, then up to ItemsInOrder lines with different boxes. If there are too
// few candidates the error is logged and the order just gets shorter: with 2 candidates and
// ItemsInOrder 3 it has the fuel line and 2 box lines.
void GateOrderController::CreateOrder() {
  std::vector<std::string> candidates = _accessibilityService->CurrentlyAccessibleTypes();
  if (std::ssize(candidates) < _config->ItemsInOrder) {
    CoreLogger::LogError(
        Format("There is some problem in configs. We got {0} possible products according to configs, and we should "
               "use {1} products in order.",
               candidates.size(), _config->ItemsInOrder));
  }
  Order lines;
  lines.emplace_back(_config->FuelId, _config->NeededFuelAmount);
  for (int i = 0; i < _config->ItemsInOrder && !candidates.empty(); ++i) {
    // Held by value, so that it stays intact while erase shifts the list it was picked from. The
    // erase is what keeps a box from being drawn twice.
    const std::string box = EnumerableExtensions::SelectRandom(candidates);
    std::erase(candidates, box);
    lines.emplace_back(
        box, EnumerableExtensions::SelectWeightedRandom(_config->PossibleBoxesCount, &BoxInOrderConfigData::Weight)
                 .BoxCount);
  }

  _timerRoot->SetActive(false);
  // If the date stayed, the next start would resume the old cooldown instead of this order.
  _profile->OrderCompleteDate.Remove(_uniqueId);
  // The lines move into the save before the order is opened, because the bubble subscribes to the
  // very lines it is handed, and later deliveries change the saved ones.
  Order& order = _profile->StockOrdersProgress[_uniqueId];
  order.swap(lines);
  OpenOrder(order);
}

void GateOrderController::OpenOrder(const Order& order) {
  _isOrderInProgress = true;
  _orderBubble->ConfigureAndShow(*_productsConfig, order, GetMetaCurrencyReward());
  // Puts the units delivered before a restart back on the truck when a saved order is reopened.
  for (const OrderProgressModel& line : order) ShowCargo(line.ProductId, line.CurrentValue);
  _trigger->Owner().SetActive(true);
}

GateOrderController::Order* GateOrderController::FindOrder() const {
  return _isOrderInProgress ? _profile->StockOrdersProgress.Find(_uniqueId) : nullptr;
}

// Needs an open order, since the result of FindOrder is used without a null check.
bool GateOrderController::IsOrderFull() const { return std::ranges::all_of(*FindOrder(), &OrderProgressModel::IsFull); }

void GateOrderController::ShowCargo(const std::string& productId, int count) {
  if (const ProductInfo* product = _productsConfig->TryGetProductInfoById(productId))
    _truckViewController->AddCargo(product->GetProductPrefab(), count);
}

std::map<std::string, int> GateOrderController::GetProductIdsNeedByCountToFill() const {
  std::map<std::string, int> missing;
  const Order* order = FindOrder();
  if (!order) return missing;
  for (const OrderProgressModel& line : *order) {
    if (!line.IsFull() && !_productsInDelivery.contains(line.ProductId))
      missing[line.ProductId] = line.TargetValue - line.CurrentValue;
  }
  return missing;
}

bool GateOrderController::Takes(const std::string& productId) const {
  const Order* order = FindOrder();
  return order && std::ranges::any_of(*order, [&](const OrderProgressModel& line) {
           return line.ProductId == productId && !line.IsFull();
         });
}

// ---- collection

bool GateOrderController::CanTakeFrom(const PlayerCharacter& player) const {
  const Order* order = FindOrder();
  return order && std::ranges::any_of(*order, [&](const OrderProgressModel& line) {
           return !line.IsFull() && player.ProductsHolder().HasProduct(line.ProductId);
         });
}

void GateOrderController::OnPlayerEnter(const PlayerVisit& visit) {
  // The refusal is for a player whose load contains nothing the order needs; an empty-handed one
  // gets none. The collection below starts in either case and ends without taking anything if
  // nothing fits.
  if (!CanTakeFrom(*visit.Player) && visit.Player->ProductsHolder().ProductsCount() > 0)
    StartTask(visit.Player->RefuseIfHeStays("Not for here", visit.Token));
  StartTask(CollectProductsAsync(Ref(visit.Player), visit.Token, false));
}

Task<> GateOrderController::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) {
  return CollectProductsAsync(std::move(character), std::move(token), true);
}

Task<> GateOrderController::CollectProductsAsync(Ref<BaseCharacterWithProductHolder> character, CancellationToken token,
                                                 bool isWorker) {
  if (!FindOrder() || character->ProductsHolder().ProductsCount() == 0) co_return;
  // Remembered to recognise the order after each wait. A null check would not do, because a new
  // order may be open by then.
  const int orderNumber = _completedOrders;
  std::vector<std::string> collected;
  for (std::size_t i = 0; i < FindOrder()->size(); ++i) {
    const OrderProgressModel& line = (*FindOrder())[i];
    if (line.IsFull() || !character->ProductsHolder().HasProduct(line.ProductId)) continue;
    collected.push_back(line.ProductId);
    co_await CollectLine(character, i, token, isWorker);
    // Going on here would read the lines of an order that is gone, or fill the next one by
    // mistake.
    if (orderNumber != _completedOrders || _lifecycleToken.IsCancelled()) co_return;
  }

  const bool isComplete = IsOrderFull();
  // A worker's marks are lifted once he has handed over all he can. A player's partial delivery
  // leaves them, as a worker may still be on his way with the same product.
  if (isComplete || isWorker) {
    for (const std::string& productId : collected) UnmarkProductAsBusy(productId);
  }
  if (isComplete) CompleteOrder();
}

Task<> GateOrderController::CollectLine(Ref<BaseCharacterWithProductHolder> character, std::size_t lineIndex,
                                        CancellationToken token, bool isWorker) {
  const int orderNumber = _completedOrders;
  OrderProgressModel& line = (*FindOrder())[lineIndex];
  // The id and the position are copied up front, because the event at the end needs them even when
  // the line was destroyed during a wait.
  const std::string productId = line.ProductId;
  const glm::vec3 position = Owner().Position();
  const glm::vec3 target = Owner().ToWorld(_productTargetPoint);
  int count = 0;
  // The caller has checked that the line is open and the product is carried, so the first unit
  // needs no test. Cancellation is tested after a unit has been booked, so one that has left the
  // character still counts towards the order.
  do {
    if (!isWorker) _audioService->PlaySound(GameSounds::PutItemIntoTruck);
    co_await character->ProductsHolder().RemoveProductAsync(productId, target, token);
    ++count;
    // Another collector may have completed the order during the flight, which has destroyed `line`.
    if (orderNumber != _completedOrders || _lifecycleToken.IsCancelled()) break;
    // Tested before the progress is added, or the last unit would never appear on the truck. Two
    // collectors can both have a unit on its way to a line at 4 of 5: the first to arrive is shown
    // and fills the line, the second finds it full and is not shown.
    if (!line.IsFull()) ShowCargo(productId, 1);
    line.AddCurrentProgress(1);
  } while (!line.IsFull() && character->ProductsHolder().HasProduct(productId) && !token.IsCancelled());
  // Sends one event per visited line with the number of units taken, including a unit that arrived
  // after the order was gone.
  _analyticsService->LogEvent(
      PlayerActionEvent("Fill stock truck", productId, count, position, _commonProfile->LevelNumber()));
}

void GateOrderController::CompleteOrder() {
  _isOrderInProgress = false;
  ++_completedOrders;
  // The pile receives the unmodified reward, since SetStockIncomeModificator has given it the
  // modifier. Passing GetMetaCurrencyReward here would apply the modifier twice.
  _currencyStack->AddRawIncome(_config->MetaCurrencyReward);
  // The bubble must drop its subscriptions before the next statement destroys the lines they
  // belong to.
  _orderBubble->DisposeAndHide();
  _profile->StockOrdersProgress.Remove(_uniqueId);
  _profile->OrderCompleteDate.Set(_uniqueId, InternetTime::UtcNow());
  StartCooldown(TimeSpan());
  _audioService->PlaySound(GameSounds::TruckSound);
  // The ride is not awaited: the cooldown is already running while the truck drives off.
  _truckViewController->RideAwayAsync(_lifecycleToken).Forget();
}

// ---- cooldown

void GateOrderController::StartCooldown(TimeSpan passed) {
  _trigger->Owner().SetActive(false);
  // Whole seconds are counted: with a cooldown of 300, 120.9 seconds passed leave 180. At 300.7
  // the rest is 0 and a timer still starts; from 301 on the rest is negative and the truck comes
  // back without one.
  const double remaining = _config->CooldownSeconds - std::trunc(passed.TotalSeconds());
  if (remaining < 0) return StartTask(OnCooldownFinishedAsync());
  _timerRoot->SetActive(true);
  _timerDisposable = _timer->StartTimer(
      static_cast<float>(remaining), [this] { StartTask(OnCooldownFinishedAsync()); },
      [this](const std::string& left) { _cooldownTimerText->SetText(left); });
}

Task<> GateOrderController::OnCooldownFinishedAsync() {
  // The copy lives in the coroutine, so the check after the ride need not read a member of a gate
  // that may be gone.
  const CancellationToken token = _lifecycleToken;
  _timerRoot->SetActive(false);
  co_await _truckViewController->ReturnTruckAsync(token);
  // ReturnTruckAsync also returns normally when cancelled, so without this check a disposed gate
  // would write a new order into the save.
  if (!token.IsCancelled()) CreateOrder();
}

}  // namespace Tidewell
