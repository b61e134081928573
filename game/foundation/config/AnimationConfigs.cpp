/*
 * Describes the fields of the configs for the reward popup, the loot box popup and flying icons,
 * and builds the scale-in animations of ShopObjectShowConfig. Plain numbers get a range, and
 * durations also get a tip with their unit, while vectors, eases and curves have no range. Both
 * animations follow one pattern: a tween runs a progress value from 0 to 1, a callback turns it
 * into a local scale, and the caller gets the tween as a task tied to its cancellation token.
 */
#include "game/foundation/config/AnimationConfigs.h"

#include "engine/motion/Tween.h"
#include "engine/physics/Collider.h"

namespace Tidewell {

void InappRewardPopupAnimationConfig::DescribeFields(FieldList<InappRewardPopupAnimationConfig>& f) {
  CONFIG_FIELD(ItemFlyDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(ItemFlyEase);
  CONFIG_FIELD(ItemFlyTargetScale).Range(0, 100);
  CONFIG_FIELD(ItemFlyScaleEase);
  CONFIG_FIELD(BackgroundFadeDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(BackgroundFadeEase);
  CONFIG_FIELD(MapButtonScalePunch);
  CONFIG_FIELD(MapButtonPunchDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(MapButtonPunchVibrato).Range(0, 100);
  CONFIG_FIELD(MapButtonPunchElasticity).Range(0, 1);
}

void LootBoxPopupAnimationConfig::DescribeFields(FieldList<LootBoxPopupAnimationConfig>& f) {
  CONFIG_FIELD(LootBoxStartScale).Range(0, 100);
  CONFIG_FIELD(LootBoxTargetScale).Range(0, 100);
  CONFIG_FIELD(LootBoxScaleDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(LootBoxScaleEase);
  CONFIG_FIELD(LootBoxOpenAddScale);
  CONFIG_FIELD(LootBoxOpenDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(LootBoxOpenVibrato).Range(0, 100);
  CONFIG_FIELD(LootBoxOpenElasticity).Range(0, 1);
  CONFIG_FIELD(CardMoveDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(CardMoveEase);
  CONFIG_FIELD(DelayBetweenCards).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(CardStartScale).Range(0, 100);
  CONFIG_FIELD(CardTargetScale).Range(0, 100);
  CONFIG_FIELD(CardScaleDuration).Range(0, 60).Tip("seconds");
  // A Curve despite the name, like CardRotationEase, while the card's movement and alpha use an
  // Ease.
  CONFIG_FIELD(CardScaleEase);
  CONFIG_FIELD(CardStartRotation);
  CONFIG_FIELD(CardTargetRotation);
  CONFIG_FIELD(CardRotationDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(CardRotationEase);
  CONFIG_FIELD(CardStartAlpha).Range(0, 1);
  CONFIG_FIELD(CardTargetAlpha).Range(0, 1);
  CONFIG_FIELD(CardAlphaDuration).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(CardAlphaEase);
}

void UiPointFlyAnimationConfig::DescribeFields(FieldList<UiPointFlyAnimationConfig>& f) {
  CONFIG_FIELD(DurationToScreenCenter).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(DurationToTarget).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(OnScreenCenterDelay).Range(0, 60).Tip("seconds");
  CONFIG_FIELD(StartScale).Range(0, 100);
  CONFIG_FIELD(OnScreenCenterScale).Range(0, 100);
  CONFIG_FIELD(TargetScale).Range(0, 100);
  CONFIG_FIELD(MovementEaseToScreenCenter);
  CONFIG_FIELD(MovementEaseToTarget);
  CONFIG_FIELD(ScaleEaseToCenter);
  CONFIG_FIELD(ScaleEaseToTarget);
  // Amplitude and period go with the three elastic eases that IsScaleToCenterElastic() tests for
  // ScaleEaseToCenter.
  CONFIG_FIELD(ScaleToCenterAmplitude).Range(0, 100).Tip("for elastic scaling only");
  CONFIG_FIELD(ScaleToCenterPeriod).Range(0, 100).Tip("for elastic scaling only");
}

Task<> ShopObjectShowConfig::AnimateShow(SceneObject& object, CancellationToken token) const {
  // The curves are copied, so the callback does not read this config later. The object is held by
  // reference and must outlive the callback.
  auto show = [&object, x = XScale, y = YScale, z = ZScale](float progress) {
    object.SetLocalScale({x.At(progress), y.At(progress), z.At(progress)});
  };
  return Tween::Value<float>(object, 0, 1, AnimationDuration, show).AsTask(std::move(token));
}

// Scales the collider's whole owner, not just the collider, from zero to targetScale. For a target
// of (2, 1, 2), progress 0.5 gives (1, 0.5, 1).
Task<> ShopObjectShowConfig::AnimateCollider(Collider& collider, glm::vec3 targetScale, CancellationToken token) const {
  SceneObject& object = collider.Owner();
  auto grow = [&object, targetScale](float progress) { object.SetLocalScale(targetScale * progress); };
  return Tween::Value<float>(object, 0, 1, ColliderShowDuration, grow).AsTask(std::move(token));
}

}  // namespace Tidewell
