/*
 * Puts bundles on sale once their conditions hold, takes them off when bought, and announces new
 * ones. Begin watches each bundle not yet bought; an unlocked one enters the available list, whose
 * Added event queues a popup and raises the new-bundle flag. TryPurchaseBundleAsync only starts a
 * purchase and waits for it, while OnPurchased removes the bundle, whoever started the purchase.
 * The profile remembers by product name what was bought, announced and noticed.
 */
#include "game/store/bundles/InAppBundleScheduler.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/widgets/Joystick.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/PanelLoader.h"
#include "game/ads/IStorePanel.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/store/bundles/BundleOfferPopup.h"
#include "game/store/bundles/InAppBundlesConfig.h"
#include "game/store/common/InappShopProfile.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/common/ProductNameMarkers.h"
#include "game/store/shop/InappShopPurchaseHandler.h"
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "InAppBundleScheduler";

bool Holds(const std::vector<std::string>& names, const std::string& name) {
  return std::ranges::find(names, name) != names.end();
}

}  // namespace

// ---- the popups

void InAppBundleScheduler::SchedulerShowingBundleOffer::Construct(InappShopProfile& profile,
                                                                  NoIntersectingScreensTracker& tracker,
                                                                  PanelLoader<BundleOfferPopup>& loader,
                                                                  Joystick* joystick) {
  _inappShopProfile = &profile;
  _noIntersectingScreensTracker = &tracker;
  _bundleOfferPopupLoader = &loader;
  // The joystick may be null, so ShowPopup tests it before each use.
  _joystick = joystick;
}

// A bundle whose popup was already shown is dropped. Otherwise it joins the queue, and a run
// starts only if none is going on, so that two popups never compete; a running loop looks at the
// queue again on each pass.
void InAppBundleScheduler::SchedulerShowingBundleOffer::AddToShow(Bundle bundle) {
  if (Holds(_inappShopProfile->ShowedBundleOfferPopupOneTimeByProductName, bundle->ProductName)) return;
  _queueShowingBundleOffers.push_back(bundle);
  if (!_isRunShowingBundleOffers) RunShowingBundlePopups().Forget();
}

Task<> InAppBundleScheduler::SchedulerShowingBundleOffer::RunShowingBundlePopups() {
  _isRunShowingBundleOffers = true;
  // Clears the flag on every way out, also on an exception. Otherwise AddToShow would never start
  // another run.
  const ScopeExit ended([this] { _isRunShowingBundleOffers = false; });
  // The limit holds for one run. With a limit of 2 and three bundles queued, two are shown and the
  // third stays queued until a later AddToShow starts a new run.
  for (int shown = 0; shown < MAX_SHOWING_OFFERS_PER_TIME && !_queueShowingBundleOffers.empty(); ++shown) {
    // Before each popup, because buying the previous bundle leaves its reward popup on the screen.
    co_await _noIntersectingScreensTracker->WaitForNoIntersectingScreens();
    // The pointer is copied because pop_front ends the life of the element that front() refers to.
    const Bundle bundle = _queueShowingBundleOffers.front();
    _queueShowingBundleOffers.pop_front();
    co_await ShowPopup(bundle);
  }
}

Task<> InAppBundleScheduler::SchedulerShowingBundleOffer::ShowPopup(Bundle bundle) {
  if (_joystick) _joystick->SetTracking(false);
  // Gives the joystick back even if loading or showing the popup fails.
  const ScopeExit resumeJoystick([this] {
    if (_joystick) _joystick->SetTracking(true);
  });
  const auto popup = co_await _bundleOfferPopupLoader->LoadPanel();
  popup->Setup(*bundle);
  co_await popup->ShowAndWaitForHideAsync();
  // Recorded only after the popup has closed, so a showing that was cut short doesn't count.
  _inappShopProfile->ShowedBundleOfferPopupOneTimeByProductName.push_back(bundle->ProductName);
}

// ---- the offer

void InAppBundleScheduler::Construct(Container& container, GameConditionsController& conditionsController,
                                     InappShopPurchaseHandler& purchaseHandler, InAppBundlesConfig& bundlesConfig,
                                     InappShopProfile& profile, ProductBuyer& buyer, InAppConfig& inAppConfig,
                                     PanelHelper& panelHelper) {
  _gameConditionsController = &conditionsController;
  _purchaseHandler = &purchaseHandler;
  _inAppBundlesConfig = &bundlesConfig;
  _inappShopProfile = &profile;
  _buyer = &buyer;
  _inAppConfig = &inAppConfig;
  _panelHelper = &panelHelper;
  // Must exist before Begin, since each bundle that becomes available is handed to it.
  _schedulerShowingBundleOffer = container.Create<SchedulerShowingBundleOffer>();
}

// Both subscriptions come before the loop, so a bundle that unlocks at once is announced as well.
void InAppBundleScheduler::Begin() {
  _lifeCycleDisposable +=
      _purchaseHandler->OnBoughtResult().Subscribe([this](const PurchaseInfo& info) { OnPurchased(info); });
  _lifeCycleDisposable += _rxAvailableBundlesSortedByConfig.Added().Subscribe(
      [this](const ItemChange<Bundle>& added) { AddedAvailableBundle(added.Item); });
  // A Bundle is the address of an element of this vector. Adding or removing elements later would
  // leave the available list, the popup queue and open cards with dangling pointers.
  const std::vector<InAppBundleConfigModel>& bundles = _inAppBundlesConfig->Bundles;
  for (std::size_t i = 0; i < bundles.size(); ++i) {
    // A missing product is only logged. The bundle can still be offered, but its card then has no
    // buy button.
    if (!GetInAppProductConfigByBundle(&bundles[i]))
      CoreLogger::LogError(Tag, "Cannot get product with name " + bundles[i].ProductName);
    // A bundle is sold once: after a purchase it isn't offered again.
    if (!_inappShopProfile->ProductBoughtCount.Contains(bundles[i].ProductName)) OfferWhenUnlocked(&bundles[i], i);
  }
}

