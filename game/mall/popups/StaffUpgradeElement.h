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
class StaffManagementUpgrader;
enum class StaffUpgradeType;

// One row of a staff popup: a stat, and either the buttons that buy its next level or what that level requires.
class StaffUpgradeElement : public Component {
 public:
  FIELDS(StaffUpgradeElement);

  // The upgrader must stay valid until Dispose.
  void Initialize(StaffUpgradeType staffUpgradeType, const StaffManagementUpgrader& staffManagementUpgrader,
                  const Property<bool>& hasUpgrade, AdsService& adsService);
  void Dispose() { _subscriptions.Clear(); }

  // True for the advertisement button. After that, the row ignores both buttons until AllowClickHandling.
  const Subject<bool>& RxBuyClicked() const { return _buyClicked; }
  void AllowClickHandling() { _isHandleClick = true; }
  void UpdateView();

 private:
  void OnClicked(bool isAds);
  void SetMaxUpgradeState();
  void ShowButtons(bool areShown);

  Link<Button> _moneyButton, _adsButton;
  Link<Label> _priceText, _levelText, _adsText, _upgradeConditionText;
  Link<SceneObject> _levelRoot, _maxText, _upgradeCondition;
  Link<LevelUpEffect> _levelUpEffect;
  std::string _levelTextFormat, _singleRewardFormat, _multiplyRewardFormat;
  Color _notEnoughMoneyColor;

  StaffUpgradeType _staffUpgradeType{};
  const StaffManagementUpgrader* _staffManagementUpgrader = nullptr;
  bool _isHandleClick = false;
  Subject<bool> _buyClicked;
  Subscriptions _subscriptions;
};

}  // namespace Tidewell
