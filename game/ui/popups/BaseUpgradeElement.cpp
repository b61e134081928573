#include "game/ui/popups/BaseUpgradeElement.h"

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/ui/animation/LevelUpEffect.h"

namespace Tidewell {

void BaseUpgradeElement::DescribeFields(FieldList<BaseUpgradeElement>& f) {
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
  FIELD(_multiplyRewardFormat).Tip("{0}: advertisements watched, {1}: needed");
  FIELD(_notEnoughMoneyColor);
}

void BaseUpgradeElement::Initialize(const Property<bool>* hasUpgrade, const Property<int>* level,
                                    AdsService& adsService) {
  _level = level;
  _maxText->SetActive(false);
  _isHandleClick = true;

  _lifeCycleDisposables += _moneyButton->Clicked().Subscribe([this] { OnClicked(false); });
  _lifeCycleDisposables += _adsButton->Clicked().Subscribe([this] { OnClicked(true); });
  _lifeCycleDisposables +=
      adsService.IsRewardReady().Subscribe([this](bool isReady) { _adsButton->SetInteractable(isReady); });
  if (hasUpgrade) _lifeCycleDisposables += hasUpgrade->SubscribeToChanges([this](bool) { UpdateView(); });
  if (level) _lifeCycleDisposables += level->SubscribeToChanges([this](int) { UpdateView(); });
  UpdateView();
}

void BaseUpgradeElement::OnClicked(bool isAds) {
  if (!_isHandleClick) return;
  _isHandleClick = !isAds;
  _buyClicked.Send(isAds);
}

void BaseUpgradeElement::UpdateView() {
  const UpgradeStateInfo state = GetStateInfo();
  const int level = _level ? _level->Get() : 0;
  _levelUpEffect->ShowLevel(level);
  ShowValue(level, !state.IsMaxUpgraded);
  if (state.IsMaxUpgraded) return SetMaxUpgradeState();

  _levelText->SetText(_levelTextFormat, state.UpgradeProgress, state.UpgradeProgress + 1);
  _priceText->SetText(state.MoneyPrice < 1 ? "FREE" : FormatPrice(state.MoneyPrice));
  const bool canUpgrade = CanUpgrade();
  _moneyButton->SetInteractable(canUpgrade);
  _priceText->SetColor(canUpgrade ? std::nullopt : std::optional(_notEnoughMoneyColor));
  // Advertisements stay counted on the next farm, where the same upgrade may need fewer. It always needs one more.
  const int watched = std::min(state.CurrentRewardsProgress, state.NeededRewards - 1);
  _adsText->SetText(state.NeededRewards < 2 ? _singleRewardFormat
                                            : Format(_multiplyRewardFormat, watched, state.NeededRewards));

  _upgradeConditionText->SetText(state.ConditionDescription);
  _upgradeCondition->SetActive(!state.IsConditionCompleted);
  ShowButtons(state.IsConditionCompleted, state.IsConditionCompleted && state.NeededRewards > 0);
}

void BaseUpgradeElement::SetMaxUpgradeState() {
  _maxText->SetActive(true);
  _levelRoot->SetActive(false);
  _upgradeCondition->SetActive(false);
  ShowButtons(false, false);
}

void BaseUpgradeElement::ShowButtons(bool isMoneyShown, bool isAdsShown) {
  _moneyButton->Owner().SetActive(isMoneyShown);
  _adsButton->Owner().SetActive(isAdsShown);
}

}  // namespace Tidewell
