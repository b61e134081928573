#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"

namespace Engine {
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AdsService;
}

namespace Tidewell {

class GalleryUpgradesManager;
class LevelUpEffect;

// One row of GalleryUpgradesPopup: the upgrade's name, level and value, and the buttons that buy the next level.
class GalleryUpgradeElementView : public Component, public IDisposable {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    GalleryUpgradeElementView* Create(const TemplateRef<GalleryUpgradeElementView>& elementTemplate,
                                      SceneObject& parent);

   private:
    Container* _container = nullptr;
  };

  FIELDS(GalleryUpgradeElementView);
  // If `viewData` is null, the title is the enumerator's name.
  void Initialize(GalleryUpgradeType type, GalleryUpgradesManager& upgradesManager,
                  const GalleryUpgradeTypeViewData* viewData, AdsService& adsService);
  void Dispose() override;

  Tidewell::GalleryUpgradeType GalleryUpgradeType() const { return _galleryUpgradeType; }
  const std::string& UpgradeName() const;
  // The value is true for the advertisement button, which ignores further clicks until AllowClickHandling(true).
  const Subject<bool>& RxBuyClicked() const { return _rxBuyClicked; }
  void AllowClickHandling(bool isHandleClick) { _isHandleClick = isHandleClick; }

  void UpdateView();

 private:
  void SetMaxUpgradeState();
  void ShowValue(int level, bool hasNext);

  Link<Label> _elementTitleText;
  Link<Image> _elementIcon;
  Link<Button> _moneyButton;
  Link<Button> _adsButton;
  Link<Label> _priceText;
  Link<Label> _levelText;
  Link<SceneObject> _levelRoot;
  Link<Label> _maxText;
  Link<Label> _adsText;
  Link<Label> _valueText;
  Link<SceneObject> _upgradeCondition;
  Link<Label> _upgradeConditionText;
  Link<LevelUpEffect> _levelUpEffect;
  Color _notEnoughMoneyColor{0xE2523F};
  std::string _valueTextFormat = "{0} > {1}";
  std::string _levelTextFormat = "{0}";
  std::string _singleRewardFormat;
  std::string _multiplyRewardFormat = "{0}/{1}";

  Tidewell::GalleryUpgradeType _galleryUpgradeType = Tidewell::GalleryUpgradeType::WorkersSpeed;
  GalleryUpgradesManager* _upgradesManager = nullptr;
  GalleryUpgradeTypeViewData _viewData;
  bool _isHandleClick = true;
  Subject<bool> _rxBuyClicked;
  Subscriptions _subscriptions;
};

}  // namespace Tidewell
