#include "game/farm/upgrades/GalleryUpgradeElementView.h"

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/ui/animation/LevelUpEffect.h"

namespace Tidewell {

void GalleryUpgradeElementView::DescribeFields(FieldList<GalleryUpgradeElementView>& f) {
  FIELD(_elementTitleText).Required();
  FIELD(_elementIcon).Required();
  FIELD(_moneyButton).Required();
  FIELD(_adsButton).Required();
  FIELD(_priceText).Required();
  FIELD(_levelText).Required();
  FIELD(_levelRoot).Required();
  FIELD(_maxText).Required();
  FIELD(_adsText).Required();
  FIELD(_valueText).Tip("shows the current and the next value");
  FIELD(_upgradeCondition).Required();
  FIELD(_upgradeConditionText).Required();
  FIELD(_levelUpEffect);
  FIELD(_notEnoughMoneyColor);
  FIELD(_valueTextFormat).Tip("{0}: current value, {1}: next value");
  FIELD(_levelTextFormat).Tip("{0}: levels bought, {1}: the level counted from 1");
  FIELD(_singleRewardFormat).Tip("button text when one advertisement is needed");
  FIELD(_multiplyRewardFormat).Tip("{0}: advertisements watched, {1}: needed");
}

GalleryUpgradeElementView* GalleryUpgradeElementView::Factory::Create(
    const TemplateRef<GalleryUpgradeElementView>& elementTemplate, SceneObject& parent) {
  return elementTemplate.Instantiate(*_container, &parent);
}

void GalleryUpgradeElementView::Initialize(Tidewell::GalleryUpgradeType type, GalleryUpgradesManager& upgradesManager,
                                           const GalleryUpgradeTypeViewData* viewData, AdsService& adsService) {
  _galleryUpgradeType = type;
  _upgradesManager = &upgradesManager;
  _viewData = viewData ? *viewData : GalleryUpgradeTypeViewData();
  _elementTitleText->SetText(_viewData.UpgradeDisplayName.empty() ? EnumName(type) : _viewData.UpgradeDisplayName);
  _elementIcon->SetIcon(_viewData.UpgradeIcon);
  _maxText->Owner().SetActive(false);
  _isHandleClick = true;

  _subscriptions += _moneyButton->Clicked().Subscribe([this] {
    if (_isHandleClick) _rxBuyClicked.Send(false);
  });
  _subscriptions += _adsButton->Clicked().Subscribe([this] {
    if (std::exchange(_isHandleClick, false)) _rxBuyClicked.Send(true);
  });
  _subscriptions +=
      adsService.IsRewardReady().Subscribe([this](bool isReady) { _adsButton->SetInteractable(isReady); });
  if (const auto* hasUpgrade = upgradesManager.GetRxHasUpgrade(type))
    _subscriptions += hasUpgrade->SubscribeToChanges([this](bool) { UpdateView(); });
  if (const auto* level = upgradesManager.TryGetRxProgressValueFor(type))
    _subscriptions += level->SubscribeToChanges([this](int) { UpdateView(); });
  _subscriptions += upgradesManager.ConditionChanged().Subscribe([this] { UpdateView(); });
  UpdateView();
}

void GalleryUpgradeElementView::Dispose() { _subscriptions.Clear(); }

const std::string& GalleryUpgradeElementView::UpgradeName() const { return _elementTitleText->Text(); }

void GalleryUpgradeElementView::UpdateView() {
  const auto info = _upgradesManager->GetStateInfo(_galleryUpgradeType);
  if (info.IsMaxUpgraded) return SetMaxUpgradeState();
  ShowValue(info.UpgradeProgress, true);
  _levelText->SetText(_levelTextFormat, info.UpgradeProgress, info.UpgradeProgress + 1);
  _priceText->SetText(info.MoneyPrice < 1 ? "FREE" : CashStringExtension::ToStringAsFormattedView(info.MoneyPrice));
  bool isMaxLevelReached = false;
  const bool canBuy = _upgradesManager->CanUpgradeStat(_galleryUpgradeType, isMaxLevelReached);
  _moneyButton->SetInteractable(canBuy);
  _priceText->SetColor(canBuy ? std::nullopt : std::optional(_notEnoughMoneyColor));
  if (info.NeededRewards < 2)
    _adsText->SetText(_singleRewardFormat);
  else
    _adsText->SetText(_multiplyRewardFormat, info.CurrentRewardsProgress, info.NeededRewards);
  if (!info.IsConditionCompleted) _upgradeConditionText->SetText(info.ConditionDescription);
  _upgradeCondition->SetActive(!info.IsConditionCompleted);
  _moneyButton->Owner().SetActive(info.IsConditionCompleted);
  _adsButton->Owner().SetActive(info.IsConditionCompleted && info.NeededRewards > 0);
}

void GalleryUpgradeElementView::SetMaxUpgradeState() {
  const Property<int>* level = _upgradesManager->TryGetRxProgressValueFor(_galleryUpgradeType);
  ShowValue(level ? level->Get() : 0, false);
  _maxText->Owner().SetActive(true);
  _moneyButton->Owner().SetActive(false);
  _adsButton->Owner().SetActive(false);
  _levelRoot->SetActive(false);
}

void GalleryUpgradeElementView::ShowValue(int level, bool hasNext) {
  if (_levelUpEffect) _levelUpEffect->ShowLevel(level);
  if (!_valueText) return;
  const auto value = [this](int at) {
    return _viewData.FormatValue(_upgradesManager->GetStatValue(_galleryUpgradeType, at));
  };
  if (hasNext)
    _valueText->SetText(_valueTextFormat, value(level), value(level + 1));
  else
    _valueText->SetText(value(level));
}

}  // namespace Tidewell
