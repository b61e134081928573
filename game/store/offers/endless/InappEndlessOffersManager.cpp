/*
 * Runs the endless offer in cycles: an active time in which slots are claimed in order, then a
 * cooldown, then the next cycle. The profile holds the state, namely the date of the last change,
 * the cooldown flag and the number of claimed slots, while a single timer field drives the
 * changes. Initialize waits for the game screen before it resumes or opens a cycle. Free slots are
 * granted and counted here. Paid slots go through the buyer and come back through the purchase
 * handler's OnBought, which can also fire when no popup is open or waiting.
 */
#include "game/store/offers/endless/InappEndlessOffersManager.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/PurchaseService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/hud/OfferHudButtons.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/OfferAnalytics.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/offers/OfferPanels.h"
#include "game/store/offers/endless/InappEndlessOffersConfig.h"
#include "game/store/offers/endless/InappEndlessOffersPopup.h"
#include "game/ui/NoIntersectingScreensTracker.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "InappEndlessOffersManager";
constexpr float SecondsInHour = 3600;

// Numbered from 1, so index 0 gives endless_offer_free_slot_1. The same id goes to the storages
// and to analytics.
std::string FreeSlotId(int index) { return Format("endless_offer_free_slot_{0}", index + 1); }

}  // namespace

// Keeps pointers only, so the arguments must outlive the manager. _profileData points into the
// profile, so changes made through it land there directly.
void InappEndlessOffersManager::Construct(
    InappEndlessOffersConfig& config, GameConditionsController& conditionsController, InGameTimer& inGameTimer,
    OfferAnalytics& analytics, InappShopProfile& profile, PanelLoader<OldGameScreen>& gameScreenLoader,
    PanelLoader<InappEndlessOffersPopup>& popupLoader, CurrencyStorage& currencyStorage,
    CurrencyWidgetsManager& widgetsManager, ManagerCardsStorage& cardsStorage, InAppConfig& inAppConfig,
    PurchaseService& purchaseService, ProductBuyer& buyer, MaxPurchaseZonePriceService& maxPurchaseZonePriceService,
    InappEndlessOffersPurchaseHandler& purchaseHandler, NoIntersectingScreensTracker& screensTracker) {
  _config = &config;
  _conditionsController = &conditionsController;
  _inGameTimer = &inGameTimer;
  _analytics = &analytics;
  _profileData = &profile.InappEndlessOffersProfileData;
  _gameScreenLoader = &gameScreenLoader;
  _popupLoader = &popupLoader;
  _currencyStorage = &currencyStorage;
  _widgetsManager = &widgetsManager;
  _cardsStorage = &cardsStorage;
  _inAppConfig = &inAppConfig;
  _purchaseService = &purchaseService;
  _buyer = &buyer;
  _maxPurchaseZonePriceService = &maxPurchaseZonePriceService;
  _purchaseHandler = &purchaseHandler;
  _screensTracker = &screensTracker;
}

// The purchase subscription does not wait for the game screen, so a grant that comes before the
// screen is shown still reaches OnBoughtSucceed.
void InappEndlessOffersManager::Initialize() {
  _subscriptions += WaitForGameScreenToBeShown(*_gameScreenLoader, [this] { InitializeWhenGameScreenReady(); });
  _subscriptions += _purchaseHandler->OnBought().Subscribe([this](const BoughtSlot& slot) { OnBoughtSucceed(slot); });
}

// The subscriptions and the timer call back into this object, so both have to end here.
void InappEndlessOffersManager::Dispose() {
  _subscriptions.Dispose();
  _timerDisposable.Dispose();
}

// Without a date the offer has never been activated, which is neither an open cycle nor a
// cooldown.
bool InappEndlessOffersManager::IsCycleOpen() const {
  return _profileData->LastStateModificationChangeDate && !_profileData->IsInCoolDownState;
}

// Null outside the chain, which includes the index reached once the last slot is claimed.
const IEndlessOfferSlotData* InappEndlessOffersManager::FindSlot(int index) const {
  return index >= 0 && index < _config->SlotsCount() ? _config->SlotsData[index].get() : nullptr;
}

