#pragma once
#include "game/Game.h"

namespace Engine {
class Button;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AdsService;
}

namespace Tidewell {

class LevelUpEffect;
struct UpgradeStateInfo;

// Base of a row that sells the levels of one upgrade. It shows the buttons that buy the next level, or what that level
// requires.
class BaseUpgradeElement : public Component {
 public:
  DECLARE_FIELDS(BaseUpgradeElement);
  void Dispose() { _lifeCycleDisposables.Clear(); }

  // True for the advertisement button. After that, the row ignores both buttons until AllowClickHandling.
  const Subject<bool>& RxBuyClicked() const { return _buyClicked; }
  void AllowClickHandling() { _isHandleClick = true; }
  void UpdateView();

 protected:
  // Shows the upgrade, and follows its changes until Dispose. Both properties may be null.
  void Initialize(const Property<bool>* hasUpgrade, const Property<int>* level, AdsService& adsService);

  virtual UpgradeStateInfo GetStateInfo() const = 0;
  // Whether the next level can be bought with Money now.
  virtual bool CanUpgrade() const = 0;
  virtual std::string FormatPrice(int price) const = 0;
  // Shows what the upgrade gives at `level`.
  virtual void ShowValue(int /*level*/, bool /*hasNextLevel*/) {}

  Subscriptions _lifeCycleDisposables;

 private:
  void OnClicked(bool isAds);
  void SetMaxUpgradeState();
  void ShowButtons(bool isMoneyShown, bool isAdsShown);

  Link<Button> _moneyButton, _adsButton;
  Link<Label> _priceText, _levelText, _adsText, _upgradeConditionText;
  Link<SceneObject> _levelRoot, _maxText, _upgradeCondition;
  Link<LevelUpEffect> _levelUpEffect;
  std::string _levelTextFormat = "{0}", _singleRewardFormat, _multiplyRewardFormat = "{0}/{1}";
  Color _notEnoughMoneyColor{0xC42B1C};

  const Property<int>* _level = nullptr;
  bool _isHandleClick = false;
  Subject<bool> _buyClicked;
};

}  // namespace Tidewell
