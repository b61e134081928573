#pragma once
#include <deque>

#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Engine {
class Joystick;
}

namespace Zolt::Core {
class InAppConfig;
class PanelHelper;
template <class TPanel>
class PanelLoader;
struct ProductConfigModel;
struct PurchaseInfo;
}  // namespace Zolt::Core

namespace Tidewell {

class BundleOfferPopup;
class GameConditionsController;
struct InAppBundleConfigModel;
struct InAppBundlesConfig;
class InappShopProfile;
class InappShopPurchaseHandler;
class NoIntersectingScreensTracker;
class ProductBuyer;

// Offers each bundle from the completion of its condition until it is bought, announces it once with a popup, and runs
// its purchase.
class InAppBundleScheduler : public Object, public IBeginable, public IDisposable {
 public:
  using Bundle = const InAppBundleConfigModel*;

  // Shows the queued popups one after another, each when nothing else is on the screen.
  class SchedulerShowingBundleOffer : public Object {
   public:
    // The rest of the queue waits for the next AddToShow.
    static constexpr int MAX_SHOWING_OFFERS_PER_TIME = 3;

    // `joystick` may be null.
    void Construct(InappShopProfile& profile, NoIntersectingScreensTracker& tracker,
                   PanelLoader<BundleOfferPopup>& loader, Joystick* joystick);
    // Ignores a bundle whose popup has been shown before.
    void AddToShow(Bundle bundle);

   private:
    Task<> RunShowingBundlePopups();
    Task<> ShowPopup(Bundle bundle);

    std::deque<Bundle> _queueShowingBundleOffers;
    NoIntersectingScreensTracker* _noIntersectingScreensTracker = nullptr;
    PanelLoader<BundleOfferPopup>* _bundleOfferPopupLoader = nullptr;
    InappShopProfile* _inappShopProfile = nullptr;
    Weak<Joystick> _joystick;
    bool _isRunShowingBundleOffers = false;
  };

  void Construct(Container& container, GameConditionsController& conditionsController,
                 InappShopPurchaseHandler& purchaseHandler, InAppBundlesConfig& bundlesConfig,
                 InappShopProfile& profile, ProductBuyer& buyer, InAppConfig& inAppConfig, PanelHelper& panelHelper);
  void Begin() override;
  void Dispose() override;

  const ReactiveList<Bundle>& AvailableBundlesSortedByConfig() const { return _rxAvailableBundlesSortedByConfig; }
  // True from the arrival of a bundle until the store has been closed once.
  const Property<bool>& RxHasNewBundleAvailable() const { return _rxHasNewBundleAvailable; }
  bool IsNoticed(Bundle bundle) const;
  // Null if the catalogue lacks it.
  const ProductConfigModel* GetInAppProductConfigByBundle(Bundle bundle) const;

  // Blocks the input until the bundle is granted (true) or the attempt has failed. Never charges for a bundle that is
  // already paid for.
  Task<bool> TryPurchaseBundleAsync(Bundle bundle);

 private:
  void OfferWhenUnlocked(Bundle bundle, std::size_t configIndex);
  void AddedAvailableBundle(Bundle bundle);
  void OnClosedInAppShopPopup();
  void UpdateNotificationState();
  void OnPurchased(const PurchaseInfo& info);

  const InAppConfig* _inAppConfig = nullptr;
  PanelHelper* _panelHelper = nullptr;
  ProductBuyer* _buyer = nullptr;
  InappShopProfile* _inappShopProfile = nullptr;
  const InAppBundlesConfig* _inAppBundlesConfig = nullptr;
  InappShopPurchaseHandler* _purchaseHandler = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;

  Ref<SchedulerShowingBundleOffer> _schedulerShowingBundleOffer;
  Property<bool> _rxHasNewBundleAvailable;
  ReactiveList<Bundle> _rxAvailableBundlesSortedByConfig;
  std::set<std::string> _runningPurchases;  // product names
  Subscriptions _lifeCycleDisposable;
  Subscription _waiterCloseInAppShopForUpdateNotification;
};

}  // namespace Tidewell
