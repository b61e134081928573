/*
 * Turns loaded inputs into products, one production time after another. Initialize stores the
 * collaborators, subscribes to both zones, catches up on time away and starts the loop; later,
 * each loaded input or collected product tries to start it again. The in-process flag keeps a
 * single loop running, and the saved start time marks a conversion whose inputs are already
 * withdrawn.
 */
#include "game/interactive/converters/ProductsConverterStrategy.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/network/InternetTime.h"
#include "game/foundation/saves/ConverterPendingModificationProfileData.h"
#include "game/interactive/converters/IProductsConverterAnimationController.h"
#include "game/interactive/converters/IProductsConverterLoadZone.h"
#include "game/interactive/converters/IProductsConverterOutcomeZone.h"
#include "game/interactive/converters/IProductsConverterStatsProvider.h"
#include "game/interactive/converters/IRequireProductIndicatorView.h"
#include "game/interactive/converters/ProductRecipe.h"

namespace Tidewell {

void ProductsConverterStrategy::Initialize(
    const IProductRecipe& recipe, ConverterPendingModificationProfileData& pendingModification,
    const IProductsConverterStatsProvider& statsProvider, IProductsConverterLoadZone& loadZone,
    IProductsConverterOutcomeZone& outcomeZone, IProductsConverterAnimationController& animationController,
    bool shouldCalculateOfflineConversion, std::function<bool()> startConversionCondition,
    IRequireProductIndicatorView* requireProductIndicatorView, glm::vec3 productFlyOrigin) {
  _recipe = &recipe;
  _pendingModification = &pendingModification;
  _statsProvider = &statsProvider;
  _loadZone = &loadZone;
  _outcomeZone = &outcomeZone;
  _animationController = &animationController;
  _startConversionCondition = std::move(startConversionCondition);
  _requireProductIndicatorView = requireProductIndicatorView;
  _productFlyOrigin = productFlyOrigin;

  _zoneSubscriptions += loadZone.ItemLoaded().Subscribe([this] { OnItemLoadedIntoLoadZone(); });
  _zoneSubscriptions += outcomeZone.ProductCollected().Subscribe([this] { OnOutcomeProductCollectedByWorker(); });
  // Must come before the loop starts, because the first conversion overwrites the saved start time
  // that the catch-up reads.
  if (shouldCalculateOfflineConversion) CalculateOfflineConversion();
  TryStartConversionAsync().Forget();
}

void ProductsConverterStrategy::Dispose() {
  _zoneSubscriptions.Dispose();
  // From here on TryStartConversionAsync returns at once, so a disposed strategy cannot start
  // again.
  _lifeCycleCts.Cancel();
  _isConversionInProcess = false;
  _isConversionInProcess.Dispose();
}

Task<> ProductsConverterStrategy::TryStartConversionAsync() {
  const CancellationToken token = _lifeCycleCts.Token();
  // There is no recipe before Initialize. While a loop runs, a second call can be dropped, because
  // the loop checks the zones again after each conversion.
  if (!_recipe || token.IsCancelled() || _isConversionInProcess) co_return;
  if (!CanMakeConversion()) co_return;
  // Set before the first wait, so that a zone signal during a conversion cannot start a second
  // loop.
  _isConversionInProcess = true;
  // Also after an exception, or the converter could never be started again.
  const ScopeExit resetFlag([this] { _isConversionInProcess = false; });
  do {
    co_await Convert(token);
    token.ThrowIfCancelled();
  } while (CanMakeConversion());
  // Reached only when the loop runs out of work. Cancellation throws past this line, which keeps
  // the start time for the next Initialize.
  _pendingModification->ModificationTime.reset();
}

Task<> ProductsConverterStrategy::Convert(CancellationToken token) {
  // A conversion takes at least one frame; a recipe without inputs would otherwise never leave the loop.
  constexpr double ShortestWait = 1e-6;
  // No wait may come between this and the next line: a saved start time means that the inputs have
  // been withdrawn.
  WithdrawRecipeRequiredItems(*_recipe, *_loadZone);
  _pendingModification->ModificationTime = InternetTime::UtcNow();
  const TimeSpan productionTime = _statsProvider->ProductionTime();
  _animationController->PlayProductionAnimation(productionTime, token);
  co_await Seconds(std::max(productionTime.TotalSeconds(), ShortestWait), token);
  token.ThrowIfCancelled();
  const ProductRecipeItem& outcome = _recipe->OutcomeProduct();
  // Not awaited, since the products are added at once and only their flight takes time. The loop's
  // next check for room already counts them.
  _outcomeZone->AddProductAsync(outcome.ProductId, outcome.Count, _productFlyOrigin, token).Forget();
  _animationController->PlayCooldownEffect();
}

void ProductsConverterStrategy::CalculateOfflineConversion() {
  std::optional<DateTime>& start = _pendingModification->ModificationTime;
  if (!start) return;
  const ProductRecipeItem& outcome = _recipe->OutcomeProduct();
  const TimeSpan productionTime = _statsProvider->ProductionTime();
  TimeSpan remaining = InternetTime::TimeSince(*start);
  // The inputs of the interrupted conversion were withdrawn when it started.
  if (remaining >= productionTime) {
    _outcomeZone->AddProduct(outcome.ProductId, outcome.Count);
    remaining = remaining - productionTime;
  }
  // With a production time of 10 seconds and 35 seconds away, the interrupted conversion takes the
  // first 10, this loop makes up to two more, and the last 5 seconds are dropped. A production
  // time of zero would never use up `remaining`, hence the last condition.
  while (HasInputs() && HasRoomForOutcome() && remaining >= productionTime && productionTime > TimeSpan()) {
    remaining = remaining - productionTime;
    WithdrawRecipeRequiredItems(*_recipe, *_loadZone);
    _outcomeZone->AddProduct(outcome.ProductId, outcome.Count);
  }
  _pendingModification->ModificationTime.reset();
}

bool ProductsConverterStrategy::HasEnoughItemsForProduction(const IProductRecipe& recipe,
                                                            const IProductsConverterLoadZone& loadZone,
                                                            IRequireProductIndicatorView* indicator) {
  for (const ProductRecipeItem& item : recipe.RequiredProducts()) {
    if (loadZone.GetLoadedProductCount(item.ProductId) >= item.Count) continue;
    if (indicator) indicator->ShowRequireProductIndicator(item.ProductId);
    return false;
  }
  // All products are there. A missing currency still gives false below, but the indicator does not
  // show it.
  if (indicator) indicator->HideRequireProductIndicator();
  return std::ranges::all_of(recipe.RequiredCurrencies(), [&](const CurrencyRecipeItem& item) {
    return loadZone.GetLoadedCurrencyCount(item.CurrencyType) >= item.Count;
  });
}

bool ProductsConverterStrategy::HasRoomForOutcome() const {
  return _outcomeZone->CanAddProduct(_recipe->OutcomeProduct().ProductId, _recipe->OutcomeProduct().Count);
}

bool ProductsConverterStrategy::CanMakeConversion() {
  // HasInputs goes first because it also updates the indicator, which must happen even when the
  // outcome zone is full.
  return HasInputs() && HasRoomForOutcome() && (!_startConversionCondition || _startConversionCondition());
}

void ProductsConverterStrategy::WithdrawRecipeRequiredItems(const IProductRecipe& recipe,
                                                            IProductsConverterLoadZone& loadZone) {
  // The zone does not check amounts, so callers must have seen HasEnoughItemsForProduction return
  // true for this recipe first.
  for (const ProductRecipeItem& item : recipe.RequiredProducts()) loadZone.WithdrawProduct(item.ProductId, item.Count);
  for (const CurrencyRecipeItem& item : recipe.RequiredCurrencies())
    loadZone.WithdrawCurrency(item.CurrencyType, item.Count);
}

}  // namespace Tidewell