// Null, after an error in the log, if the config names an unknown product. Callers have to handle
// that.
const ProductConfigModel* InappEndlessOffersManager::FindProduct(const InappEndlessOfferSlotData& slot) const {
  const ProductConfigModel* product = _inAppConfig->GetModelByProductName(slot.InappProductName);
  if (!product) CoreLogger::LogError(Tag, "Cannot get product with name " + slot.InappProductName);
  return product;
}

// Null while the game screen has no panel.
InappEndlessOffersHudButton* InappEndlessOffersManager::HudButton() const {
  const OldGameScreen* screen = _gameScreenLoader->GetPanel();
  return screen ? &screen->EndlessOffersHudButton() : nullptr;
}

void InappEndlessOffersManager::UpdateHudButton() {
  if (auto* button = HudButton()) IsCycleOpen() ? button->Show() : button->Hide();
}

// ---- cycles

void InappEndlessOffersManager::InitializeWhenGameScreenReady() {
  // The button is used without a null check because this runs only once the game screen is
  // showing.
  HudButton()->SetClickCallback([this] { ShowOffersPopup(); });
  // A saved date means that the first cycle was opened in this or an earlier session, so the
  // activation condition no longer matters.
  if (_profileData->LastStateModificationChangeDate)
    ContinueEndlessOfferFromLaunch();
  else if (_config->ActivationCondition)
    _subscriptions += WhenTrue(_conditionsController->ObserveCondition(*_config->ActivationCondition),
                               [this] { ActivateNewEndlessOfferWithPopupShow().Forget(); });
  // A resumed cycle or cooldown and an unmet condition have not set the button yet.
  UpdateHudButton();
}

// Finds where the saved cycle stands after the time away. With a lifetime and a cooldown of 24
// hours each, an active cycle that began 10 hours ago gets a 14 hour timer. After 30 hours it is
// in cooldown with 18 hours left. After 50 hours the remainder is -2, and StartCooldownTimer opens
// a new cycle at once.
void InappEndlessOffersManager::ContinueEndlessOfferFromLaunch() {
  // A date ahead of the present would make the elapsed time negative and the timers longer than a
  // full period.
  InternetTime::ClampToNow(*_profileData->LastStateModificationChangeDate);
  const double elapsed = InternetTime::TimeSince(*_profileData->LastStateModificationChangeDate).TotalSeconds();
  const double lifetime = _config->LifeTimeHours * SecondsInHour, cooldown = _config->CooldownHours * SecondsInHour;
  if (_profileData->IsInCoolDownState) return StartCooldownTimer(static_cast<float>(cooldown - elapsed));
  if (elapsed < lifetime) return StartCycleTimer(static_cast<float>(lifetime - elapsed));
  _profileData->SetCooldownState(InternetTime::ServerNow());
  StartCooldownTimer(static_cast<float>(lifetime + cooldown - elapsed));
}

// Both kinds of timer share _timerDisposable, so starting one replaces the other. That is how a
// cooldown begun by the last claim takes over from the running cycle timer.
void InappEndlessOffersManager::StartCycleTimer(float seconds) {
  _timerDisposable = _inGameTimer->StartTimer(
      seconds, [this] { OnActiveOfferExpiredSelfMidGame(); },
      [this](const std::string& text) { OnTimerUpdatedWheOfferIsActive(text); });
}

void InappEndlessOffersManager::StartCooldownTimer(float seconds) {
  // A cooldown that ran out while the game was closed opens the next cycle without showing the
  // popup. One that runs out during play goes through the timer and shows it.
  if (seconds <= 0) return ActivateNewEndlessOffer();
  _timerDisposable = _inGameTimer->StartTimer(seconds, [this] { ActivateNewEndlessOfferWithPopupShow().Forget(); });
}

