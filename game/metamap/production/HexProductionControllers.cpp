/*
 * Turns working time into whole units of currency in the hex's saved record, and pays them out
 * when the player collects. Initialize() first credits the time away and then follows CanWork,
 * whose changes start or cancel the Produce() loop. The loop adds one unit per wait and ends by
 * itself when the hex is full; collecting empties the record and starts it again. The controller
 * for several currencies forwards its calls to one single controller per currency, all of which
 * share one record and one view.
 */
#include "game/metamap/production/HexProductionControllers.h"

#include "engine/core/Rounding.h"
#include "engine/core/ScopeExit.h"
#include "framework/core/network/InternetTime.h"
#include "game/economy/currency/IIncomeBonusProvider.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/metamap/ui/HexIndicatorViews.h"

namespace Tidewell {

SingleHexCurrencyProductionController::SingleHexCurrencyProductionController(
    ConsumableCurrencyTypes productionCurrencyType, SingleHexCurrencyIndicatorView& indicatorView)
    : _productionCurrencyType(productionCurrencyType), _indicatorView(indicatorView) {
  indicatorView.Initialize(productionCurrencyType, [this] { CollectCurrencies(); });
}

SingleHexCurrencyProductionController::SingleHexCurrencyProductionController(
    ConsumableCurrencyTypes productionCurrencyType, IHexCurrenciesIndicatorView& indicatorView)
    : _productionCurrencyType(productionCurrencyType), _indicatorView(indicatorView) {}

void SingleHexCurrencyProductionController::Initialize(const HexCurrenciesProductionControllerCommonData& data,
                                                       std::function<void()> onWillCollectCurrencies) {
  _data = data;
  _onWillCollectCurrencies = std::move(onWillCollectCurrencies);
  // Must come before the subscription, whose callback can overwrite or clear the saved start time
  // that this call reads.
  CalculateOfflineProduction();
  _workStatusSubscription = _data.CanWork->Subscribe([this](bool canWork) { OnHexWorkStatusChanged(canWork); });
}

void SingleHexCurrencyProductionController::Dispose() {
  // Unsubscribing first keeps a later change of the work status from starting production again or
  // clearing the start time that is kept for the next visit.
  _workStatusSubscription.Dispose();
  if (_productionCts) _productionCts->Cancel();
}

int SingleHexCurrencyProductionController::WaitingAmount() const {
  return _data.ProfileData->GetProducedCurrencyValue(_productionCurrencyType);
}

int SingleHexCurrencyProductionController::Capacity() const {
  return _data.ProfileData->GetCapacityLimit(_productionCurrencyType);
}

int SingleHexCurrencyProductionController::Production() const {
  return _data.ProfileData->GetProductionValue(_productionCurrencyType);
}

// The test for positive production also protects Produce(), which divides by it.
bool SingleHexCurrencyProductionController::CanStartProduction() const {
  return WaitingAmount() < Capacity() && Production() > 0 && _data.CanWork->Get();
}

void SingleHexCurrencyProductionController::CalculateOfflineProduction() {
  // Taking the time out of the record keeps the same absence from being credited twice.
  auto start = std::exchange(_data.ProfileData->LastProductionStartTime, std::nullopt);
  if (!start) return;
  const double elapsed = InternetTime::TimeSince(*start).TotalSeconds();
  // Production is the amount per ProductionTimeSeconds. With 10 per 60 seconds, 95 seconds give
  // 15.83, credited as 15; the fraction is dropped.
  AddCurrencyToHexBalance(Round::Truncate(elapsed / _data.ProductionTimeSeconds * Production()));
}

void SingleHexCurrencyProductionController::AddCurrencyToHexBalance(int units) {
  // The sum is made in 64 bits so that a long absence cannot overflow it before the capacity cuts
  // it down. With 40 waiting, 15 new units and a capacity of 50, the record ends at 50 and the
  // rest is lost.
  const auto amount = std::min<std::int64_t>(std::int64_t{WaitingAmount()} + units, Capacity());
  _data.ProfileData->SetProducedCurrencyValue(_productionCurrencyType, static_cast<int>(amount));
  UpdateIndicatorView();
}

void SingleHexCurrencyProductionController::OnHexWorkStatusChanged(bool canWork) {
  UpdateIndicatorView();
  if (canWork) return TryStartProduction();
  if (_productionCts) _productionCts->Cancel();
  // Unlike Dispose(), a hex that stops working gives up its start time, so the idle time is not
  // credited later.
  _data.ProfileData->LastProductionStartTime.reset();
}

void SingleHexCurrencyProductionController::TryStartProduction() {
  // _productionCts doubles as the sign that a loop is running, which makes repeated calls
  // harmless.
  if (!_productionCts && CanStartProduction()) Produce().Forget();
}

// Cancellation leaves LastProductionStartTime as it is, so that the next visit credits the time away.
Task<> SingleHexCurrencyProductionController::Produce() {
  const CancellationToken token = _productionCts.emplace().Token();
  // Runs after a normal end as well as after a cancellation, so that production can be started
  // again in both cases.
  const ScopeExit onExit([this] { _productionCts.reset(); });
  while (CanStartProduction()) {
    // Renewed for each unit, so the time away is counted from the last unit added and not from the
    // start of the loop.
    _data.ProfileData->LastProductionStartTime = InternetTime::UtcNow();
    // With 20 units per 60 seconds, the wait is 3 seconds. The production is read again for each
    // unit, so an upgrade takes effect from the next wait on.
    co_await Seconds(_data.ProductionTimeSeconds / static_cast<float>(Production()), token);
    AddCurrencyToHexBalance(1);
  }
  _data.ProfileData->LastProductionStartTime.reset();
}

void SingleHexCurrencyProductionController::UpdateIndicatorView() {
  const int waiting = WaitingAmount(), capacity = Capacity(), production = Production();
  // The number shown grows in steps of one full period. With a production of 10 and 37 waiting it
  // is 30, and with 7 waiting it is 0; a full hex shows its exact amount. The fill uses the real
  // amount and so moves between the steps.
  const int wholePeriods = production > 0 ? waiting / production * production : 0;
  const int shown = waiting == capacity ? waiting : wholePeriods;
  const float fill = capacity > 0 ? static_cast<float>(waiting) / static_cast<float>(capacity) : 0;
  _indicatorView.UpdateViewFor(_productionCurrencyType, fill, shown, _data.CanWork->Get() && shown > 0);
}

bool SingleHexCurrencyProductionController::CanCollectCurrencies() const { return _indicatorView.IsVisible(); }

// Pays the whole waiting amount, including units that the indicator has not shown yet. Also called
// for each currency by the controller for several currencies, in which case the callback is empty.
void SingleHexCurrencyProductionController::CollectCurrencies() {
  if (_onWillCollectCurrencies) _onWillCollectCurrencies();
  const ConsumableCurrencyTypes currency = _productionCurrencyType;
  LastCurrencyCollectedPosition = _indicatorView.Position();
  const Decimal bonus = _data.MonthlyCardManager ? _data.MonthlyCardManager->GetIncomeBonusPercent(currency) : 0;
  const Decimal modifier = _data.PlayerExpLevel->GetPlayerCurrenciesIncomeModifier(currency);
  // The two bonuses multiply. With 100 waiting, a modifier of 0.2 and a bonus of 0.5, the result
  // is 100 * 1.2 * 1.5 = 180. Rounding happens once, at the end.
  const int amount = Round::HalfAwayFromZero(Decimal(WaitingAmount()) * (1 + modifier) * (1 + bonus));
  _data.ProfileData->SetProducedCurrencyValue(currency, 0);
  _data.CurrencyStorage->AddCurrency(
      currency, amount, {Format("Collect {0} from hex", currency), _data.AnalyticsId, _indicatorView.Position()});
  _data.AudioService->PlaySound(GameSounds::CollectCoinsFromHex);
  UpdateIndicatorView();
  // A full hex has ended its loop, so it needs a new start once emptied. A loop that is still
  // running just goes on with its current wait.
  TryStartProduction();
}

MultipleHexCurrenciesProductionController::MultipleHexCurrenciesProductionController(
    MultipleHexCurrenciesIndicatorView& indicatorView, const std::vector<ConsumableCurrencyTypes>& currencyTypes) {
  indicatorView.Initialize([this] { CollectCurrencies(); }, currencyTypes);
  // The view is passed as the shared interface, which selects the constructor that leaves taps
  // alone; the tap handler above covers all currencies.
  for (const ConsumableCurrencyTypes currency : currencyTypes)
    _singleHexCurrencyProductionControllers.push_back(
        New<SingleHexCurrencyProductionController>(currency, indicatorView));
}

void MultipleHexCurrenciesProductionController::Initialize(const HexCurrenciesProductionControllerCommonData& data,
                                                           std::function<void()> onWillCollectCurrencies) {
  _onWillCollectCurrencies = std::move(onWillCollectCurrencies);
  // The single controllers get no callback, so that CollectCurrencies() below runs it once per tap
  // and not once per currency.
  for (const auto& controller : _singleHexCurrencyProductionControllers) controller->Initialize(data, nullptr);
}

void MultipleHexCurrenciesProductionController::Dispose() {
  for (const auto& controller : _singleHexCurrencyProductionControllers) controller->Dispose();
}

void MultipleHexCurrenciesProductionController::TryStartProduction() {
  for (const auto& controller : _singleHexCurrencyProductionControllers) controller->TryStartProduction();
}

bool MultipleHexCurrenciesProductionController::CanCollectCurrencies() const {
  return std::ranges::any_of(_singleHexCurrencyProductionControllers,
                             [](const auto& controller) { return controller->CanCollectCurrencies(); });
}

void MultipleHexCurrenciesProductionController::CollectCurrencies() {
  if (_onWillCollectCurrencies) _onWillCollectCurrencies();
  for (const auto& controller : _singleHexCurrencyProductionControllers) controller->CollectCurrencies();
}

}  // namespace Tidewell
