/*
 * Offers to pay off the rest of a purchase area with crystals or advertisements, through a bubble
 * that follows the area on screen. The manager stores one offer as cost, area id and success
 * callback, then loads and configures the panel, whose buttons call back into the manager. An
 * empty callback marks the end of an offer, and the load and both payments check for it. Both
 * payments share one busy flag, end the offer when they succeed and only then run the callback.
 * Begin has to run first, because no bubble appears until its condition has been met.
 */
#include "game/mall/purchase/PurchaseAreaExtrasFill.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/PurchaseAreaConfig.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

// ---- the bubble

void PurchaseAreaFillWithExtrasPopup::DescribeFields(FieldList<PurchaseAreaFillWithExtrasPopup>& f) {
  f.Base<Panel>();
  FIELD(_popup).Required().Tip("follows the area");
  FIELD(_buyForCrystaslsButton).Required();
  FIELD(_buyForAdsButton).Required();
  FIELD(_crystalsPriceLabel).Required();
  FIELD(_adsPriceLabel).Required();
  FIELD(_enoughCrystalsColor);
  FIELD(_notEnoughCrystalsColor);
}

void PurchaseAreaFillWithExtrasPopup::Configure(int crystalsCost, int adsCost, int adsProgress, bool isEnoughCrystals,
                                                bool isAdsAvailable, glm::vec3 popupWorldPos,
                                                Action crystalsButtonClickCallback, Action adsButtonClickCallback) {
  // Every call adds handlers to the ones already there, which is why a panel may be configured
  // only once.
  Disposers() += _buyForCrystaslsButton->Clicked().Subscribe(std::move(crystalsButtonClickCallback));
  Disposers() += _buyForAdsButton->Clicked().Subscribe(std::move(adsButtonClickCallback));
  _popupWorldPos = popupWorldPos;
  // With a cost of 0 the whole crystal button disappears, and the price text set next is not seen.
  _buyForCrystaslsButton->Owner().SetActive(crystalsCost > 0);
  _crystalsPriceLabel->SetText(std::to_string(crystalsCost));
  UpdateEnoughCrystals(isEnoughCrystals);
  UpdateAdsProgress(adsProgress, adsCost);
  UpdateAdsAvailability(isAdsAvailable);
  // Places the bubble at once, so it does not wait for the next LateUpdate to reach its area.
  LateUpdate();
}

void PurchaseAreaFillWithExtrasPopup::UpdateEnoughCrystals(bool isEnoughCrystals) {
  _crystalsPriceLabel->SetColor(isEnoughCrystals ? _enoughCrystalsColor : _notEnoughCrystalsColor);
}

void PurchaseAreaFillWithExtrasPopup::UpdateAdsProgress(int currentProgress, int adsCost) {
  // One advertisement watched out of three reads "1/3".
  _adsPriceLabel->SetText("{0}/{1}", currentProgress, adsCost);
}

void PurchaseAreaFillWithExtrasPopup::UpdateAdsAvailability(bool isAvailable) {
  _buyForAdsButton->SetInteractable(isAvailable);
}

void PurchaseAreaFillWithExtrasPopup::LateUpdate() {
  // The clamp works on each component, with corner 0 as the lower and corner 2 as the upper limit.
  // If x runs from 0 to 100, a target at x = 130 ends at 100, while a y within the limits stays as
  // it is. An area outside the view thus keeps its bubble at the edge.
  const auto corners = Owner().Get<RectTransform>()->WorldCorners();
  _popup->SetPosition(glm::clamp(_worldToUIConverter->WorldToUIPosition(_popupWorldPos), corners[0], corners[2]));
}

// ---- the offer

void PurchaseAreaExtrasFillManager::Construct(PanelLoader<PurchaseAreaFillWithExtrasPopup>& popupLoader,
                                              GameConditionsController& conditionsController,
                                              CurrencyStorage& currencyStorage, PurchaseAreaConfig& config,
                                              AudioService& audioService, AdsService& adsService) {
  _popupLoader = &popupLoader;
  _conditionsController = &conditionsController;
  _currencyStorage = &currencyStorage;
  _config = &config;
  _audioService = &audioService;
  _adsService = &adsService;
}

void PurchaseAreaExtrasFillManager::Begin() {
  // The flag stays set even if the condition turns false later; only Dispose clears it. Without a
  // configured condition nothing sets it, and no bubble is offered.
  if (const auto* condition = _config->FillWithExtrasCondition.get())
    _conditionSubscription =
        WhenTrue(_conditionsController->ObserveCondition(*condition), [this] { _isConditionCompleted = true; });
}

void PurchaseAreaExtrasFillManager::Dispose() {
  _isConditionCompleted = false;
  _conditionSubscription.Dispose();
  _popupDisposables.Clear();
  _lifecycleCts.Cancel();
}

