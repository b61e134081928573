/*
 * Carries out tutorial steps that change a converter's production time or wait for something to
 * happen in the mall. A step ends when the task from its DoAndWaitProtectedAsync ends. Some waits
 * watch a state, which may hold already, while others need an event that comes after the step has
 * begun. That difference decides how a step behaves when the player has acted early.
 */
#include "game/mall/tutorial/MallSteps.h"

#include "game/interactive/objects/ShopObjectProfileData.h"
#include "game/mall/converters/ConverterProductSource.h"
#include "game/mall/converters/FuelConverter.h"
#include "game/mall/objects/DirtableObject.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/purchase/OldShopPurchaseZone.h"
#include "game/mall/stock/StockPurchaseAreas.h"
#include "game/tutorials/steps/ObjectSteps.h"

namespace Tidewell {

void OverrideConverterObjectProductionTime::DescribeFields(FieldList<OverrideConverterObjectProductionTime>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_targetConverter).Required();
  // In seconds, from none to one hour.
  FIELD(_newProductionTimeSeconds).Range(0, 3600);
}

// Not a coroutine: the override is in force before the call returns, and the empty task leaves
// nothing to wait for.
Task<> OverrideConverterObjectProductionTime::DoAndWaitProtectedAsync(CancellationToken) {
  _targetConverter->OverrideProductionTime(TimeSpan::FromSeconds(_newProductionTimeSeconds));
  return {};
}

void ResetConverterObjectProductionTimeOverride::DescribeFields(
    FieldList<ResetConverterObjectProductionTimeOverride>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_targetConverter).Required();
}

// Must link the same converter as the step that set the override, since nothing else connects the
// two.
Task<> ResetConverterObjectProductionTimeOverride::DoAndWaitProtectedAsync(CancellationToken) {
  _targetConverter->ResetProductionTimeOverride();
  return {};
}

void WaitConverterCompletelyLoadTutorialStep::DescribeFields(FieldList<WaitConverterCompletelyLoadTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_loadZone).Required();
}

Task<> WaitConverterCompletelyLoadTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // An event, not a state: money that was loaded before the step began does not complete it.
  co_await _loadZone->ItemLoaded().AsStream().WaitFirst(token);
}

void WaitChangeCapacityConverterProductSource::DescribeFields(FieldList<WaitChangeCapacityConverterProductSource>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_converterProduct).Required();
  FIELD(_typeCheck);
  FIELD(_countProductToCheck).NonNegative();
}

Task<> WaitChangeCapacityConverterProductSource::DoAndWaitProtectedAsync(CancellationToken token) {
  // The converter may be unbuilt, and so have no fill, if its purchase was lost with a damaged save.
  co_await WaitUntil([this] { return _converterProduct->CurrentState().Get() != ShopObjectState::None; }, token);
  // The count is tested by the configured check. With the defaults, GreaterThan and 0, an empty
  // zone keeps the step waiting and one product completes it.
  co_await _converterProduct->FillState().CurrentFill.WaitFor([this](int count) { return CheckCountProduct(count); },
                                                              token);
}

void WaitCashBoxInteractedWithVisitor::DescribeFields(FieldList<WaitCashBoxInteractedWithVisitor>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_cashBox).Required();
  // The lower bound of 1 keeps the number of skipped events below from going negative.
  FIELD(_countInteractsForCompleted).Range(1, 1000);
}

Task<> WaitCashBoxInteractedWithVisitor::DoAndWaitProtectedAsync(CancellationToken token) {
  // Passes over all but the last of the required events: for 3 visitors, two are skipped and the
  // third completes the step.
  co_await _cashBox->RxInteractedWithVisitor().AsStream().Skip(_countInteractsForCompleted - 1).WaitFirst(token);
}

void WaitChangedDirtableObject::DescribeFields(FieldList<WaitChangedDirtableObject>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_dirtableObjects).Required();
  FIELD(_targetDirtableValue);
}

Task<> WaitChangedDirtableObject::DoAndWaitProtectedAsync(CancellationToken token) {
  // The list must not be empty, because `at(0)` throws then. The other objects are merged into the
  // first one's stream, so one object with the wanted value is enough: with three objects and a
  // target of false, the first to report clean completes the step.
  Stream<bool> flags = _dirtableObjects.at(0)->RxIsDirty();
  for (std::size_t i = 1; i < _dirtableObjects.size(); ++i) flags = flags.Merge(_dirtableObjects[i]->RxIsDirty());
  co_await flags.WaitFirst([this](bool isDirty) { return isDirty == _targetDirtableValue; }, token);
}

// Asks the loader for the panel at each test, because the popup may not be loaded yet when the
// step begins.
Task<> WaitOpenedStaffPanel::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await WaitUntil([this] { return IsFullyShown(_staffPanelLoader->GetPanel()); }, token);
}

// Waits for the unloading, so a popup that is hidden but still loaded does not complete the step.
// One that was never opened completes it at once, so put this after the step that waits for the
// opening.
Task<> WaitClosedStaffPanel::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await _staffPanelLoader->State().WaitFor(PanelLoaderState::Unloaded, token);
}

void WaitPurchaseStockElement::DescribeFields(FieldList<WaitPurchaseStockElement>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_purchaseArea).Required();
}

// Watches a state, so an element bought before the step began completes it at once.
Task<> WaitPurchaseStockElement::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await _purchaseArea->RxIsPurchased().WaitFor(true, token);
}

void OldWaitPurchasedPurchaseAreaTutorialStep::DescribeFields(FieldList<OldWaitPurchasedPurchaseAreaTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_purchaseArea).Required();
}

Task<> OldWaitPurchasedPurchaseAreaTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await _purchaseArea->IsPurchased().WaitFor(true, token);
}

void WaitPurchasedPurchaseStockTutorialStep::DescribeFields(FieldList<WaitPurchasedPurchaseStockTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_stockPurchaseZone).Required();
}

Task<> WaitPurchasedPurchaseStockTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await _stockPurchaseZone->IsPurchased().WaitFor(true, token);
}

void WaitPurchasedPurchaseShopTutorialStep::DescribeFields(FieldList<WaitPurchasedPurchaseShopTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_shopPurchaseZone).Required();
}

// Watches an event, unlike the other purchase waits here, so a purchase made before the step began
// is missed.
Task<> WaitPurchasedPurchaseShopTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await _shopPurchaseZone->RxShopBought().AsStream().WaitFirst(token);
}

void WaitBuiltShopTutorialStep::DescribeFields(FieldList<WaitBuiltShopTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_shopPurchaseZone).Required();
}

// Takes an inactive purchase zone as the sign that the shop stands; the shop itself is not looked
// at.
Task<> WaitBuiltShopTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await WaitUntil([this] { return !_shopPurchaseZone->IsActive(); }, token);
}

}  // namespace Tidewell
