/*
 * Runs the piggy bank offer from its activation until it is bought or expires. Begin either
 * resumes a bank whose activation date is in the profile or waits for the condition to activate a
 * new one. While the bank is open, completed activities and bought areas add crystals up to the
 * payout of the product, and a countdown closes it. _logicDisposables holds those subscriptions
 * and also marks the bank as open, so creating or resetting it switches the HUD button, the
 * filling, the popup and the purchase on or off.
 */
#include "game/store/offers/piggy/InappPiggyBankManager.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/mall/activities/UniqueActivitiesManager.h"
#include "game/mall/hud/OfferHudButtons.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/common/Rewards.h"
#include "game/store/offers/OfferPanels.h"
#include "game/store/offers/piggy/InappPiggyBankConfig.h"
#include "game/store/offers/piggy/InappPiggyBankPopups.h"
#include "game/store/offers/piggy/InappPiggyBankPurchaseHandler.h"
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Tidewell {

void InappPiggyBankManager::Construct(
    InappPiggyBankConfig& config, InappPiggyBankPurchaseHandler& purchaseHandler, InAppConfig& inAppConfig,
    InappShopProfile& profile, ProductBuyer& buyer, GameConditionsController& conditionsController,
    UniqueActivitiesManager& activitiesManager, InGameTimer& inGameTimer, PanelLoader<OldGameScreen>& gameScreenLoader,
    PanelLoader<InappPiggyBankPopup>& popupLoader, GlobalPurchaseAreaBoughtObservable& purchaseAreaBoughtObservable,
    OfferAnalytics& analytics, NoIntersectingScreensTracker& noIntersectingScreensTracker) {
  _config = &config;
  _purchaseHandler = &purchaseHandler;
  _inAppConfig = &inAppConfig;
  // Points at the record inside the profile, so each change of the fill or the date lands there
  // directly.
  _profileData = &profile.PiggyBankProfileData;
  _buyer = &buyer;
  _conditionsController = &conditionsController;
  _activitiesManager = &activitiesManager;
  _inGameTimer = &inGameTimer;
  _gameScreenLoader = &gameScreenLoader;
  _popupLoader = &popupLoader;
  _purchaseAreaBoughtObservable = &purchaseAreaBoughtObservable;
  _analytics = &analytics;
  _noIntersectingScreensTracker = &noIntersectingScreensTracker;
}

void InappPiggyBankManager::Initialize() {
  _lifecycleDisposables += _purchaseHandler->OnPurchased().Subscribe([this] {
    // The opening popup has covered it so far, and may have closed because the module is unloading.
    if (Panel* popup = _popupLoader->GetPanel()) popup->SetInstantHide(true);
    // Also hides the popup, so the instant hide has to be set before this call.
    StopPiggyBankLogic();
  });
}

void InappPiggyBankManager::Begin() {
  // The button belongs to the game screen, so its click handler and first look have to wait for
  // that screen. Until then, UpdateHudButton finds no button and does nothing.
  _lifecycleDisposables += WaitForGameScreenToBeShown(*_gameScreenLoader, [this] {
    HudButton()->SetClickCallback([this] { ShowPiggyBankPopup().Forget(); });
    UpdateHudButton();
  });
  // Both paths below need the product and the capacity. Without them the bank stays closed, and
  // only an error is logged.
  if (_profileData->IsCompleted || !CacheProductData()) return;
  // An activated bank goes on with its remaining time and does not wait for the condition again.
  if (_profileData->ActivatedDate) return StartPiggyBankLogic();
  _lifecycleDisposables +=
      WhenTrue(_conditionsController->ObserveCondition(_config->Condition), [this] { ActivateNewPiggyBank(); });
}

void InappPiggyBankManager::Dispose() {
  // Ends the countdown and the filling but leaves the profile alone, so the next manager can
  // resume the bank from its date.
  _logicDisposables.reset();
  _lifecycleDisposables.Dispose();
}

// The countdown keeps running between the grant and the end of the opening popup.
bool InappPiggyBankManager::IsOpen() const { return _logicDisposables && !_profileData->IsCompleted; }

bool InappPiggyBankManager::CacheProductData() {
  constexpr const char* Tag = "InappPiggyBankManager";
  if (const auto* product = _inAppConfig->GetModelByProductName(_config->ProductName)) _product = *product;
  if (_product) _productCrystalsReward = Rewards::Of(*_product).FirstAmountOf(ConsumableCurrencyTypes::Crystals);
  // The capacity must be positive: at 0, an empty bank would already count as full in
  // TryFillPiggyBank.
  if (_productCrystalsReward > 0) return true;
  CoreLogger::LogError(
      Tag, (_product ? "No crystals are configured for " : "Cannot get product with name ") + _config->ProductName);
  return false;
}

// ---- the open bank

void InappPiggyBankManager::ActivateNewPiggyBank() {
  if (_profileData->IsCompleted) return;  // a purchase from before a lost save has been granted meanwhile
  *_profileData = {.ActivatedDate = InternetTime::ServerNow()};
  // Needs the date set just above, which it dereferences. The new record also drops any earlier
  // fill.
  StartPiggyBankLogic();
  LogNewPiggyBankActivation();
  // Comes after the start, because ShowPiggyBankPopup does nothing unless the bank is open.
  ShowPopupWhenScreenIsFree();
}

void InappPiggyBankManager::StartPiggyBankLogic() {
  // A date later than now would make the elapsed time negative and the countdown longer than the
  // configured lifetime.
  InternetTime::ClampToNow(*_profileData->ActivatedDate);
  // With a lifetime of 24 hours, a bank activated 20 hours ago has 4 hours left, so the timer gets
  // 14400 seconds. One activated 30 hours ago comes out at -6 hours and is closed at once.
  const TimeSpan remaining =
      TimeSpan::FromHours(_config->LifeTimeHours) - InternetTime::TimeSince(*_profileData->ActivatedDate);
  if (remaining <= TimeSpan()) return StopPiggyBankLogic();
  // A bank that holds more than a lowered capacity would never count as full.
  _profileData->CurrentFill = std::min(_profileData->CurrentFill, _productCrystalsReward);

  // From here on IsOpen() is true unless the bank is completed, so this must come after the expiry
  // check.
  Subscriptions& logic = _logicDisposables.emplace();
  // A kind without a configured reward gives 0, which leaves the fill unchanged.
  logic += _activitiesManager->ObsActivitySuccessfullyCompleted().Subscribe(
      [this](ActivityTypes type) { TryFillPiggyBank(_config->GetActivityReward(type)); });
  logic += _purchaseAreaBoughtObservable->ObsPurchaseAreaBought().Subscribe(
      [this] { TryFillPiggyBank(_config->PurchaseAreaBuyReward); });
  logic += _inGameTimer->StartTimer(
      static_cast<float>(remaining.TotalSeconds()), [this] { StopPiggyBankLogic(); },
      [this](const std::string& text) {
        // Looked up at each tick, since the game screen may not be loaded at that moment.
        if (auto* button = HudButton()) button->UpdateTimerText(text);
      });
  // Has to come after the logic is created; before that, IsOpen() is false and the button would be
  // hidden.
  UpdateHudButton();
}

// The record stays as it is: its date keeps an expired bank from opening again.
void InappPiggyBankManager::StopPiggyBankLogic() {
  // Must come first: it makes IsOpen() false, and only then does UpdateHudButton hide the button.
  _logicDisposables.reset();
  UpdateHudButton();
  HideIfLoaded(*_popupLoader);
}

void InappPiggyBankManager::TryFillPiggyBank(int delta) {
  int& fill = _profileData->CurrentFill;
  // A full bank returns here, so later events do not ask for the popup again.
  if (!IsOpen() || fill == _productCrystalsReward) return;
  // Adds no more than the free space. With a capacity of 500 and a fill of 480, a reward of 50
  // adds only 20, and the bank is full.
  fill += std::min(delta, _productCrystalsReward - fill);
  UpdateHudButton();
  if (fill == _productCrystalsReward) ShowPopupWhenScreenIsFree();
}

// Called on activation only, so a resumed bank is not reported as a new start.
void InappPiggyBankManager::LogNewPiggyBankActivation() {
  const ReportedOffer reported = ReportedOffer::PiggyBank(*_product, /*isActive=*/true);
  const std::int64_t expiration = OfferAnalytics::Expiration(_profileData->ActivatedDate, _config->LifeTimeHours);
  _analytics->LogOfferStart(reported, expiration, 1);
  _analytics->LogSlotStart(
      reported, _analytics->OnlySlotOf(*_product, PiggyBankMetaData(_product->Payouts, _productCrystalsReward, 0, {})),
      expiration);
}

// ---- the views

InappPiggyBankHudButton* InappPiggyBankManager::HudButton() const {
  // Null while the game screen is not loaded, so callers have to check the result.
  const OldGameScreen* screen = _gameScreenLoader->GetPanel();
  return screen ? &screen->PiggyBankHudButton() : nullptr;
}

void InappPiggyBankManager::UpdateHudButton() {
  if (auto* button = HudButton())
    IsOpen() ? button->Show(_profileData->CurrentFill, _productCrystalsReward) : button->Hide();
}

void InappPiggyBankManager::ShowPopupWhenScreenIsFree() {
  // The action may run much later, when the bank has already closed; ShowPiggyBankPopup therefore
  // checks that itself.
  _noIntersectingScreensTracker->ExecuteActionWhenNoIntersectingScreens([this] { ShowPiggyBankPopup().Forget(); });
}

Task<> InappPiggyBankManager::ShowPiggyBankPopup() {
  // A request made while the popup is in use is dropped, not queued.
  if (!IsOpen() || IsInUse(*_popupLoader)) co_return;
  const auto popup = co_await _popupLoader->LoadPanel();
  // The fill is read after the load, so crystals earned during it are included.
  popup->Configure(*_config, *_product, _profileData->CurrentFill, _productCrystalsReward,
                   [this] { BuyPiggyBank().Forget(); });
  popup->Show();
}

Task<> InappPiggyBankManager::BuyPiggyBank() {
  // The bank may expire while its popup is still up, so a click buys nothing unless the bank is
  // open at that moment.
  if (IsOpen()) co_await _buyer->BuyAndWaitForGrantAsync(_product->ToProductDef());
}

}  // namespace Tidewell