void PurchaseAreaExtrasFillManager::TryShowFillWithExtrasBubble(glm::vec3 areaPosition, std::string purchaseAreaId,
                                                                float remainingFill, std::function<void()> onSucceed) {
  const bool isBubbleThere = _popupLoader->State().Get() != PanelLoaderState::Unloaded;
  // An offer counts as running only while the panel is not unloaded and the callback is set.
  // TryHideFillWithExtrasBubble empties the callback at once, so a request made while the old
  // bubble is still hiding gets through.
  if (!_isConditionCompleted || (isBubbleThere && _onExtrasFillSucceed)) return;
  // Worked out once for each offer, so the label, the colour and the payment use the same cost.
  // Cost, id and callback must be stored before ShowBubble starts, because it reads them from the
  // members.
  _crystalsCost = _config->GetFillWithCrystalsCost(remainingFill);
  _purchaseAreaId = std::move(purchaseAreaId);
  _onExtrasFillSucceed = std::move(onSucceed);
  ShowBubble(areaPosition + _config->FillWithExtrasPopupOffset, _offer.Renew()).Forget();
}

// Ends an offer at whatever stage it is: the cancelled token stops the wait for the old bubble,
// the empty callback makes a load in progress discard its panel, and a panel already there is
// hidden.
void PurchaseAreaExtrasFillManager::TryHideFillWithExtrasBubble() {
  _offer.Cancel();
  _onExtrasFillSucceed = nullptr;
  _popupDisposables.Clear();
  if (Panel* popup = _popupLoader->GetPanel()) popup->Hide();
}

bool PurchaseAreaExtrasFillManager::HasEnoughCrystals() const {
  return _currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Crystals, _crystalsCost);
}

Task<> PurchaseAreaExtrasFillManager::ShowBubble(glm::vec3 position, CancellationToken token) {
  // The bubble of his stop before may still be hiding.
  while (_popupLoader->State().Get() != PanelLoaderState::Unloaded) co_await NextFrame(token);
  const auto popup = co_await _popupLoader->LoadPanel();
  if (!_onExtrasFillSucceed) co_return popup->Owner().Destroy();  // the player has left during the load
  popup->Configure(
      _crystalsCost, _config->FillWithAdsCost, _currencyStorage->GetRewardProgressValue(_purchaseAreaId),
      HasEnoughCrystals(), _adsService->IsRewardReady(), position, [this] { OnCrystalsButtonClicked().Forget(); },
      [this] { OnAdsButtonClicked().Forget(); });
  popup->Owner().SetSiblingIndex(0);  // it belongs to the world, so every other panel lies above it
  popup->Show();

  // The subscriptions belong to the manager and can outlast the panel, so they hold it weakly and
  // test it before each use.
  const Weak<PurchaseAreaFillWithExtrasPopup> shown(popup);
  _popupDisposables.Clear();
  _popupDisposables +=
      _currencyStorage->RxCurrencyValueChanged().Subscribe([=, this](const ResourceChangeInfo& change) {
        // Other currencies cannot change the answer. With a cost of 50, a rise from 40 to 60
        // crystals switches the label to the colour for enough.
        if (shown && change.Type() == ConsumableCurrencyTypes::Crystals)
          shown->UpdateEnoughCrystals(HasEnoughCrystals());
      });
  _popupDisposables += _adsService->IsRewardReady().SubscribeToChanges([shown](bool isReady) {
    if (shown) shown->UpdateAdsAvailability(isReady);
  });
}

Task<> PurchaseAreaExtrasFillManager::OnCrystalsButtonClicked() {
  // Copied because TryHideFillWithExtrasBubble empties the member before the callback is run.
  const auto onSucceed = _onExtrasFillSucceed;
  // The flag is set only if the offer still runs, and a click on either button during a payment is
  // dropped.
  if (!onSucceed || std::exchange(_isPaying, true)) co_return;
  // Created after the guard, so that a dropped click does not clear the flag of the payment in
  // progress.
  const ScopeExit ended([this] { _isPaying = false; });
  _audioService->PlaySound(UiSounds::PurpleDiamondsBuyingClick);
  // If the crystals cannot be removed, the offer and its bubble stay, and the player can try
  // again.
  if (!co_await _currencyStorage->RemoveCurrencyAsync(ConsumableCurrencyTypes::Crystals, _crystalsCost,
                                                      {"Fill purchase area using crystals", _purchaseAreaId}))
    co_return;
  // Hiding comes first: in the other order it would also take down a new offer started from within
  // the callback.
  TryHideFillWithExtrasBubble();
  onSucceed();
}

Task<> PurchaseAreaExtrasFillManager::OnAdsButtonClicked() {
  const auto onSucceed = _onExtrasFillSucceed;
  if (!onSucceed || std::exchange(_isPaying, true)) co_return;
  const ScopeExit ended([this] { _isPaying = false; });
  // Read once, so the payment and the label updated after it use the same number.
  const int cost = _config->FillWithAdsCost;
  const auto result = co_await New<UpgradePayment>(*_currencyStorage, *_adsService)
                          ->PayWithAdvertisement(AdsOrigins::BUY_PURCHASE_ZONE_WITH_ADS, _purchaseAreaId,
                                                 _purchaseAreaId, cost, _lifecycleCts);
  if (result == UpgradePayment::Result::Paid) {
    TryHideFillWithExtrasBubble();
    onSucceed();
  } else if (auto* popup = _popupLoader->GetPanel()) {
    // An unfinished payment keeps the offer open and only refreshes the count.
    popup->UpdateAdsProgress(_currencyStorage->GetRewardProgressValue(_purchaseAreaId), cost);
  }
}

}  // namespace Tidewell
