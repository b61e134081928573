#include "game/ui/popups/PlayerStatView.h"

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/ads/AdsService.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/ui/animation/LevelUpEffect.h"

namespace Tidewell {

void PlayerStatView::DescribeFields(FieldList<PlayerStatView>& f) {
  FIELD(_statLvlText).Required();
  FIELD(_statLvlFormat);
  FIELD(_levelUpEffect);
  FIELD(_statValueText).Required();
  FIELD(_statValueFormat).Tip("for the value of one level");
  FIELD(_statChangeFormat).Tip("{0}: now, {1}: after the next level");
  FIELD(_priceText).Required();
  FIELD(_priceTextFormat);
  FIELD(_notEnoughMoneyColor);
  FIELD(_adsText).Required();
  FIELD(_singleRewardTextFormat).Tip("used when one ad is enough");
  FIELD(_severalRewardTextFormat).Tip("{0}: seen, {1}: needed");
  FIELD(_upgradeForAdButton).Required();
  FIELD(_upgradeForMoneyButton).Required();
  FIELD(_maxPanel).Required();
}

void PlayerStatView::Initialize(AdsService& adsService) {
  _buttonDisposables += _upgradeForAdButton->Clicked().Subscribe(
      [this] { _upgradeButtonClicked.Send({.IsAds = true, .Amount = _rewardsCount}); });
  _buttonDisposables += _upgradeForMoneyButton->Clicked().Subscribe(
      [this] { _upgradeButtonClicked.Send({.IsAds = false, .Amount = _price}); });
  _buttonDisposables +=
      adsService.IsRewardReady().Subscribe([this](bool isReady) { _upgradeForAdButton->SetInteractable(isReady); });
}

void PlayerStatView::DeInitialize() { _buttonDisposables.Clear(); }

void PlayerStatView::UpdateView(int level, int price, int currentRewardsWatched, int targetRewardsCount,
                                bool hasEnoughMoneyForUpgrade) {
  _price = price;
  _rewardsCount = targetRewardsCount;
  _statLvlText->SetText(_statLvlFormat, level);
  if (_levelUpEffect) _levelUpEffect->ShowLevel(level);
  if (price < 1)
    _priceText->SetText("Free");
  else
    _priceText->SetText(_priceTextFormat, CashStringExtension::ToStringAsFormattedView(price));
  if (targetRewardsCount < 2)
    _adsText->SetText(_singleRewardTextFormat);
  else  // the next mall starts at the first level again, but keeps the count; one more is needed in any case
    _adsText->SetText(_severalRewardTextFormat, std::min(currentRewardsWatched, targetRewardsCount - 1),
                      targetRewardsCount);
  _upgradeForMoneyButton->SetInteractable(hasEnoughMoneyForUpgrade);
  _priceText->SetColor(hasEnoughMoneyForUpgrade ? std::nullopt : std::optional(_notEnoughMoneyColor));
  _maxPanel->SetActive(false);
}

void PlayerStatView::SetMaxLevelReachedState(int level) {
  _statLvlText->SetText(_statLvlFormat, level);
  if (_levelUpEffect) _levelUpEffect->ShowLevel(level);
  _upgradeForAdButton->Owner().SetActive(false);
  _upgradeForMoneyButton->Owner().SetActive(false);
  _maxPanel->SetActive(true);
}

void PlayerStatView::ShowValue(float value, std::optional<float> nextValue) {
  const std::string now = Format(_statValueFormat, value);
  _statValueText->SetText(nextValue ? Format(_statChangeFormat, now, Format(_statValueFormat, *nextValue)) : now);
}

}  // namespace Tidewell