void InappEndlessOffersManager::ActivateNewEndlessOffer() {
  const DateTime now = InternetTime::ServerNow();
  // Has to precede UpdateHudButton, which reads the new state to decide whether to show the
  // button. The same moment is used for the reported expiration.
  _profileData->SetOffersActiveState(now);
  UpdateHudButton();
  StartCycleTimer(_config->LifeTimeHours * SecondsInHour);
  _analytics->LogOfferStart(ReportedOffer::Endless(), OfferAnalytics::Expiration(now, _config->LifeTimeHours),
                            _config->SlotsCount());
}

Task<> InappEndlessOffersManager::ActivateNewEndlessOfferWithPopupShow() {
  ActivateNewEndlessOffer();
  // The purchase that opens the first cycle raises the prices, and with them the rewards, later in this frame.
  co_await EndOfFrame();
  // The cycle and its timer are running by now, so time spent waiting for other screens to close
  // counts against the lifetime.
  _screensTracker->ExecuteActionWhenNoIntersectingScreens([this] { ShowOffersPopup(); });
}

void InappEndlessOffersManager::OnActiveOfferExpiredSelfMidGame() {
  // Closes the cycle before the popup is told to hide, so that a tap on the hiding popup is turned
  // down by TryBuyCurrentAvailableSlot.
  _profileData->SetCooldownState(InternetTime::ServerNow());
  HideIfLoaded(*_popupLoader);
  UpdateHudButton();
  StartCooldownTimer(_config->CooldownHours * SecondsInHour);
}

// Only the cycle timer reports here; the cooldown timer has no text callback. The screen and the
// popup may each be absent.
void InappEndlessOffersManager::OnTimerUpdatedWheOfferIsActive(const std::string& text) {
  if (auto* button = HudButton()) button->UpdateTimerTex(text);
  if (auto* popup = _popupLoader->GetPanel()) popup->UpdateTimerTex(text);
}

// While the game keeps running, the next cycle also waits for a whole lifetime. After a restart it does not.
void InappEndlessOffersManager::OnLastSlotClaimed() {
  // Relies on the cooldown state being set already, since the button is hidden on that basis.
  UpdateHudButton();
  // With 24 hours each, the next cycle is 48 hours away. After a restart,
  // ContinueEndlessOfferFromLaunch counts only the 24 hours of cooldown from the saved date.
  StartCooldownTimer((_config->CooldownHours + _config->LifeTimeHours) * SecondsInHour);
}

Task<> InappEndlessOffersManager::TryShowOfferPopupAndWaitHideAsync() {
  // A popup that is loading, shown or still hiding counts as in use, so a second request does
  // nothing.
  if (!IsCycleOpen() || IsInUse(*_popupLoader)) co_return;
  const auto popup = co_await _popupLoader->LoadPanel();
  // The popup gets its manager before it is shown, as it reads the slots through it.
  popup->Configure(*this);
  co_await popup->ShowAndWaitForHideAsync();
}

// ---- slots

std::optional<EndlessOfferSlotViewData> InappEndlessOffersManager::TryGetSlotViewData(
    int slotIndexFromLastClaimed) const {
  // Normally counts from the first unclaimed slot. While ShowDelayedPurchase opens the popup,
  // _firstShownSlot takes its place, so that the slot just bought comes first.
  const IEndlessOfferSlotData* slot =
      FindSlot(_firstShownSlot.value_or(_profileData->ClaimedRewardsCount) + slotIndexFromLastClaimed);
  if (!slot) return {};
  EndlessOfferSlotViewData data{.Background = slot->BackgroundIcon};
  if (const auto* free = dynamic_cast<const FreeEndlessOfferSlotData*>(slot)) {
    data.PriceText = _config->FreeText;
    data.Content = free->GetRewards(*_maxPurchaseZonePriceService);
  } else if (const auto* paid = dynamic_cast<const InappEndlessOfferSlotData*>(slot)) {
    const ProductConfigModel* product = FindProduct(*paid);
    // The slot keeps its place in the chain, with its background but without a price or rewards.
    if (!product) return data;
    _purchaseService->TryGetProductPriceString(product->ToProductDef(), data.PriceText);
    data.Content = Rewards::Of(*product);
  } else {
    CoreLogger::LogError(Tag, "Cannot parse view data from " + Engine::TypeName(typeid(*slot)) + " slot type");
    return {};
  }
  return data;
}

