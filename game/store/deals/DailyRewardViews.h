#pragma once
#include "engine/data/ConfigRef.h"
#include "game/store/deals/DailyRewardManager.h"

namespace Engine {
class Box;
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AdsService;
}

// The tiles of the daily deals. Each follows DailyRewardManager from Initialize to Dispose.
namespace Tidewell {

struct DailyRewardIconsConfig;

// The picture, name and amount of a deal's reward.
class DailyRewardView : public Component {
 public:
  DECLARE_FIELDS(DailyRewardView);

 protected:
  template <class TDeal>
  void ShowReward(const TDeal& deal, const DailyRewardManager& manager, const std::string& cardsFormat);

  ConfigRef<DailyRewardIconsConfig> _iconsConfig;
  Link<Button> _button;
  Link<Label> _buttonText;

 private:
  Link<SceneObject> _cardNameRoot;
  Link<Image> _rewardImage;
  Link<Image> _rewardIcon;
  Link<Label> _cardName;
  Link<Label> _rewardCount;
};

// The deal for advertisements. The number watched so far is part of the save.
class DailyRewardAdView : public DailyRewardView {
 public:
  static constexpr const char* REWARD_SAVES_KEY = "DailyRewardAd";

  DECLARE_FIELDS(DailyRewardAdView);
  void Initialize(CurrencyStorage& currencyStorage, AdsService& adsService, DailyRewardManager& manager);
  // Cancels an advertisement that is still loading. One that is playing ends in its reward.
  void Dispose();

 private:
  void UpdateSlotView();
  Task<> OnButtonClicked();

  Link<SceneObject> _notificationRoot;
  Link<SceneObject> _adImage;
  Link<SceneObject> _buttonRoot;
  Link<SceneObject> _leftAmountRoot;
  Link<SceneObject> _allRewardsCollectedView;
  Link<Label> _rewardsLeftCount;
  std::string _rewardCountFormat = "x{0}";
  std::string _buttonFreeFormat;
  std::string _buttonSingleAdFormat;
  std::string _buttonMultiplyAdFormat = "{0}/{1}";
  std::string _rewardsLeftCountFormat = "{0}";

  CurrencyStorage* _currencyStorage = nullptr;
  AdsService* _adsService = nullptr;
  DailyRewardManager* _manager = nullptr;
  int _currentTargetAmount = 0;
  bool _isClaiming = false;
  CancellationSource _adsTokenSource;
  Subscriptions _subscriptions;
};

// A deal with a price. A price in crystals can always be pressed, and leads to the crystal packs if they are short.
class DailyRewardPurchasableView : public DailyRewardView {
 public:
  DECLARE_FIELDS(DailyRewardPurchasableView);
  void Initialize(CurrencyStorage& currencyStorage, DailyRewardManager& rewardManager);
  void Dispose() { _subscriptions.Clear(); }

 private:
  void UpdateView();
  void UpdateAffordability();

  DailyRewardManager::SlotVariant _slotVariant = DailyRewardManager::SlotVariant::None;
  Link<SceneObject> _alreadyBoughtMarkView;
  Color _defaultCostColor;
  Color _insufficientCurrencyColor;
  Link<Box> _buttonBackground;
  std::string _affordableStyle;
  std::string _insufficientStyle;
  Link<Image> _currencyImage;
  std::string _cardsCountFormat = "x{0}";

  const CurrencyStorage* _currencyStorage = nullptr;
  DailyRewardManager* _rewardManager = nullptr;
  Subscriptions _subscriptions;
};

// The countdown to the next deals.
class DailyRewardRefreshTimer : public Component {
 public:
  DECLARE_FIELDS(DailyRewardRefreshTimer);
  void Initialize(const DailyRewardManager& manager);
  void Dispose() { _timerDisposable.Dispose(); }

 private:
  Link<Label> _timerText;
  std::string _timerFormat = "{0}";
  Subscription _timerDisposable;
};

}  // namespace Tidewell
