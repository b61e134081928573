#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/store/offers/endless/IEndlessOffersManager.h"

namespace Engine {
class Box;
class Button;
class CanvasGroup;
class Image;
class Label;
class RectTransform;
}  // namespace Engine

// The parts of InappEndlessOffersPopup. All times are in seconds.
namespace Tidewell {

class BundleRewardsView;
struct ManagerCardsConfig;

struct InappEndlessOffersPopupConfig {
  DECLARE_FIELDS(InappEndlessOffersPopupConfig);
  float HideClaimedBuyButtonDuration = 0;
  Ease HideClaimedBuyButtonEase = Ease::Linear;
  float ShowClaimedCheckmarkDuration = 0;
  Ease ShowClaimedCheckmarkEase = Ease::Linear;
  float HideClaimedSlotDuration = 0;
  Ease HideClaimedSlotEase = Ease::Linear;
  float ShowNewSlotDuration = 0;
  Ease ShowNewSlotEase = Ease::Linear;
  float MoveSlotsDuration = 0;
  Ease MoveSlotsEase = Ease::Linear;
};

struct AnimatedRewardViewGridConfig {
  DECLARE_FIELDS(AnimatedRewardViewGridConfig);
  float ItemShowDelay = 0;
  float ItemShowDuration = 0;
  Curve ItemShowEase;
  float ItemFlyDelay = 0;
  float ItemFlyDistancePixels = 0;
  float ItemFlyDuration = 0;
  Ease ItemFlyEase = Ease::Linear;
  Ease ItemFadeEase = Ease::Linear;
};

// One slot of the chain: its rewards, and a button with its price.
class InappEndlessOfferSlotView : public Component {
 public:
  using ClickCallback = std::function<void(InappEndlessOfferSlotView&)>;

  DECLARE_FIELDS(InappEndlessOfferSlotView);
  void Initialize(const EndlessOfferSlotViewData& data, bool isLocked, ClickCallback clickCallback);
  void DeInitialize() { _click.Dispose(); }
  void UpdateLockState(bool isLocked);

  // Ticks the slot, and shrinks it to nothing from `rewardsMaxFlyDelay` on.
  Tween PlayClaimedAnimation(const InappEndlessOffersPopupConfig& config, float rewardsMaxFlyDelay);
  // Grows a claimed view back, as another slot.
  Tween PlayShowAnimation(const InappEndlessOffersPopupConfig& config, const EndlessOfferSlotViewData& data,
                          bool isLocked);

 private:
  void UpdateViewData(const EndlessOfferSlotViewData& data, bool isLocked);
  void SpawnSlotRewardViews(const Rewards& rewards);

  Link<Box> _background;
  Link<Button> _buyButton;
  Link<Label> _priceText;
  Link<SceneObject> _lockIcon;
  Link<BundleRewardsView> _rewardsRoot;
  Link<SceneObject> _claimedCheckmark;
  Subscription _click;
};

class AnimatedRewardViewsGridItem : public Component {
 public:
  DECLARE_FIELDS(AnimatedRewardViewsGridItem);
  // Activates the item at scale 0.
  void Initialize(std::string icon, int amountValue);
  RectTransform& FlyRoot() const { return *_flyRoot; }
  Engine::CanvasGroup& CanvasGroup() const { return *_canvasGroup; }

 private:
  Link<RectTransform> _flyRoot;
  Link<Image> _icon;
  Link<Label> _amountValueText;
  Link<Engine::CanvasGroup> _canvasGroup;
};

// Shows rewards popping up one after another and flying off.
class AnimatedRewardViewsGrid : public Component {
 public:
  FIELDS(AnimatedRewardViewsGrid) {
    FIELD(_animationConfig).Required();
    FIELD(_currencyViewsConfig).Required();
    FIELD(_items).Tip("as many as the richest slot has rewards");
  }
  void Initialize(const ManagerCardsConfig& cardsConfig);
  std::size_t ItemsCount() const { return _items.size(); }
  // The time at which the last item starts to fly.
  float GetMaxFlyDelay(std::size_t totalRewardsCount) const;
  // Shows at most ItemsCount() rewards, the currencies first. Replaces a sequence that still plays.
  Tween PlayRewardSequence(const Rewards& rewards);

 private:
  void HideItems();

  ConfigRef<AnimatedRewardViewGridConfig> _animationConfig;
  ConfigRef<CurrencyViewsConfig> _currencyViewsConfig;
  std::vector<Link<AnimatedRewardViewsGridItem>> _items;
  const ManagerCardsConfig* _cardsConfig = nullptr;
  Tween _playing;
};

}  // namespace Tidewell
