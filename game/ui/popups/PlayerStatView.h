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

// One row of PlayerUpgradesTab: a stat and the buttons that buy its next level.
class PlayerStatView : public Component {
 public:
  struct Click {
    bool IsAds = false;
    int Amount = 0;  // number of ads, or price in Money
  };

  DECLARE_FIELDS(PlayerStatView);
  void Initialize(AdsService& adsService);
  void DeInitialize();
  const Subject<Click>& RxUpgradeButtonClicked() const { return _upgradeButtonClicked; }

  void UpdateView(int level, int price, int currentRewardsWatched, int targetRewardsCount,
                  bool hasEnoughMoneyForUpgrade);
  void SetMaxLevelReachedState(int level);
  // `nextValue` is nullopt at the last level.
  void ShowValue(float value, std::optional<float> nextValue);

 private:
  Link<Label> _statLvlText;
  std::string _statLvlFormat = "Lvl. {0}";
  Link<LevelUpEffect> _levelUpEffect;
  Link<Label> _statValueText;
  std::string _statValueFormat = "{0}";
  std::string _statChangeFormat = "{0} > {1}";
  Link<Label> _priceText;
  std::string _priceTextFormat = "{0}";
  Color _notEnoughMoneyColor{0xC42B1C};
  Link<Label> _adsText;
  std::string _singleRewardTextFormat;
  std::string _severalRewardTextFormat = "{0}/{1}";
  Link<Button> _upgradeForAdButton;
  Link<Button> _upgradeForMoneyButton;
  Link<SceneObject> _maxPanel;

  int _price = 0;
  int _rewardsCount = 0;
  Subject<Click> _upgradeButtonClicked;
  Subscriptions _buttonDisposables;
};

}  // namespace Tidewell
