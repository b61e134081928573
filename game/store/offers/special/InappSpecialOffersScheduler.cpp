/*
 * Runs the special offers one at a time: an offer lasts its lifetime, a cooldown follows, and then
 * the next eligible offer starts. The saved record holds the offer's index, the start of the
 * current wait and whether that wait is a cooldown, so Begin can resume after a restart.
 * Conditions that come true add offers to _availableOfferIndexes, while timers and purchases move
 * the rotation on. The HUD button and the popup are derived from the record, so each change writes
 * the record first and refreshes the views afterwards.
 */
#include "game/store/offers/special/InappSpecialOffersScheduler.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/hud/OfferHudButtons.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductNameMarkers.h"
#include "game/store/offers/OfferPanels.h"
#include "game/store/offers/special/InappSpecialOfferPopup.h"
#include "game/store/shop/InappShopPurchaseHandler.h"
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "InappSpecialOffersScheduler";

}  // namespace

void InappSpecialOffersScheduler::Construct(GameConditionsController& conditionsController,
                                            InappSpecialOffersConfig& config, InappShopPurchaseHandler& purchaseHandler,
                                            InappShopProfile& profile, PanelLoader<InappSpecialOfferPopup>& popupLoader,
                                            PanelLoader<OldGameScreen>& gameScreenLoader, InGameTimer& inGameTimer,
                                            InAppConfig& inAppConfig, OfferAnalytics& analytics,
                                            NoIntersectingScreensTracker& noIntersectingScreensTracker) {
  _conditionsController = &conditionsController;
  _config = &config;
  _purchaseHandler = &purchaseHandler;
  _profileData = &profile.SpecialOfferProfileData;
  _popupLoader = &popupLoader;
  _gameScreenLoader = &gameScreenLoader;
  _inGameTimer = &inGameTimer;
  _inAppConfig = &inAppConfig;
  _analytics = &analytics;
  _noIntersectingScreensTracker = &noIntersectingScreensTracker;
}

void InappSpecialOffersScheduler::Begin() {
  _lifecycleDisposables += _purchaseHandler->OnBoughtResult().Subscribe(
      [this](const PurchaseInfo& info) { SetCooldownStateOnBought(info); });
  const bool hasSavedOffer = _profileData->LastActiveSpecialOfferIndex.has_value();
  // Set before the conditions are observed, in case one already holds. Without a saved offer the
  // first condition to come true starts its offer. With one, conditions only collect indexes and
  // the saved offer goes on.
  _isWaitingForEligibleOffer = !hasSavedOffer;
  // An offer without a condition is skipped here, so its index never becomes available.
  for (int index = 0; index < std::ssize(_config->SpecialOffersData); ++index)
    if (const auto& condition = _config->SpecialOffersData[index].Condition)
      _lifecycleDisposables += WhenTrue(_conditionsController->ObserveCondition(*condition),
                                        [this, index] { OnOfferConditionCompleted(index); });
  if (hasSavedOffer) Resume();
  // Until the screen exists there is no button, and UpdateHudButton does nothing. The state set by
  // Resume is therefore applied again here.
  _lifecycleDisposables += WaitForGameScreenToBeShown(*_gameScreenLoader, [this] {
    SpecialOfferHudButton()->SetClickCallback([this] { ShowOfferPopup(); });
    UpdateHudButton();
  });
}

// Leaves the saved record alone, so the next Begin can pick up the same offer or cooldown.
void InappSpecialOffersScheduler::Dispose() {
  _lifecycleDisposables.Dispose();
  _availableOfferIndexes.clear();
  CancelTimer();
}

const InappSpecialOfferConfigData* InappSpecialOffersScheduler::GetLastActiveOfferData() const {
  // Here -1 stands for no offer. An index beyond the list also gives null, for example a saved 5
  // when only four offers are left.
  const int index = _profileData->LastActiveSpecialOfferIndex.value_or(-1);
  return index >= 0 && index < std::ssize(_config->SpecialOffersData) ? &_config->SpecialOffersData[index] : nullptr;
}

const InappSpecialOfferConfigData* InappSpecialOffersScheduler::GetRunningOffer() const {
  return _profileData->IsCoolDownInProcess ? nullptr : GetLastActiveOfferData();
}

// ---- the rotation

void InappSpecialOffersScheduler::OnOfferConditionCompleted(int index) {
  _availableOfferIndexes.insert(index);
  if (_isWaitingForEligibleOffer) ActivateNextOfferState();
}

