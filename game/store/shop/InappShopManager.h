#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/economy/currency/ICrystalsShop.h"
#include "game/economy/currency/IInappShop.h"
#include "game/store/common/Rewards.h"

namespace Zolt::Core {
class AudioService;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyWidgetsManager;
class DailyRewardManager;
class DailyRewardSeriesInAppController;
class FreeCrystalsAccessibilityTracker;
class FreeLootBoxAccessibilityTracker;
class GameConditionsController;
class InAppBundleScheduler;
class InappRewardPopup;
struct InappShopConfig;
class InappShopPopup;
class InappShopProfile;
class InappShopPurchaseHandler;
class InGameTimer;
class ProfilesMediator;

// The store as the rest of the game sees it: whether it is available, how many free things wait in it, and opening it.
// Shows the reward popup after each real-money purchase. Owns the free-item trackers and the daily deals.
class InappShopManager : public Object,
                         public ICrystalsShop,
                         public IInappShop,
                         public IInitializable,
                         public IBeginable,
                         public IDisposable {
 public:
  InappShopManager();
  ~InappShopManager() override;
  void Construct(Container& container, DailyRewardSeriesInAppController& dailyRewardSeries,
                 GameConditionsController& conditionsController, PanelLoader<InappRewardPopup>& rewardPopup,
                 InAppBundleScheduler& bundleScheduler, InappShopPurchaseHandler& purchaseHandler,
                 PanelLoader<InappShopPopup>& shopLoader, CurrencyWidgetsManager& widgetsManager,
                 ProfilesMediator& profilesMediator, RewardGranter& rewardGranter, InappShopConfig& config,
                 AudioService& audioService, InappShopProfile& profile, InGameTimer& timer);
  void Initialize() override;
  void Begin() override;
  void Dispose() override;

  const Property<bool>& RxCanShowShopButton() const override { return _rxCanShowShopButton; }
  const Property<int>& RxActiveNotificationsCount() const override { return _rxActiveNotificationsCount; }
  const BaseStaticConditionData& ActivationCondition() const override;

  void OpenShop(InappShopCategory focusedCategory) override { OpenShopAndWaitForClose(focusedCategory).Forget(); }
  // Like OpenShop. If the store is open already, the task ends at once.
  Task<> OpenShopAndWaitForClose(InappShopCategory focusedCategory);
  void OpenShopByCardTask(bool isCardPartOfStock) override {
    OpenShop(isCardPartOfStock ? InappShopCategory::CoinsLootBox : InappShopCategory::LootBox);
  }
  Task<> OpenCrystalsShopAndWaitForClose() override { return OpenShopAndWaitForClose(InappShopCategory::Crystals); }

  // Shows rewards that are granted already, after any earlier reward popup. Ends when the popup has closed.
  Task<> ShowRewardPopup(Rewards rewards);

 private:
  void CountWhileTrue(const Property<bool>& hasFreeItem);
  void ChangeActiveFreeOffersCount(int increment);
  void OnShopAvailable();
  Task<> OnBoughtSucceed(Rewards rewards);

  GameConditionsController* _conditionsController = nullptr;
  PanelLoader<InappShopPopup>* _shopLoader = nullptr;
  PanelLoader<InappRewardPopup>* _rewardPopup = nullptr;
  AudioService* _audioService = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
  RewardGranter* _rewardGranter = nullptr;
  const InappShopConfig* _inappShopConfig = nullptr;
  InAppBundleScheduler* _inAppBundleScheduler = nullptr;
  InappShopPurchaseHandler* _purchaseHandler = nullptr;
  CurrencyWidgetsManager* _widgetsManager = nullptr;
  DailyRewardSeriesInAppController* _dailyRewardSeriesInAppController = nullptr;

  std::unique_ptr<FreeCrystalsAccessibilityTracker> _crystalsTracker;
  std::unique_ptr<FreeLootBoxAccessibilityTracker> _lootBoxTracker;
  std::unique_ptr<FreeLootBoxAccessibilityTracker> _coinsLootBoxTracker;
  Ref<DailyRewardManager> _dailyRewardManager;
  Property<bool> _rxCanShowShopButton;
  Property<int> _rxActiveNotificationsCount;
  Subscriptions _subscriptions;
  bool _isShopOpened = false;
};

}  // namespace Tidewell
