#pragma once
#include "game/store/common/Rewards.h"
#include "game/store/common/StoreRecords.h"

namespace Tidewell {

struct DailyRewardContent;
struct DailyRewardPurchasableModel;
struct InappShopConfig;
class InappShopProfile;
class InGameTimer;
class LootBoxOpener;
struct ManagerCardData;
struct ManagerCardsConfig;
struct MaxPurchaseZonePriceService;
class OldMallConfigsProviderService;

// The store's three daily deals: a sequence of rewards for advertisements, and two slots that can each be bought once.
// They are drawn at the start of each server day, and those not sold again in the next mall, whose prices differ. The
// save keeps them. It never requests a save.
class DailyRewardManager : public Object {
 public:
  enum class SlotVariant { None = 0, First = 1, Second = 2 };
  // Shows granted rewards, and ends when the player has closed the popup.
  using ShowRewards = std::function<Task<>(Rewards)>;

  static constexpr const char* PURCHASABLE_REWARD_ID_FIRST = "DailyPurchasableRewardCardDropFirst";
  static constexpr const char* PURCHASABLE_REWARD_ID_SECOND = "DailyPurchasableRewardCardDropSecond";
  static constexpr const char* AdRewardOperation = "InappDailyAdReward";

  explicit DailyRewardManager(ShowRewards showRewardedPopup) : _showRewardedPopup(std::move(showRewardedPopup)) {}
  void Construct(InappShopConfig& config, InappShopProfile& inappProfile, CurrencyStorage& currencyStorage,
                 InGameTimer& inGameTimer, OldMallConfigsProviderService& mallConfigsProvider,
                 ManagerCardsStorage& cardsStorage, LootBoxOpener& lootBoxOpener,
                 MaxPurchaseZonePriceService& maxPurchaseZonePriceService);
  void Initialize() { ConfigureRewards(); }
  void Dispose() { _refreshTimer.Dispose(); }

  // The time to the next refresh as text, every frame.
  const Subject<std::string>& RxTimerUpdated() const { return _rxTimerUpdated; }
  // Sent after a refresh, a claim or a purchase.
  const Signal& RxDealsChanged() const { return _rxDealsChanged; }

  // The current deal, or the last one once all are claimed. Null if none is configured.
  const DailyRewardAdSaveModel* AdSaveModel() const;
  int RewardAdsLeftAmount() const;
  const Property<bool>& RxIsAdRewardReadyToCollect() const { return _rxIsAdRewardReadyToCollect; }
  // Grants the current deal, if one is ready; the caller has shown its advertisements. Ends with the reward popup.
  Task<> ClaimAdReward();

  // These three log an error and throw std::out_of_range for SlotVariant::None.
  // Null if no deal could be drawn.
  const DailyPurchasableSaveModel* GetSlotRewardModel(SlotVariant slot) const;
  bool IsSlotBought(SlotVariant slot) const;
  // Does nothing if the slot is bought already or the payment fails. Ends with the reward popup.
  Task<> TryBuySlot(SlotVariant slot);

  const ManagerCardData* GetManagerCardData(BaseCardType cardType) const;

 private:
  struct Slot {
    const DailyRewardPurchasableModel& Config;
    std::optional<DailyPurchasableSaveModel>& Deal;
    Property<bool>& IsCollected;
    const char* Id;
  };

  Slot GetSlot(SlotVariant slot) const;
  void ConfigureRewards();
  void ResetSaves();
  void GenerateAdReward();
  void GenerateSlotReward(const Slot& slot);
  template <class TDeal>
  TDeal Draw(const DailyRewardContent& content);
  template <class TDeal>
  Rewards Grant(const TDeal& deal, const std::string& operation);
  int Scale(float coefficient) const;

  const InappShopConfig* _config = nullptr;
  InappShopProfile* _inappProfile = nullptr;
  InGameTimer* _inGameTimer = nullptr;
  const ManagerCardsConfig* _cardsConfig = nullptr;
  ManagerCardsStorage* _cardsStorage = nullptr;
  LootBoxOpener* _lootBoxOpener = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  const MaxPurchaseZonePriceService* _maxPurchaseZonePriceService = nullptr;
  ShowRewards _showRewardedPopup;

  Subject<std::string> _rxTimerUpdated;
  Signal _rxDealsChanged;
  Property<bool> _rxIsAdRewardReadyToCollect;
  Subscription _refreshTimer;
};
ENUM_NAMES(DailyRewardManager::SlotVariant, None, First, Second)

}  // namespace Tidewell