void InappSpecialOffersScheduler::Resume() {
  // The code below needs a valid index, because both waits dereference the offer's data without a
  // check.
  if (!GetLastActiveOfferData()) {  // the list has shrunk
    if (_availableOfferIndexes.empty()) {
      // With no substitute yet, the record is put into cooldown so that no offer counts as
      // running. The next condition to come true then starts a new offer.
      _profileData->IsCoolDownInProcess = _isWaitingForEligibleOffer = true;
      return;
    }
    // Only the index changes. The start date and the cooldown flag stay, so the substitute
    // inherits the time already spent: 10 hours into a lifetime of 24, it has 14 left.
    _profileData->LastActiveSpecialOfferIndex = *_availableOfferIndexes.begin();
  }
  if (_profileData->IsCoolDownInProcess)
    HidePopupAndWaitForCooldownToFinish();
  else
    ShowActiveOfferHudIconAndWaitForOfferToFinish();
}

void InappSpecialOffersScheduler::ActivateNextOfferState() {
  // With nothing available the rotation pauses, and the flag lets the next completed condition
  // call this method again.
  _isWaitingForEligibleOffer = _availableOfferIndexes.empty();
  if (_isWaitingForEligibleOffer) return;
  // Continues with the entry after the last offer's and wraps to the first one at the end. The
  // first is also taken if the last offer is not among the available ones. A single available
  // offer simply follows itself.
  auto next = _availableOfferIndexes.find(_profileData->LastActiveSpecialOfferIndex.value_or(-1));
  if (next == _availableOfferIndexes.end() || ++next == _availableOfferIndexes.end())
    next = _availableOfferIndexes.begin();
  // Must come before the wait and the popup, which read the index and the start date from the
  // record.
  _profileData->SetOfferActiveState(*next, InternetTime::UtcNow());
  ShowNewActivatedOfferPopupAndWaitForOfferToFinish();
  LogNewOfferStart(*GetLastActiveOfferData());
}

void InappSpecialOffersScheduler::ShowNewActivatedOfferPopupAndWaitForOfferToFinish() {
  // The lifetime counts from the activation, even while the popup still waits for a free screen.
  WaitForOfferToFinish();
  _noIntersectingScreensTracker->ExecuteActionWhenNoIntersectingScreens([this] { ShowOfferPopupAndHudButton(); });
}

void InappSpecialOffersScheduler::ShowActiveOfferHudIconAndWaitForOfferToFinish() {
  WaitForOfferToFinish();
  UpdateHudButton();
}

void InappSpecialOffersScheduler::WaitForOfferToFinish() {
  // Kept aside because the cooldown replaces the date in the record, and the report of a purchase
  // needs to know when the offer began.
  _activationTime = _profileData->TimerActivationDate;
  StartTimer(GetLastActiveOfferData()->LifeTimeHours, [this] { SetCooldownStateOnTimerExpire(); });
}

void InappSpecialOffersScheduler::SetCooldownStateOnTimerExpire() {
  _profileData->SetCooldownState(InternetTime::UtcNow());
  HidePopupAndWaitForCooldownToFinish();
}

// The purchase handler has put the record into its cooldown already.
void InappSpecialOffersScheduler::SetCooldownStateOnBought(const PurchaseInfo& info) {
  if (!ProductNameMarkers::Has(info.ProductName, ProductNameMarkers::SpecialOffer) || !GetLastActiveOfferData()) return;
  // The lifetime timer has to go first, or StartTimer would refuse to start the cooldown.
  CancelTimer();
  // Keeps a condition that comes true from starting an offer in the middle of the cooldown.
  _isWaitingForEligibleOffer = false;
  LogOfferPurchase(info);
  HidePopupAndWaitForCooldownToFinish();
}

// Expects the record to be in cooldown already. UpdateHudButton hides the button only then, and
// the wait is measured from the record's date.
void InappSpecialOffersScheduler::HidePopupAndWaitForCooldownToFinish() {
  HideIfLoaded(*_popupLoader);
  UpdateHudButton();
  StartTimer(GetLastActiveOfferData()->CooldownHours, [this] { ActivateNextOfferState(); });
}

