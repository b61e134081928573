#include "game/mall/popups/StaffUpgradeElement.h"

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "game/mall/staff/StaffManagementUpgrader.h"
#include "game/ui/animation/LevelUpEffect.h"

namespace Tidewell {

void StaffUpgradeElement::DescribeFields(FieldList<StaffUpgradeElement>& f) {
  FIELD(_moneyButton).Required();
  FIELD(_adsButton).Required();
  FIELD(_priceText).Required();
  FIELD(_levelText).Required();
  FIELD(_levelRoot).Required();
  FIELD(_maxText).Required();
  FIELD(_adsText).Required();
  FIELD(_upgradeCondition).Required();
  FIELD(_upgradeConditionText).Required();
  FIELD(_levelUpEffect).Required();
  FIELD(_levelTextFormat).Tip("{0}: levels bought, {1}: one more");
  FIELD(_singleRewardFormat).Tip("used when one advertisement is enough");
  FIELD(_multiplyRewardFormat).Tip("{0}: watched, {1}: needed");
  FIELD(_notEnoughMoneyColor);
}

void StaffUpgradeElement::Initialize(StaffUpgradeType staffUpgradeType,
                                     const StaffManagementUpgrader& staffManagementUpgrader,
                                     const Property<bool>& hasUpgrade, AdsService& adsService) {
  _staffUpgradeType = staffUpgradeType;
  _staffManagementUpgrader = &staffManagementUpgrader;
  _maxText->SetActive(false);
  _isHandleClick = true;

  _subscriptions += _moneyButton->Clicked().Subscribe([this] { OnClicked(false); });
  _subscriptions += _adsButton->Clicked().Subscribe([this] { OnClicked(true); });
  _subscriptions +=
      adsService.IsRewardReady().Subscribe([this](bool isReady) { _adsButton->SetInteractable(isReady); });
  _subscriptions += hasUpgrade.SubscribeToChanges([this](bool) { UpdateView(); });
  _subscriptions +=
      staffManagementUpgrader.GetRxUpgradeProgress(staffUpgradeType).SubscribeToChanges([this](int) { UpdateView(); });
  UpdateView();
}

void StaffUpgradeElement::OnClicked(bool isAds) {
  if (!_isHandleClick) return;
  _isHandleClick = !isAds;
  _buyClicked.Send(isAds);
}

void StaffUpgradeElement::UpdateView() {
  _levelUpEffect->ShowLevel(_staffManagementUpgrader->GetRxUpgradeProgress(_staffUpgradeType));
  const auto state = _staffManagementUpgrader->GetStateInfo(_staffUpgradeType);
  if (state.IsMaxUpgraded) return SetMaxUpgradeState();

  _levelText->SetText(_levelTextFormat, state.UpgradeProgress, state.UpgradeProgress + 1);
  _priceText->SetText(state.MoneyPrice < 1 ? "FREE" : std::to_string(state.MoneyPrice));
  bool isMaxLevelReached = false;
  const bool canUpgrade = _staffManagementUpgrader->CanUpgradeStat(_staffUpgradeType, isMaxLevelReached);
  _moneyButton->SetInteractable(canUpgrade);
  _priceText->SetColor(canUpgrade ? std::nullopt : std::optional(_notEnoughMoneyColor));
  _adsText->SetText(state.NeededRewards < 2
                        ? _singleRewardFormat
                        : Format(_multiplyRewardFormat, state.CurrentRewardsProgress, state.NeededRewards));

  _upgradeConditionText->SetText(state.ConditionDescription);
  _upgradeCondition->SetActive(!state.IsConditionCompleted);
  ShowButtons(state.IsConditionCompleted);
}

void StaffUpgradeElement::SetMaxUpgradeState() {
  _maxText->SetActive(true);
  _levelRoot->SetActive(false);
  _upgradeCondition->SetActive(false);
  ShowButtons(false);
}

void StaffUpgradeElement::ShowButtons(bool areShown) {
  _moneyButton->Owner().SetActive(areShown);
  _adsButton->Owner().SetActive(areShown);
}

}  // namespace Tidewell