void InAppBundleScheduler::Dispose() {
  _waiterCloseInAppShopForUpdateNotification.Dispose();
  _lifeCycleDisposable.Dispose();
  _rxHasNewBundleAvailable.Dispose();
}

const ProductConfigModel* InAppBundleScheduler::GetInAppProductConfigByBundle(Bundle bundle) const {
  return _inAppConfig->GetModelByProductName(bundle->ProductName);
}

bool InAppBundleScheduler::IsNoticed(Bundle bundle) const {
  return Holds(_inappShopProfile->ShowedNotificationOneTimeByProductName, bundle->ProductName);
}

void InAppBundleScheduler::OfferWhenUnlocked(Bundle bundle, std::size_t configIndex) {
  _lifeCycleDisposable += WhenTrue(_gameConditionsController->ObserveCondition(bundle->ConditionData), [=, this] {
    _rxAvailableBundlesSortedByConfig.Insert(std::min(configIndex, _rxAvailableBundlesSortedByConfig.Count()), bundle);
  });
}

// The popup and the flag are independent: a bundle that was already noticed may still be queued
// for its popup, but it doesn't raise the flag.
void InAppBundleScheduler::AddedAvailableBundle(Bundle bundle) {
  _schedulerShowingBundleOffer->AddToShow(bundle);
  if (IsNoticed(bundle)) return;
  _rxHasNewBundleAvailable = true;
  // One waiter is enough for several new bundles, because the next store panel to close marks the
  // whole list as noticed.
  _waiterCloseInAppShopForUpdateNotification =
      _panelHelper->Panels()
          .Removed()
          .AsStream()
          .Where([](const ItemChange<Panel*>& closed) { return dynamic_cast<IStorePanel*>(closed.Item) != nullptr; })
          .First()
          .Subscribe([this](const ItemChange<Panel*>&) { OnClosedInAppShopPopup(); });
}

void InAppBundleScheduler::OnClosedInAppShopPopup() {
  // Covers all bundles on sale at this moment, including those added while the store was open. The
  // test keeps a name from being stored twice.
  for (const Bundle bundle : _rxAvailableBundlesSortedByConfig)
    if (!IsNoticed(bundle)) _inappShopProfile->ShowedNotificationOneTimeByProductName.push_back(bundle->ProductName);
  _rxHasNewBundleAvailable = false;
}

// Called after a purchase, which may have removed the last new bundle. An empty list counts as all
// noticed, because all_of is then true, so the flag goes down and the waiter ends. If a new bundle
// is left, the waiter must stay to mark it later.
void InAppBundleScheduler::UpdateNotificationState() {
  const bool areAllNoticed =
      std::ranges::all_of(_rxAvailableBundlesSortedByConfig, [this](Bundle bundle) { return IsNoticed(bundle); });
  if (areAllNoticed) _waiterCloseInAppShopForUpdateNotification.Dispose();
  _rxHasNewBundleAvailable = !areAllNoticed;
}

// ---- buying

Task<bool> InAppBundleScheduler::TryPurchaseBundleAsync(Bundle bundle) {
  const std::string& name = bundle->ProductName;
  // Asks the profile anew on each call, because the answer can change during the wait below.
  const auto isBought = [&] { return _inappShopProfile->ProductBoughtCount.Contains(name); };
  const ProductConfigModel* product = GetInAppProductConfigByBundle(bundle);
  // A bundle that is already bought gives true without a new purchase; one without a product gives
  // false.
  if (!product || isBought()) co_return isBought();
  // The insertion both tests and marks the purchase, so a second press during the wait gets false
  // and starts nothing.
  if (!_runningPurchases.insert(name).second) {
    CoreLogger::LogError(Tag, "Purchase of " + name + " already in progress");
    co_return false;
  }
  // Frees the name on every way out, so a failed purchase can be tried again.
  const ScopeExit ended([&] { _runningPurchases.erase(name); });
  co_await _buyer->BuyAndWaitForGrantAsync(product->ToProductDef());
  // Success is read from the profile, so true means that the purchase was recorded there.
  co_return isBought();
}

void InAppBundleScheduler::OnPurchased(const PurchaseInfo& info) {
  // Only names with the Bundle marker go on. CheckBundles demands that marker, since a bundle
  // without it would stay in the list after being bought.
  if (!ProductNameMarkers::Has(info.ProductName, ProductNameMarkers::Bundle)) return;
  const std::vector<Bundle>& available = _rxAvailableBundlesSortedByConfig.Items();
  const auto bought = std::ranges::find(available, info.ProductName, &InAppBundleConfigModel::ProductName);
  // The bundle may be missing from the list, for example when its condition doesn't hold yet.
  // Removing it also closes a BundleOfferPopup that shows it.
  if (bought != available.end()) _rxAvailableBundlesSortedByConfig.RemoveAt(bought - available.begin());
  // Must follow the removal, or the bought bundle would still count as new.
  UpdateNotificationState();
}

}  // namespace Tidewell