// Fails without side effects when the chain is used up, the cycle is closed or a paid purchase is
// still running. The last check keeps a second tap from starting another purchase.
Task<EndlessOfferSlotPurchaseResult> InappEndlessOffersManager::TryBuyCurrentAvailableSlot() {
  // Slots are claimed strictly in order, so the number claimed is also the index of the next one.
  const int index = _profileData->ClaimedRewardsCount;
  const IEndlessOfferSlotData* slot = FindSlot(index);
  // The popup of an ended cycle still takes taps while it hides.
  if (!slot || !IsCycleOpen() || _runningPurchase) co_return EndlessOfferSlotPurchaseResult();
  // A free slot is finished within this call, while a paid one suspends until the buyer is done.
  if (const auto* free = dynamic_cast<const FreeEndlessOfferSlotData*>(slot))
    co_return ClaimRewardFromFreeSlot(*free, index);
  if (const auto* paid = dynamic_cast<const InappEndlessOfferSlotData*>(slot))
    co_return co_await ClaimRewardFromInappSlot(paid);
  CoreLogger::LogError(Tag, "Cannot apply rewards from " + Engine::TypeName(typeid(*slot)) + " slot type");
  co_return EndlessOfferSlotPurchaseResult();
}

EndlessOfferSlotPurchaseResult InappEndlessOffersManager::ClaimRewardFromFreeSlot(const FreeEndlessOfferSlotData& slot,
                                                                                  int index) {
  const std::string id = FreeSlotId(index);
  const Subscription noFlight = _widgetsManager->DisableFlyMode();  // the popup shows the rewards
  // Worked out once and used for the grant, the analytics and the result, so the popup shows what
  // was granted even if prices change.
  Rewards rewards = slot.GetRewards(*_maxPurchaseZonePriceService);
  for (const auto& [type, amount] : rewards.Currencies)
    _currencyStorage->AddCurrency(type, amount, {"Receive currency from endless offer slot", id});
  for (const auto& [type, count] : rewards.Cards)
    _cardsStorage->AddManagerCards(type, count, {"Receive manager card from endless offer slot", id});
  // Taken before the progress is saved, because claiming the last slot dates the start of the
  // cooldown and the time since the cycle began would be lost.
  const int duration = OfferAnalytics::Duration(_profileData->LastStateModificationChangeDate);
  const bool hasSlotsLeft = SaveClaimedRewardProgress();
  _analytics->LogSlotComplete(ReportedOffer::Endless(), {index + 1, id, 0, OfferMetaData(rewards)}, duration);
  return {true, hasSlotsLeft, std::move(rewards)};
}

// Counts a free slot; the purchase handler counts the paid ones. Returns true while slots are left.
bool InappEndlessOffersManager::SaveClaimedRewardProgress() {
  ++_profileData->ClaimedRewardsCount;
  SendAnalyticsOnNextSlotActivated();
  // In a chain of 5 slots, the fifth claim brings the count to 5 and ends the cycle early,
  // whatever lifetime is left.
  if (_profileData->ClaimedRewardsCount < _config->SlotsCount()) return true;
  _profileData->SetCooldownState(InternetTime::ServerNow());
  OnLastSlotClaimed();
  return false;
}