void InappSpecialOffersScheduler::StartTimer(float hours, std::function<void()> completion) {
  // Lifetime and cooldown share one timer, so the previous wait must have been cleared before a
  // new one starts.
  if (_timerDisposable)
    return CoreLogger::LogError(Tag, "Cannot start waiting for offer timer. Another offer timer is in progress.");
  // Corrects the record itself, so a start date in the future cannot make the wait longer than its
  // full length.
  InternetTime::ClampToNow(_profileData->TimerActivationDate);
  // Measured from the saved date, so time away from the game counts. Of 24 hours begun 20 hours
  // ago, 4 remain, which is 14400 seconds. Begun 30 hours ago, the result is negative and the
  // completion runs at once, before this method returns.
  const TimeSpan remaining = TimeSpan::FromHours(hours) - InternetTime::TimeSince(_profileData->TimerActivationDate);
  if (remaining <= TimeSpan()) return completion();
  _timerDisposable = _inGameTimer->StartTimer(
      static_cast<float>(remaining.TotalSeconds()),
      [this, completion = std::move(completion)] {
        // Clears the timer before the completion, which usually starts the next wait and would
        // otherwise be refused.
        CancelTimer();
        completion();
      },
      [this](const std::string& text) { OnTimerUpdate(text); });
}

// ---- the views

InappSpecialOfferHudButton* InappSpecialOffersScheduler::SpecialOfferHudButton() const {
  const OldGameScreen* screen = _gameScreenLoader->GetPanel();
  return screen ? &screen->SpecialOfferHudButton() : nullptr;
}

void InappSpecialOffersScheduler::UpdateHudButton() {
  InappSpecialOfferHudButton* button = SpecialOfferHudButton();
  if (!button) return;
  if (const InappSpecialOfferConfigData* offer = GetRunningOffer())
    button->Show(offer->HudButtonBackground, offer->HudButtonIcon);
  else
    button->Hide();
}

void InappSpecialOffersScheduler::OnTimerUpdate(const std::string& text) {
  // The cooldown runs on the same timer, and its remaining time must not appear as the offer's.
  if (_profileData->IsCoolDownInProcess) return;
  if (auto* button = SpecialOfferHudButton()) button->UpdateTimerTex(text);
  if (auto* popup = _popupLoader->GetPanel()) popup->UpdateTimerText(text);
}

void InappSpecialOffersScheduler::ShowOfferPopupAndHudButton() {
  UpdateHudButton();
  ShowOfferPopup();
}

Task<bool> InappSpecialOffersScheduler::TryShowOfferPopupAndWaitForCloseOfferAsync() {
  // Looked up now rather than passed in, because the offer may have ended while the popup waited
  // for a free screen.
  const InappSpecialOfferConfigData* offer = GetRunningOffer();
  if (offer && !IsInUse(*_popupLoader)) {
    const auto popup = co_await _popupLoader->LoadPanel();
    popup->Configure(*offer);
    popup->Show();
  }
  // Tells whether an offer was running, not whether a popup was opened: the result is also true if
  // the popup was already in use. It does not wait for the popup to close.
  co_return offer != nullptr;
}

// ---- analytics

const ProductConfigModel* InappSpecialOffersScheduler::FindProduct(const std::string& name) const {
  const ProductConfigModel* product = _inAppConfig->GetModelByProductName(name);
  if (!product) CoreLogger::LogError(Tag, "Cannot get product with name " + name);
  return product;
}

void InappSpecialOffersScheduler::LogNewOfferStart(const InappSpecialOfferConfigData& offer) {
  const ProductConfigModel* product = FindProduct(offer.ProductName);
  if (!product) return;
  const ReportedOffer reported = ReportedOffer::Special(*product, /*isActive=*/true);
  // Derived from the record's start date, so the record must already describe the new offer.
  const std::int64_t expiration = OfferAnalytics::Expiration(_profileData->TimerActivationDate, offer.LifeTimeHours);
  _analytics->LogOfferStart(reported, expiration, 1);
  _analytics->LogSlotStart(reported, _analytics->OnlySlotOf(*product, OfferMetaData(product->Payouts, {})), expiration);
}

void InappSpecialOffersScheduler::LogOfferPurchase(const PurchaseInfo& info) {
  // Looks up the product named by the purchase, not the one of the offer in the record.
  if (const ProductConfigModel* product = FindProduct(info.ProductName))
    _analytics->LogSlotComplete(ReportedOffer::Special(*product, /*isActive=*/false),
                                _analytics->OnlySlotOf(*product, OfferMetaData(product->Payouts, {})),
                                OfferAnalytics::Duration(_activationTime));
}

}  // namespace Tidewell
