/*
 * Animates the slots of the endless offer and the rewards that pop out of a claimed one. A slot
 * view is filled from its view data, shrinks to nothing when claimed, and is then refilled and
 * grown back as another slot, so its methods have to undo what the claim left behind. The reward
 * grid likewise reuses a fixed set of items. Its GetMaxFlyDelay gives a time that fits the
 * rewardsMaxFlyDelay of PlayClaimedAnimation, which lets a slot stay until its last reward takes
 * off. The Play methods return their tweens to the caller.
 */
#include "game/store/offers/endless/EndlessOfferViews.h"

#include "engine/motion/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/store/cards/RewardViews.h"

namespace Tidewell {

// The durations start at 0 and the range allows 0, so a step can be made instant.
void InappEndlessOffersPopupConfig::DescribeFields(FieldList<InappEndlessOffersPopupConfig>& f) {
  CONFIG_FIELD(HideClaimedBuyButtonDuration).Range(0, 10);
  CONFIG_FIELD(HideClaimedBuyButtonEase);
  CONFIG_FIELD(ShowClaimedCheckmarkDuration).Range(0, 10);
  CONFIG_FIELD(ShowClaimedCheckmarkEase);
  CONFIG_FIELD(HideClaimedSlotDuration).Range(0, 10);
  CONFIG_FIELD(HideClaimedSlotEase);
  CONFIG_FIELD(ShowNewSlotDuration).Range(0, 10);
  CONFIG_FIELD(ShowNewSlotEase);
  CONFIG_FIELD(MoveSlotsDuration).Range(0, 10);
  CONFIG_FIELD(MoveSlotsEase);
}

// A negative ItemFlyDistancePixels is accepted and sends the items down.
void AnimatedRewardViewGridConfig::DescribeFields(FieldList<AnimatedRewardViewGridConfig>& f) {
  CONFIG_FIELD(ItemShowDelay).Range(0, 10).Tip("between two items");
  CONFIG_FIELD(ItemShowDuration).Range(0, 10);
  CONFIG_FIELD(ItemShowEase);
  CONFIG_FIELD(ItemFlyDelay).Range(0, 10);
  CONFIG_FIELD(ItemFlyDistancePixels).Range(-5000, 5000).Tip("upwards");
  CONFIG_FIELD(ItemFlyDuration).Range(0, 10);
  CONFIG_FIELD(ItemFlyEase);
  CONFIG_FIELD(ItemFadeEase);
}

// ---- a slot

void InappEndlessOfferSlotView::DescribeFields(FieldList<InappEndlessOfferSlotView>& f) {
  FIELD(_background).Required();
  FIELD(_buyButton).Required();
  FIELD(_priceText).Required();
  FIELD(_lockIcon).Required();
  FIELD(_rewardsRoot).Required();
  FIELD(_claimedCheckmark).Required();
}

// The callback receives the view that was tapped, so one callback can serve several slots. An
// empty callback is allowed, and taps then do nothing. DeInitialize ends the click subscription.
void InappEndlessOfferSlotView::Initialize(const EndlessOfferSlotViewData& data, bool isLocked,
                                           ClickCallback clickCallback) {
  _click = _buyButton->Clicked().Subscribe([this, callback = std::move(clickCallback)] {
    if (callback) callback(*this);
  });
  UpdateViewData(data, isLocked);
}

// Serves both the first fill and the reuse of a claimed view, so it hides the checkmark that
// PlayClaimedAnimation switched on.
void InappEndlessOfferSlotView::UpdateViewData(const EndlessOfferSlotViewData& data, bool isLocked) {
  _claimedCheckmark->SetActive(false);
  _background->SetStyle(data.Background);
  _priceText->SetText(data.PriceText);
  SpawnSlotRewardViews(data.Content);
  UpdateLockState(isLocked);
}

// Clears first, or a reused view would show the rewards of two slots. Cards come before currencies
// here, the reverse of the order in AnimatedRewardViewsGrid.
void InappEndlessOfferSlotView::SpawnSlotRewardViews(const Rewards& rewards) {
  _rewardsRoot->Clear();
  for (const auto& [type, count] : rewards.Cards) _rewardsRoot->SpawnCardReward(type, count);
  for (const auto& [type, amount] : rewards.Currencies) _rewardsRoot->SpawnCurrencyReward(type, amount);
}

void InappEndlessOfferSlotView::UpdateLockState(bool isLocked) {
  _lockIcon->SetActive(isLocked);
  _buyButton->SetInteractable(!isLocked);
}

Tween InappEndlessOfferSlotView::PlayClaimedAnimation(const InappEndlessOffersPopupConfig& config,
                                                      float rewardsMaxFlyDelay) {
  _claimedCheckmark->SetActive(true);
  const float ticked = config.HideClaimedBuyButtonDuration + config.ShowClaimedCheckmarkDuration;
  return Sequence(*this)
      .Append(Tween::Scale(_buyButton->Owner(), 0.f, config.HideClaimedBuyButtonDuration)
                  .SetEase(config.HideClaimedBuyButtonEase))
      .Append(Tween::Scale(*_claimedCheckmark, 1.f, config.ShowClaimedCheckmarkDuration)
                  .From(0.f)
                  .SetEase(config.ShowClaimedCheckmarkEase))
      .Insert(std::max(ticked, rewardsMaxFlyDelay),
              Tween::Scale(Owner(), 0.f, config.HideClaimedSlotDuration).SetEase(config.HideClaimedSlotEase));
}

// The new content goes in before the growth starts, while a claimed view is still at scale 0.
Tween InappEndlessOfferSlotView::PlayShowAnimation(const InappEndlessOffersPopupConfig& config,
                                                   const EndlessOfferSlotViewData& data, bool isLocked) {
  UpdateViewData(data, isLocked);
  // PlayClaimedAnimation left the button at scale 0 and UpdateViewData does not touch scales, so
  // without this the reused slot would have no visible button.
  _buyButton->Owner().SetLocalScale(1);
  return Tween::Scale(Owner(), 1.f, config.ShowNewSlotDuration).SetEase(config.ShowNewSlotEase);
}

// ---- the rewards of a claimed slot

void AnimatedRewardViewsGridItem::DescribeFields(FieldList<AnimatedRewardViewsGridItem>& f) {
  FIELD(_flyRoot).Required();
  FIELD(_icon).Required();
  FIELD(_amountValueText).Required();
  FIELD(_canvasGroup).Required();
}

// Resets the alpha and the position as well, because an earlier run leaves the item faded out and
// moved away.
void AnimatedRewardViewsGridItem::Initialize(std::string icon, int amountValue) {
  _icon->SetIcon(std::move(icon));
  _amountValueText->SetText(CashStringExtension::ToStringAsFormattedView(amountValue, /*showPlusSignIfPositive=*/true));
  _canvasGroup->SetAlpha(1);
  _flyRoot->SetAnchoredPosition({0, 0});
  Owner().SetLocalScale(0);
  Owner().SetActive(true);
}

// Must come before PlayRewardSequence is given cards. Only a pointer is kept, so the config has to
// outlive the grid.
void AnimatedRewardViewsGrid::Initialize(const ManagerCardsConfig& cardsConfig) {
  _cardsConfig = &cardsConfig;
  HideItems();
}

void AnimatedRewardViewsGrid::HideItems() {
  for (const auto& item : _items) item->Owner().SetActive(false);
}

// For 4 rewards with a show delay of 0.1, a show duration of 0.3 and a fly delay of 0.5, this is
// 0.1 * 3 + 0.3 + 0.5 = 1.1 seconds. The cast comes before the subtraction, so a count of 0 gives
// -1 and not a huge unsigned number.
float AnimatedRewardViewsGrid::GetMaxFlyDelay(std::size_t totalRewardsCount) const {
  const AnimatedRewardViewGridConfig& config = *_animationConfig;
  return config.ItemShowDelay * (static_cast<float>(totalRewardsCount) - 1) + config.ItemShowDuration +
         config.ItemFlyDelay;
}

Tween AnimatedRewardViewsGrid::PlayRewardSequence(const Rewards& rewards) {
  // The runs share the same items, so tweens of an old run would keep moving and fading the items
  // of the new one.
  _playing.Kill();
  HideItems();
  const AnimatedRewardViewGridConfig& config = *_animationConfig;
  Sequence sequence(*this);
  std::size_t count = 0;
  const auto add = [&](std::string icon, int amount) {
    // Rewards beyond the number of items are left out of the animation.
    if (count == _items.size()) return;
    AnimatedRewardViewsGridItem& item = *_items[count];
    item.Initialize(std::move(icon), amount);
    sequence.Insert(config.ItemShowDelay * static_cast<float>(count),
                    Tween::Scale(item.Owner(), 1.f, config.ItemShowDuration).SetEase(config.ItemShowEase));
    // The count is raised first, so each item is treated as the last one so far: the item at index
    // 2 flies at GetMaxFlyDelay(3). Items therefore take off ItemShowDelay apart, as they
    // appeared.
    const float flightStart = GetMaxFlyDelay(++count);
    sequence.Insert(
        flightStart,
        Tween::Value<float>(item, 0, config.ItemFlyDistancePixels, config.ItemFlyDuration, [&item](float y) {
          item.FlyRoot().SetAnchoredPosition({0, y});
        }).SetEase(config.ItemFlyEase));
    // Shares the start and duration of the flight, so the item has faded out just as it stops
    // moving.
    sequence.Insert(flightStart, Tween::Value<float>(item, 1, 0, config.ItemFlyDuration, [&item](float alpha) {
                                   item.CanvasGroup().SetAlpha(alpha);
                                 }).SetEase(config.ItemFadeEase));
  };
  for (const auto& [type, amount] : rewards.Currencies) add(_currencyViewsConfig->GetIcon(type), amount);
  for (const auto& [type, amount] : rewards.Cards) {
    // A card type without data still takes an item and shows its amount.
    const ManagerCardData* card = _cardsConfig->GetManagerCardDataByCardType(type);
    add(card ? card->ManagerIcon : std::string(), amount);
  }
  return _playing = sequence;
}

}  // namespace Tidewell
