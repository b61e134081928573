/*
 * Runs a kiosk that serves passing visitors one at a time, and the purchase area that brings the
 * kiosk into play. The area restores a bought stand from the save, or waits for its condition,
 * shows itself and takes payment. Both ways end in UpdatePurchaseState(true), which starts the
 * stand's endless serving loop. The loop picks a visitor from the detection zone, walks him
 * through the interaction, credits the product's cost to the money pile and sends him on to his
 * shop. Construct has to come before Initialize on both classes, since Initialize already uses the
 * services.
 */
#include "game/mall/level/Stand.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/npc/IVisitorStandAccessoriesController.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/util/CustomRectZone.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/purchase/GrowInAnimation.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/StandsConfig.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/shops/ShopBuilding.h"

namespace Tidewell {

void Stand::DescribeFields(FieldList<Stand>& f) {
  FIELD(_visitorInteractionData);
  FIELD(_productId).Required();
  FIELD(_visitorInteractionPoint).Required();
  FIELD(_moneyStack).Required();
  FIELD(_detectZone).Required().Tip("where passing visitors are noticed");
}

void Stand::Construct(VisitorCharacterPositionManager& positionManager, IncomeModifier& incomeModifier,
                      OldMallConfigsProviderService& mallConfigsProvider) {
  _positionManager = &positionManager;
  _incomeModifier = &incomeModifier;
  _productsConfig = &mallConfigsProvider.ProductsConfig();
}

void Stand::Initialize(std::string standType, const std::string& uniqueId) {
  _standType = std::move(standType);
  _detectZone->Initialize();
  // The subscription covers later changes of the Money modifier; the direct call below gives the
  // pile the present value before the first sale.
  _incomeModifier->SubscribeToChanges(
      ConsumableCurrencyTypes::Money, [this] { UpdateIncomeModifier(); }, _rxDisposables);
  UpdateIncomeModifier();
  _moneyStack->Initialize(uniqueId, "Buy baloons");
  StartTask(ServeVisitors(_interactionToken.Token()));
}

// Cancelling the token ends the serving loop and an interaction in progress, so no sale is
// credited to the pile afterwards.
void Stand::Dispose() {
  _interactionToken.Cancel();
  _rxDisposables.Dispose();
  if (_moneyStack) _moneyStack->Dispose();
}

void Stand::UpdateIncomeModifier() {
  _moneyStack->SetExternalIncomeModificator(_incomeModifier->Get(ConsumableCurrencyTypes::Money));
}

// Waiting a frame on each pass keeps the loop from spinning while nobody is in the zone. The
// interaction is awaited, so the next visitor is looked for only once the present one is done. The
// loop has no exit of its own and ends through cancellation.
Task<> Stand::ServeVisitors(CancellationToken token) {
  for (;;) {
    co_await NextFrame(token);
    if (VisitorCharacter* visitor = FindProperVisitor()) co_await InteractWithCharacter(visitor, token);
  }
}

// Null if nobody fits. Requiring ComingToShop leaves out visitors already walking to a stand or
// being served, as InteractWithCharacter changes their state first.
VisitorCharacter* Stand::FindProperVisitor() const {
  return _positionManager->TryGetFirstCharacterInZone(*_detectZone, [this](const VisitorCharacter& visitor) {
    return visitor.IsCanInteractWithStand(_standType) && visitor.CurrentState == VisitorState::ComingToShop &&
           visitor.IsCanContinueMoveToShop();
  });
}

Task<> Stand::InteractWithCharacter(Ref<VisitorCharacter> visitor, CancellationToken token) {
  // Set before the first wait, so that another stand whose zone also holds this visitor cannot
  // pick him meanwhile.
  visitor->CurrentState = VisitorState::MovingToStand;
  co_await visitor->MoveToStand(_visitorInteractionPoint.Get(), token);
  // Checked after each wait, so that a cancelled stand neither moves the visitor to the next state
  // nor pays out.
  token.ThrowIfCancelled();
  visitor->CurrentState = VisitorState::InteractingWithStand;
  co_await visitor->InteractionsAnimationController().PlayFixedTimeInteraction(_visitorInteractionData, token);
  token.ThrowIfCancelled();

  // A product id that the configuration lacks brings no money and no accessory, yet the visitor is
  // still marked and released below.
  if (const ProductInfo* product = _productsConfig->TryGetProductInfoById(_productId)) {
    // The plain cost goes in here; the income modifier reaches the pile separately, through
    // UpdateIncomeModifier.
    _moneyStack->AddRawIncome(product->Cost);
    visitor->StandAccessoriesController().TryAddAccessoryFromStand(product->GetProductPrefab());
  }
  // Returning to ComingToShop makes the visitor eligible for stands again, so the mark for this
  // type must be set by then, or this stand could serve him twice.
  visitor->MarkInteracted(_standType);
  visitor->CurrentState = VisitorState::ComingToShop;
  visitor->ContinueMoveToShop();
}

void StandPurchaseArea::Construct(OldMallConfigsProviderService& mallConfigsProvider,
                                  GameConditionsController& conditionsController, AnalyticsService& analyticsService,
                                  CommonProfile& commonProfile) {
  _standsConfig = &mallConfigsProvider.StandsConfig();
  _conditionsController = &conditionsController;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
}

void StandPurchaseArea::Initialize() {
  if (std::exchange(_initialized, true)) return;
  InnerInitialize();
  TryLoadFromSaves();
}

// Acts only after Initialize, and once per Initialize. Dropping the condition's subscription keeps
// ActivatePurchasing from running on a disposed area.
void StandPurchaseArea::Dispose() {
  if (!std::exchange(_initialized, false)) return;
  _conditionDisposable.Dispose();
  if (_stand) _stand->Dispose();
}

// The saved number is what remains to be paid: 0 means bought, 30 means partly or not yet paid,
// and no entry means never paid for. An unbought stand is hidden, even with a saved remainder,
// until its condition holds.
void StandPurchaseArea::TryLoadFromSaves() {
  const int* remaining = ProgressCollection().Find(ProgressId());
  const bool isBought = remaining && *remaining < 1;
  Owner().SetActive(isBought);
  if (isBought) return UpdatePurchaseState(true);
  const BaseStaticConditionData* condition = _standsConfig->GetConditionByStandId(_standId);
  if (!condition) return;
  _conditionDisposable =
      WhenTrue(_conditionsController->ObserveCondition(*condition), [this] { ActivatePurchasing(); });
}

// The price is set before UpdatePurchaseState subscribes to the trigger, so that the player cannot
// start paying without one.
void StandPurchaseArea::ActivatePurchasing() {
  InternalActivatePurchasing();
  Owner().SetActive(true);
  SetInitialPrice(_standsConfig->GetPriceByStandId(_standId));
  UpdatePurchaseState(false);
}

// Reached with true both after a purchase and on restoring, and with false when the sale opens.
// The property is assigned last, so its observers find the stand started and the right state
// object shown.
void StandPurchaseArea::UpdatePurchaseState(bool isPurchased) {
  if (isPurchased) {
    UnSubscribeFromTriggerEvents();
    _stand->Initialize(_standId, ProgressId());
  } else {
    SubscribeToTriggerEvents();
  }
  _noActiveState->SetActive(!isPurchased);
  _activeState->SetActive(isPurchased);
  _isPurchased = isPurchased;
}

OrderedMap<std::string, int>& StandPurchaseArea::ProgressCollection() const { return Profile().CurrentStandsProgress; }

// Runs for a fresh purchase only; a restored stand skips the event and the animation. The
// animation follows UpdatePurchaseState because that call activates the object it plays on.
void StandPurchaseArea::OnAreaBoughtInternal() {
  _analyticsService->LogEvent(
      ItemPurchasedEvent("Shop", "Mall", ProgressId(), InitialPos(), _commonProfile->LevelNumber()));
  UpdatePurchaseState(true);
  GrowInAnimation::Play(*_activeState);
}

MoneyOperationMetaInfoModel StandPurchaseArea::GetMoneyOperationInfo() const {
  return {"Buy stand zone", ProgressId(), InitialPos()};
}

}  // namespace Tidewell
