#include "game/foundation/config/AnimationConfigs.h"

#include "engine/motion/Tween.h"
#include "engine/physics/Collider.h"

namespace Tidewell {

void InappRewardPopupAnimationConfig::DescribeFields(FieldList<InappRewardPopupAnimationConfig>& f) {
  FIELD(_itemFlyDuration).Range(0, 60).Tip("seconds");
  FIELD(_itemFlyEase);
  FIELD(_itemFlyTargetScale).Range(0, 100);
  FIELD(_itemFlyScaleEase);
  FIELD(_backgroundFadeDuration).Range(0, 60).Tip("seconds");
  FIELD(_backgroundFadeEase);
  FIELD(_mapButtonScalePunch);
  FIELD(_mapButtonPunchDuration).Range(0, 60).Tip("seconds");
  FIELD(_mapButtonPunchVibrato).Range(0, 100);
  FIELD(_mapButtonPunchElasticity).Range(0, 1);
}

void LootBoxPopupAnimationConfig::DescribeFields(FieldList<LootBoxPopupAnimationConfig>& f) {
  FIELD(_lootBoxStartScale).Range(0, 100);
  FIELD(_lootBoxTargetScale).Range(0, 100);
  FIELD(_lootBoxScaleDuration).Range(0, 60).Tip("seconds");
  FIELD(_lootBoxScaleEase);
  FIELD(_lootBoxOpenAddScale);
  FIELD(_lootBoxOpenDuration).Range(0, 60).Tip("seconds");
  FIELD(_lootBoxOpenVibrato).Range(0, 100);
  FIELD(_lootBoxOpenElasticity).Range(0, 1);
  FIELD(_cardMoveDuration).Range(0, 60).Tip("seconds");
  FIELD(_cardMoveEase);
  FIELD(_delayBetweenCards).Range(0, 60).Tip("seconds");
  FIELD(_cardStartScale).Range(0, 100);
  FIELD(_cardTargetScale).Range(0, 100);
  FIELD(_cardScaleDuration).Range(0, 60).Tip("seconds");
  FIELD(_cardScaleEase);
  FIELD(_cardStartRotation);
  FIELD(_cardTargetRotation);
  FIELD(_cardRotationDuration).Range(0, 60).Tip("seconds");
  FIELD(_cardRotationEase);
  FIELD(_cardStartAlpha).Range(0, 1);
  FIELD(_cardTargetAlpha).Range(0, 1);
  FIELD(_cardAlphaDuration).Range(0, 60).Tip("seconds");
  FIELD(_cardAlphaEase);
}

void PackingBoxAnimationConfig::DescribeFields(FieldList<PackingBoxAnimationConfig>& f) {
  FIELD(_xScaleBoxShow);
  FIELD(_yScaleBoxShow);
  FIELD(_zScaleBoxShow);
  FIELD(_xScaleBoxCoverShow);
  FIELD(_yScaleBoxCoverShow);
  FIELD(_zScaleBoxCoverShow);
  FIELD(_yCurveAbsolute);
}

void PackingBoxDurationConfig::DescribeFields(FieldList<PackingBoxDurationConfig>& f) {
  FIELD(_boxShowDuration).Range(0, 60).Tip("seconds");
  FIELD(_boxCoverShowDuration).Range(0, 60).Tip("seconds");
  FIELD(_closeDuration).Range(0, 60).Tip("seconds");
  FIELD(_productFlyDelay).Range(0, 60).Tip("seconds");
}

void ProductsStackAnimationConfig::DescribeFields(FieldList<ProductsStackAnimationConfig>& f) {
  FIELD(_movementDuration).Range(0, 60).Tip("seconds");
  FIELD(_movementCurveHeight).Range(0, 100);
  FIELD(_movementEase);
  FIELD(_clearEachProductAsyncFrameDelay).Range(0, 600).Tip("frames between two products");
}

void ShopObjectShowConfig::DescribeFields(FieldList<ShopObjectShowConfig>& f) {
  FIELD(_colliderShowDuration).Range(0, 60).Tip("seconds");
  FIELD(_animationDuration).Range(0, 60).Tip("seconds");
  FIELD(_xScale).Tip("over the time from 0 to 1");
  FIELD(_yScale);
  FIELD(_zScale);
}

void TriggerZoneIndicatorAnimationConfig::DescribeFields(FieldList<TriggerZoneIndicatorAnimationConfig>& f) {
  FIELD(_scaleMultiplier).Range(0.1, 10);
  FIELD(_duration).Range(0, 60).Tip("seconds");
  FIELD(_ease);
}

void UiPointFlyAnimationConfig::DescribeFields(FieldList<UiPointFlyAnimationConfig>& f) {
  FIELD(_durationToScreenCenter).Range(0, 60).Tip("seconds");
  FIELD(_durationToTarget).Range(0, 60).Tip("seconds");
  FIELD(_onScreenCenterDelay).Range(0, 60).Tip("seconds");
  FIELD(_startScale).Range(0, 100);
  FIELD(_onScreenCenterScale).Range(0, 100);
  FIELD(_targetScale).Range(0, 100);
  FIELD(_movementEaseToScreenCenter);
  FIELD(_movementEaseToTarget);
  FIELD(_scaleEaseToCenter);
  FIELD(_scaleEaseToTarget);
  FIELD(_scaleToCenterAmplitude).Range(0, 100).Tip("for elastic scaling only");
  FIELD(_scaleToCenterPeriod).Range(0, 100).Tip("for elastic scaling only");
}

void UiPopupTextAnimationConfig::DescribeFields(FieldList<UiPopupTextAnimationConfig>& f) {
  FIELD(_speedCurve);
  FIELD(_scaleXCurve);
  FIELD(_scaleYCurve);
  FIELD(_duration).Range(0, 60).Tip("seconds");
}

void VisitorIndicatorsAnimationConfig::DescribeFields(FieldList<VisitorIndicatorsAnimationConfig>& f) {
  FIELD(_scaleFrom).Range(0, 100);
  FIELD(_scaleTo).Range(0, 100);
  FIELD(_scaleDuration).Range(0, 60).Tip("seconds");
  FIELD(_scaleEase);
  FIELD(_scaleEaseBack);
}

void VisitorSitAnimationConfig::DescribeFields(FieldList<VisitorSitAnimationConfig>& f) {
  FIELD(_turnDuration).Range(0, 60).Tip("seconds");
  FIELD(_sitCurve);
  FIELD(_getUpCurve);
}

Task<> ShopObjectShowConfig::AnimateShow(SceneObject& object, CancellationToken token) const {
  auto show = [&object, x = _xScale, y = _yScale, z = _zScale](float progress) {
    object.SetLocalScale({x.At(progress), y.At(progress), z.At(progress)});
  };
  return Tween::Value<float>(object, 0, 1, _animationDuration, show).AsTask(std::move(token));
}

Task<> ShopObjectShowConfig::AnimateCollider(Collider& collider, glm::vec3 targetScale, CancellationToken token) const {
  SceneObject& object = collider.Owner();
  auto grow = [&object, targetScale](float progress) { object.SetLocalScale(targetScale * progress); };
  return Tween::Value<float>(object, 0, 1, _colliderShowDuration, grow).AsTask(std::move(token));
}

}  // namespace Tidewell
