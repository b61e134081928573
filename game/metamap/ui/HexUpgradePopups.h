#pragma once
#include "engine/core/Color.h"
#include "framework/ui/Popup.h"
#include "game/ui/animation/TweenAnimations.h"

namespace Engine {
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class CurrenciesProducerHexUpgradeController;
struct IHexLevelStateProvider;
class LevelLadderView;
class StockHexUpgradeController;
struct UpgradableHexPreviewData;

// What the two upgrade popups share: title, icon, stars and the upgrade button. They read their controller when they
// are shown and after each click, and hold no state of their own.
class BaseHexUpgradePopup : public PopupBase {
 public:
  DECLARE_FIELDS(BaseHexUpgradePopup);
  void Construct(AudioService& audioService) { _audioService = &audioService; }

 protected:
  void Initialize() override;
  void SetPreview(const UpgradableHexPreviewData& previewData);
  // Shows the price on the button, or hides the button for nullopt.
  void ShowUpgradeCost(std::optional<int> cost);

  virtual const IHexLevelStateProvider& LevelState() const = 0;
  virtual void Upgrade() = 0;
  virtual void UpdateDetails() = 0;
  // Until the next update of the view.
  void SetUpgradeCostColor(Color color);

 private:
  void OnUpgradeClicked();
  void UpdateView();

  Link<Image> _hexIcon;
  Link<Label> _upgradeTitle;
  std::string _upgradeTitleTexFormat = "{0}";
  Link<Button> _upgradeButton;
  Link<Label> _upgradeCostText;
  Color _cannotUpgradeCostColor{0xC42B1C};
  std::vector<Link<SceneObject>> _shopRangeStars;
  PunchScaleAnimation _upgradeAnimation;
  AudioService* _audioService = nullptr;
};

// The upgrade popup of shop and mall hexes. Call SetData() before Show().
class CoinsProducerHexUpgradePopup : public BaseHexUpgradePopup {
 public:
  DECLARE_FIELDS(CoinsProducerHexUpgradePopup);
  void SetData(const UpgradableHexPreviewData& previewData,
               Ref<CurrenciesProducerHexUpgradeController> upgradeController);

 protected:
  const IHexLevelStateProvider& LevelState() const override;
  void Upgrade() override;
  void UpdateDetails() override;

 private:
  Link<Label> _currentCapacityLimitText, _currentCoinsProductionText, _nextUpgradeValueText, _keyLevelCapacityText;
  std::string _currentCapacityLimitTextFormat, _currentCoinsProductionTextFormat, _nextUpgradeCapacityTextFormat,
      _nextUpgradeCoinsProductionTextFormat, _keyLevelCapacityTextFormat;
  Link<LevelLadderView> _levelLadder;
  Link<SceneObject> _upgradeCondition;
  Link<Label> _upgradeConditionText;
  Color _waitingCostColor{0xA9784C};
  Ref<CurrenciesProducerHexUpgradeController> _upgradeController;
};

// Call SetData() before Show().
class StockHexUpgradePopup : public BaseHexUpgradePopup {
 public:
  DECLARE_FIELDS(StockHexUpgradePopup);
  void SetData(const UpgradableHexPreviewData& previewData, Ref<StockHexUpgradeController> upgradeController);

 protected:
  const IHexLevelStateProvider& LevelState() const override;
  void Upgrade() override;
  void UpdateDetails() override;

 private:
  Link<Label> _levelText;
  std::string _levelTextFormat;
  Link<SceneObject> _maxStateObject;
  Ref<StockHexUpgradeController> _upgradeController;
};

}  // namespace Tidewell
