/*
 * Runs two kinds of purchase area on top of OldBasePurchaseArea: one sells the whole warehouse,
 * the other an element inside it. Each first looks up its remaining price in the saved progress
 * and, if that is paid, goes straight to the bought state. Otherwise it shows its locked look,
 * waits for its condition and then opens the purchase. A fresh purchase enters through
 * OnAreaBoughtInternal and ends in the same method as a loaded one, so both leave the area in the
 * same state.
 */
#include "game/mall/stock/StockPurchaseAreas.h"

#include "engine/ui/widgets/Label.h"
#include "engine/world/TemplatePreload.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {
namespace {

// The map holds what is still to be paid: 0 means bought, 5 means partly or not yet paid. A
// missing entry means that no progress was saved, so it does not count as bought.
bool IsSavedAsPaid(const OrderedMap<std::string, int>& remainingPrices, const std::string& progressId) {
  const int* remaining = remainingPrices.Find(progressId);
  return remaining && *remaining < 1;
}

}  // namespace

// ---- StockPurchaseArea

void StockPurchaseArea::Construct(GameConditionsController& conditionsController,
                                  OldMallConfigsProviderService& mallConfigsProvider, Stock::Factory& stockFactory,
                                  CommonProfile& commonProfile, AnalyticsService& analyticsService) {
  _conditionsController = &conditionsController;
  _stockConfig = &mallConfigsProvider.StockConfig();
  _stockFactory = &stockFactory;
  _commonProfile = &commonProfile;
  _analyticsService = &analyticsService;
}

void StockPurchaseArea::Initialize(SceneObject& spawnRoot, ShopTypes stockShopId) {
  _spawnRoot = &spawnRoot;
  _stockShopType = stockShopId;
  InnerInitialize();
  if (IsSavedAsPaid(ProgressCollection(), ProgressId())) return PlaceStock();
  LoadTemplateAhead(_stockPrefab.Address());  // reading it at the purchase would stall a frame
  _noActiveStatedPurchaseArea->SetActive(true);
  _activeStatedPurchaseArea->SetActive(false);
  // The callback holds this object, so the subscription is kept in the set that Dispose ends.
  _lifeCycleCompositeDisposable +=
      WhenTrue(_conditionsController->ObserveCondition(_stockConfig->ConditionData), [this] { ActivatePurchasing(); });
}

// The area's own subscription ends first, so the condition cannot open the purchase once the base
// class is disposed.
void StockPurchaseArea::Dispose() {
  _lifeCycleCompositeDisposable.Dispose();
  OldBasePurchaseArea::Dispose();
}

void StockPurchaseArea::ActivatePurchasing() {
  _noActiveStatedPurchaseArea->SetActive(false);
  _activeStatedPurchaseArea->SetActive(true);
  InternalActivatePurchasing();
  SetInitialPrice(_stockConfig->Price);
  // Comes last, so that the area has its price before it reacts to the player.
  SubscribeToTriggerEvents();
}

OrderedMap<std::string, int>& StockPurchaseArea::ProgressCollection() const { return Profile().StockPurchaseProgress; }

MoneyOperationMetaInfoModel StockPurchaseArea::GetMoneyOperationInfo() const {
  return {"Buy stock zone", ProgressId(), InitialPos()};
}

// Loading a bought warehouse goes directly to PlaceStock, so the event and the effect are not
// repeated at each start. Work needed in both cases belongs in PlaceStock.
void StockPurchaseArea::OnAreaBoughtInternal() {
  const std::string name = EnumName(_stockShopType);
  _analyticsService->LogEvent(ItemPurchasedEvent("Shop", name, name, InitialPos(), _commonProfile->LevelNumber()));
  VfxController().ShowCreateShopVfx(_stockSpawnData->Position(), _stockSpawnData->Rotation());
  PlaceStock();
}

