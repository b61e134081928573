#pragma once
#include "game/Game.h"

namespace Engine {
class Box;
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AdsService;
struct ProductConfigModel;
struct ProductDef;
}  // namespace Zolt::Core

// The store's tiles of crystals and loot boxes. A tile takes the payment and reports it; its host grants the item. A
// tile works from Initialize to Dispose, which may also be called without Initialize.
namespace Tidewell {

class CurrencyStorage;
struct CurrencyViewsConfig;
class FreeCrystalsAccessibilityTracker;
struct FreeCrystalsModel;
class FreeLootBoxAccessibilityTracker;
class InappShopProfile;
struct LootBoxForAdsModel;
struct LootBoxForCurrencyModel;
struct LootBoxWithProgressionCostModel;
class ProductBuyer;
class PurchaseJournal;

// The gift of crystals, or the countdown to the next.
class FreeCrystalsView : public Component {
 public:
  DECLARE_FIELDS(FreeCrystalsView);
  void Initialize(const FreeCrystalsModel& configModel, FreeCrystalsAccessibilityTracker& tracker,
                  std::function<void(int)> onRewardCollected);
  void Dispose() { _trackerDisposable.Clear(); }

 private:
  Link<SceneObject> _notificationRoot;
  Link<SceneObject> _timerRoot;
  Link<SceneObject> _buttonRoot;
  Link<Button> _button;
  Link<Label> _timerText;
  Link<Label> _crystalsAmountText;

  Subscriptions _trackerDisposable;
};

// A pack of crystals for real money. From the payment to the grant, a wheel replaces its button.
class InappCrystalsView : public Component {
 public:
  DECLARE_FIELDS(InappCrystalsView);
  const std::string& ProductName() const { return _productName; }
  // Without a product (`config` is null), logs an error and hides the tile.
  void Initialize(const ProductConfigModel* config, ProductBuyer& buyer, const PurchaseJournal& journal,
                  std::function<void(const ProductDef&)> onBuyClicked);
  void Dispose() { _subscriptions.Clear(); }

 private:
  void SetCrystalsAmount(const ProductConfigModel& config);
  void SetPending(bool isPending);

  std::string _productName;
  Link<Button> _button;
  Link<SceneObject> _pendingRoot;
  Link<Label> _costText;
  Link<Label> _crystalsAmountText;

  Subscriptions _subscriptions;
};

// A loot box for rewarded advertisements. All such tiles share one saved count of the advertisements watched.
class AdLootBoxView : public Component {
 public:
  static constexpr const char* REWARD_SAVES_KEY = "AdLootBox";

  DECLARE_FIELDS(AdLootBoxView);
  // `onButtonClicked` is called when a box is earned: also after Dispose, if its advertisement was playing by then.
  void Initialize(CurrencyStorage& currencyStorage, const LootBoxForAdsModel& config, Property<int>& dailyOpenedCount,
                  std::function<void()> onButtonClicked, AdsService& adsService,
                  FreeLootBoxAccessibilityTracker& tracker);
  void Dispose();

 private:
  void ConfigureView();
  void ActivateFreeState(int rewardsCount);
  void ActivateWaitState() { ShowState(false); }
  void ShowState(bool isFree);
  Task<> OnButtonClicked(std::function<void()> onEarned);

  Link<SceneObject> _notificationRoot;
  Link<SceneObject> _adImage;
  Link<SceneObject> _timerRoot;
  Link<SceneObject> _buttonRoot;
  Link<SceneObject> _leftAmountRoot;
  Link<Button> _button;
  Link<Label> _timerText;
  Link<Label> _cardsCount;
  Link<Label> _buttonText;
  Link<Label> _lootBoxesLeftCount;
  std::string _cardsCountFormat = "{0}";
  std::string _buttonFreeFormat;
  std::string _buttonSingleAdFormat;
  std::string _buttonMultiplyAdFormat = "{0}/{1}";
  std::string _lootBoxesLeftCountFormat = "{0}";

  CurrencyStorage* _currencyStorage = nullptr;
  const LootBoxForAdsModel* _config = nullptr;
  Property<int>* _dailyOpenedCount = nullptr;
  AdsService* _adsService = nullptr;
  FreeLootBoxAccessibilityTracker* _tracker = nullptr;
  Subscriptions _trackerDisposable;
  Subscription _adsServiceDisposable;
  int _currentTargetAmount = 0;
  CancellationSource _adsTokenSource;
};

// A loot box at a fixed price. A price in crystals can always be pressed, and leads to the packs if they are short.
class LootBoxForCurrencyView : public Component {
 public:
  DECLARE_FIELDS(LootBoxForCurrencyView);
  // `onButtonClicked` is called after a successful payment.
  void Initialize(const CurrencyViewsConfig& currencyViewsConfig, CurrencyStorage& currencyStorage,
                  const LootBoxForCurrencyModel& config, std::function<void()> onButtonClicked);
  void Dispose() { _subscriptions.Clear(); }

 protected:
  virtual int GetPrice() const;
  virtual void OnPaid() {}

 private:
  void SetPrice();
  Task<bool> TryPay();
  Task<> OnButtonClicked();

  Link<Button> _button;
  Color _defaultCostColor;
  Color _insufficientCrystalsColor;
  Link<Box> _buttonBackground;
  std::string _affordableStyle;
  std::string _insufficientStyle;
  Link<Label> _cardsCount;
  Link<Label> _buttonText;
  Link<Image> _currencyImage;
  std::string _cardsCountFormat = "{0}";
  std::string _lootBoxName;

  CurrencyStorage* _currencyStorage = nullptr;
  const LootBoxForCurrencyModel* _config = nullptr;
  std::function<void()> _onButtonClicked;
  Subscriptions _subscriptions;
};

// A loot box whose price rises with the saved number of purchases.
class LootBoxWithCostProgression : public LootBoxForCurrencyView {
 public:
  FIELDS(LootBoxWithCostProgression) { f.Base<LootBoxForCurrencyView>(); }
  void Initialize(InappShopProfile& shopProfile, const CurrencyViewsConfig& currencyViewsConfig,
                  CurrencyStorage& currencyStorage, const LootBoxWithProgressionCostModel& config,
                  std::function<void()> onButtonClicked);

 protected:
  int GetPrice() const override;
  void OnPaid() override;

 private:
  const LootBoxWithProgressionCostModel* _configWithProgression = nullptr;
  InappShopProfile* _shopProfile = nullptr;
};

}  // namespace Tidewell
