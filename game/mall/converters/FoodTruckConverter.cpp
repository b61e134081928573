/*
 * Runs a food truck that makes its product at the moment of sale. Serving a visitor leads to
 * GiveProductAsync, which has the strategy withdraw one recipe from the load zone, signals the
 * sale and then hands the product over. The converter answers the signal by adding the price to
 * the money stack. The counter and the converter share one strategy, owned by the converter, so
 * its Initialize must set up the load zone and indicator before the strategy, and the strategy
 * before the counter.
 */
#include "game/mall/converters/FoodTruckConverter.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/interactive/converters/ProductsConverterStrategy.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/converters/ContainersLoadZone.h"
#include "game/mall/converters/RequireProductIndicatorView.h"
#include "game/mall/staff/CashierAnimationController.h"

#include <stdexcept>

namespace Tidewell {

// ---- FoodTruckConverterStrategy

void FoodTruckConverterStrategy::Initialize(const IProductRecipe& recipe, IProductsConverterLoadZone& loadZone,
                                            IRequireProductIndicatorView& indicator) {
  _recipe = &recipe;
  _loadZone = &loadZone;
  _indicator = &indicator;
  CanMakeConversion();  // for the indicator
}

bool FoodTruckConverterStrategy::CanMakeConversion() const {
  return ProductsConverterStrategy::HasEnoughItemsForProduction(*_recipe, *_loadZone, _indicator);
}

bool FoodTruckConverterStrategy::TryMakeConversion() {
  // CanGiveProductToVisitor reserves nothing, so the check is repeated here. With ingredients for
  // one recipe, two visitors may both be accepted; the first takes them and the second gets false.
  if (!CanMakeConversion()) {
    CoreLogger::LogError("FoodTruckConverterStrategy", "Cannot start conversion");
    return false;
  }
  ProductsConverterStrategy::WithdrawRecipeRequiredItems(*_recipe, *_loadZone);
  return true;
}

// ---- FoodTruckProductContainer

void FoodTruckProductContainer::DescribeFields(FieldList<FoodTruckProductContainer>& f) {
  f.Base<BaseProductContainer>();
  FIELD(_cashier).Required();
}

void FoodTruckProductContainer::SetupOutcomeContainer(std::string outcomeProductId,
                                                      FoodTruckConverterStrategy& converterStrategy) {
  _outcomeProductId = std::move(outcomeProductId);
  _converterStrategy = &converterStrategy;
}

bool FoodTruckProductContainer::CanGiveProductToVisitor() const {
  // Without a strategy, before SetupOutcomeContainer, the counter simply refuses visitors.
  return _converterStrategy && _converterStrategy->CanMakeConversion();
}

Task<> FoodTruckProductContainer::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  // Started without waiting and given the interaction's total time, so that the cashier moves
  // while the base class serves the visitor.
  _cashier->PlayFixedTimeInteraction(VisitorInteractionData()->GetTotalInteractionTimeSeconds());
  return BaseProductContainer::InteractWithVisitorInternal(std::move(visitor), std::move(token));
}

Task<> FoodTruckProductContainer::GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) {
  // A failed conversion ends the handover with no product and no signal, so nothing is earned.
  if (!_converterStrategy->TryMakeConversion()) co_return;
  // Sent once the ingredients are gone and before the wait, so the sale counts even if the
  // handover is then cancelled.
  _productCollectedByVisitor.Send();
  co_await destinationHolder->AddProductAsync(_outcomeProductId, Owner().Position(), std::move(token));
}

void FoodTruckProductContainer::GiveProduct() { throw std::logic_error("A food truck's counter stores no products"); }

glm::vec3 FoodTruckProductContainer::GetLastProductPosition() const {
  throw std::logic_error("A food truck's counter stores no products");
}

Task<bool> FoodTruckProductContainer::FillWithProductAsync(Ref<BaseProductsHolder>) {
  // Without co_await or co_return this is a plain function, so the exception leaves at the call
  // itself, not when the task is awaited.
  throw std::logic_error("This container not interact with worker");
}

// ---- FoodTruckConverter

void FoodTruckConverter::DescribeFields(FieldList<FoodTruckConverter>& f) {
  f.Base<AnimatedCollidersObject>();
  FIELD(_outcomeZone).Required();
  FIELD(_loadZone).Required();
  FIELD(_moneyStack).Required();
  FIELD(_requireProductIndicatorView).Required();
  FIELD(_recipe).Required();
}

void FoodTruckConverter::Initialize(IShopObjectParent& parent, const std::string& progressId) {
  _productsConfig = &parent.ProductsConfig();
  _productsCostModifier = _productsConfig->GetProductCostCoefficientByShopZone(parent.ShopZoneId());
  // Must come before the strategy's Initialize, which already checks the ingredients and updates
  // the indicator.
  _requireProductIndicatorView->Initialize(*_productsConfig);
  _loadZone->Initialize(parent, progressId);
  // The suffixes keep the ids apart: for "truck" the load zone uses "truck", the stack
  // "truck_currency_stack" and the counter "truck_outcome".
  _moneyStack->Initialize(progressId + "_currency_stack", "collect revenue", 0);
  _converterStrategy.Initialize(_recipe, *_loadZone, *_requireProductIndicatorView);
  _outcomeZone->SetupOutcomeContainer(OutcomeProductId(), _converterStrategy);
  _outcomeZone->Initialize(parent, progressId + "_outcome");
  _subscriptions += _outcomeZone->ProductCollectedByVisitor().Subscribe([this] { OnProductCollectedByVisitor(); });
  // Otherwise the indicator would ask for an ingredient that is there until the next visitor comes.
  _subscriptions += _loadZone->ItemLoaded().Subscribe([this] { _converterStrategy.CanMakeConversion(); });
}

void FoodTruckConverter::AnimateOnBought(bool isImmediately, CancellationToken token) {
  AnimatedCollidersObject::AnimateOnBought(isImmediately, std::move(token));
}

void FoodTruckConverter::Dispose() {
  // Cleared first, so that no handler runs while the parts it uses are being disposed.
  _subscriptions.Clear();
  // The links are tested because the linked objects may already be destroyed.
  if (_outcomeZone) _outcomeZone->Dispose();
  if (_loadZone) _loadZone->Dispose();
  if (_moneyStack) _moneyStack->Dispose();
}

void FoodTruckConverter::SetShopIncomeModificator(Decimal incomeModificator) {
  _moneyStack->SetExternalIncomeModificator(incomeModificator);
}

std::vector<BaseProductContainer*> FoodTruckConverter::LoadContainers() const { return _loadZone->LoadContainers(); }

void FoodTruckConverter::OnProductCollectedByVisitor() {
  // A cost of 10 and a zone coefficient of 1.25 give 12.5, which is rounded to 13. A product
  // missing from the config earns nothing.
  if (const ProductInfo* product = _productsConfig->TryGetProductInfoById(OutcomeProductId()))
    _moneyStack->AddRawIncome(Round::HalfAwayFromZero(Decimal(product->Cost) * _productsCostModifier));
}

}  // namespace Tidewell