void StockPurchaseArea::PlaceStock() {
  // Also when loading: a save may hold the paid price without this entry, if the player left on the last unit.
  const ShopProgressModel entry{BUY_STOCK_ZONE_ID, _stockShopType};
  // The check keeps the list free of duplicates, since this runs again on each load of a bought
  // warehouse.
  if (!Profile().CurrentBuiltShops.Contains(entry)) Profile().CurrentBuiltShops.Add(entry);
  Owner().SetActive(false);
  UnSubscribeFromTriggerEvents();
  _stockInstance =
      &_stockFactory->Create(_stockPrefab, _stockSpawnData->Position(), _stockSpawnData->Rotation(), *_spawnRoot);
  // The area places a single warehouse, so the template is not needed after this. Create uses it
  // and must come first.
  _stockPrefab.Get()->Unload();
  _isPurchased = true;
}

// ---- StockElementPurchaseArea

void StockElementPurchaseArea::DescribeFields(FieldList<StockElementPurchaseArea>& f) {
  f.Base<OldBasePurchaseArea>();
  FIELD(_conditionDescription).Required();
  FIELD(_activeConditionState).Required().Tip("shown until the condition is completed");
  FIELD(_activePurchaseState).Required().Tip("shown while the purchase is open");
  FIELD(_completedPurchaseState).Required().Tip("shown once bought");
}

void StockElementPurchaseArea::Initialize(const IConditionData& conditionData, const std::string& uniqueId) {
  // Reads the flag and sets it in one step, so a repeated call cannot subscribe to the condition
  // twice. Dispose resets it.
  if (std::exchange(_isInitialized, true)) return;
  Owner().SetActive(true);
  // Must be set before ProgressId() is used below, because the key is built from it: the id "7"
  // gives "StockItemPurchaseArea_7".
  _uniqId = uniqueId;
  InnerInitialize();
  if (IsSavedAsPaid(ProgressCollection(), ProgressId())) return UpdatePurchaseState(true);
  ShowOnly(*_activeConditionState);
  const Ref<IReadOnlyCondition> condition = _conditionsController->GetCondition(conditionData);
  _conditionDescription->SetText(condition->Description());
  _lifeCycleCompositeDisposable += WhenTrue(condition->IsCompleted(), [this] { ActivatePurchasing(); });
}

void StockElementPurchaseArea::ActivatePurchasing() {
  // The purchase can be opened from outside before the condition is completed. If the table is
  // bought by then, the condition's later callback must not put it up for sale again.
  if (_rxIsPurchased) return;
  UpdatePurchaseState(false);
  InternalActivatePurchasing();
}

// The set is cleared and the flag reset, so that Initialize can run on this object again.
void StockElementPurchaseArea::Dispose() {
  _isInitialized = false;
  _lifeCycleCompositeDisposable.Clear();
}

OrderedMap<std::string, int>& StockElementPurchaseArea::ProgressCollection() const {
  return Profile().StockShopTablePurchaseProgress;
}

MoneyOperationMetaInfoModel StockElementPurchaseArea::GetMoneyOperationInfo() const {
  return {"Buy stock shop table zone", ProgressId(), InitialPos()};
}

void StockElementPurchaseArea::OnAreaBoughtInternal() { UpdatePurchaseState(true); }

void StockElementPurchaseArea::UpdatePurchaseState(bool isPurchased) {
  ShowOnly(isPurchased ? *_completedPurchaseState : *_activePurchaseState);
  if (isPurchased)
    UnSubscribeFromTriggerEvents();
  else
    SubscribeToTriggerEvents();
  // Changes last, so that listeners find the visible state and the trigger subscription already up
  // to date.
  _rxIsPurchased = isPurchased;
}

// Compares addresses, so `state` must be one of the three linked objects; with another one, all
// three would be hidden.
void StockElementPurchaseArea::ShowOnly(const SceneObject& state) {
  for (SceneObject* object : {&*_activeConditionState, &*_activePurchaseState, &*_completedPurchaseState})
    object->SetActive(object == &state);
}

}  // namespace Tidewell