// Reports the slot that the raised count now points to. The expiration is that of the whole cycle,
// as slots have none of their own.
void InappEndlessOffersManager::SendAnalyticsOnNextSlotActivated() {
  const int index = _profileData->ClaimedRewardsCount;
  const auto log = [&](std::string pack, Decimal price, const Rewards& content) {
    _analytics->LogSlotStart(
        ReportedOffer::Endless(), {index + 1, std::move(pack), price, OfferMetaData(content)},
        OfferAnalytics::Expiration(_profileData->LastStateModificationChangeDate, _config->LifeTimeHours));
  };
  // Past the last slot FindSlot returns null, and a dynamic_cast of null is null, so both casts
  // fail and nothing is logged.
  if (const auto* free = dynamic_cast<const FreeEndlessOfferSlotData*>(FindSlot(index)))
    return log(FreeSlotId(index), 0, free->GetRewards(*_maxPurchaseZonePriceService));
  const auto* paid = dynamic_cast<const InappEndlessOfferSlotData*>(FindSlot(index));
  if (const ProductConfigModel* product = paid ? FindProduct(*paid) : nullptr)
    log(product->ProductName, _analytics->PriceOf(*product), Rewards::Of(*product));
}

// ---- paid slots

Task<EndlessOfferSlotPurchaseResult> InappEndlessOffersManager::ClaimRewardFromInappSlot(
    const InappEndlessOfferSlotData* slot) {
  // This is the answer if nothing is granted: no success, slots left. Merely having a value marks
  // a purchase as running, which TryBuyCurrentAvailableSlot and OnBoughtSucceed check.
  _runningPurchase = {.HasAvailableSlotsLeft = true};
  // Clears the mark on every way out, also by an exception; otherwise later taps would be refused.
  const ScopeExit ended([this] { _runningPurchase.reset(); });
  if (const ProductConfigModel* product = FindProduct(*slot))
    co_await _buyer->BuyAndWaitForGrantAsync(product->ToProductDef());
  // If the grant came while the popup was open, OnBoughtSucceed has put the real result here. The
  // value is read before the guard clears it.
  co_return *_runningPurchase;
}

// Hears of each paid slot from the purchase handler, which has already counted it, and chooses how
// the claim is shown.
void InappEndlessOffersManager::OnBoughtSucceed(const BoughtSlot& bought) {
  const Subscription noFlight = _widgetsManager->DisableFlyMode();
  for (const auto& [type, amount] : bought.Granted.Currencies) _currencyStorage->FireCachedCurrencyChanges(type);
  if (bought.WasLast) OnLastSlotClaimed();

  // The cycle may also have run out between the payment and the grant.
  EndlessOfferSlotPurchaseResult result{true, IsCycleOpen(), bought.Granted};
  // The popup is checked before the running purchase: if it was closed during the payment, it
  // cannot play a result returned to it, so it is opened again later. An open popup with a
  // purchase under way gets the result from ClaimRewardFromInappSlot, and one without is handed it
  // directly.
  InappEndlessOffersPopup* popup = _popupLoader->GetPanel();
  if (!popup || IsHiddenOrHiding(popup->State()))
    ShowDelayedPurchase(bought.Index, std::move(result)).Forget();
  else if (_runningPurchase)
    _runningPurchase = std::move(result);
  else
    popup->ProcessDelayedPurchaseAfterForceWindowOpen(std::move(result));
}

// Opens the popup as it was before the grant, and lets it play the claim.
Task<> InappEndlessOffersManager::ShowDelayedPurchase(int slotIndex, EndlessOfferSlotPurchaseResult result) {
  // A copy, to be compared after the wait. If another claim or a change of cycle came in between,
  // slotIndex no longer describes the state before the current one.
  const InappEndlessOffersProfileData atGrant = *_profileData;
  co_await _screensTracker->WaitForNoIntersectingScreens();
  // Giving up here loses only the animation, since the purchase is already granted.
  if (*_profileData != atGrant || IsInUse(*_popupLoader)) co_return;
  const auto popup = co_await _popupLoader->LoadPanel();
  popup->Configure(*this);
  // Holds only during Show. After buying index 2 the count is 3, so the popup opens with slot 2 in
  // front, and once this is reset it reads on from slot 3.
  _firstShownSlot = slotIndex;
  popup->Show();
  _firstShownSlot.reset();
  // Comes after the reset, so slots that the popup asks for from here on are counted from the real
  // progress.
  popup->ProcessDelayedPurchaseAfterForceWindowOpen(std::move(result));
}

}  // namespace Tidewell
