#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Engine {
class Collider;
}

// Authored parameters (seconds, scales, eases) of small animations. The animating component holds the config.
namespace Tidewell {

// Purchased items fly from the reward popup to their counters.
class InappRewardPopupAnimationConfig {
 public:
  FIELDS(InappRewardPopupAnimationConfig);
  float ItemFlyDuration() const { return _itemFlyDuration; }
  Ease ItemFlyEase() const { return _itemFlyEase; }
  float ItemFlyTargetScale() const { return _itemFlyTargetScale; }
  Ease ItemFlyScaleEase() const { return _itemFlyScaleEase; }
  float BackgroundFadeDuration() const { return _backgroundFadeDuration; }
  Ease BackgroundFadeEase() const { return _backgroundFadeEase; }
  const glm::vec3& MapButtonScalePunch() const { return _mapButtonScalePunch; }
  float MapButtonPunchDuration() const { return _mapButtonPunchDuration; }
  int MapButtonPunchVibrato() const { return _mapButtonPunchVibrato; }
  float MapButtonPunchElasticity() const { return _mapButtonPunchElasticity; }

 private:
  float _itemFlyDuration = 0;
  Ease _itemFlyEase = Ease::Linear;
  float _itemFlyTargetScale = 0;
  Ease _itemFlyScaleEase = Ease::Linear;
  float _backgroundFadeDuration = 0;
  Ease _backgroundFadeEase = Ease::Linear;
  glm::vec3 _mapButtonScalePunch{1, 1, 1};
  float _mapButtonPunchDuration = 1;
  int _mapButtonPunchVibrato = 10;
  float _mapButtonPunchElasticity = 1;
};

// The box pops up, opens, and its cards fly out.
class LootBoxPopupAnimationConfig {
 public:
  FIELDS(LootBoxPopupAnimationConfig);
  float LootBoxStartScale() const { return _lootBoxStartScale; }
  float LootBoxTargetScale() const { return _lootBoxTargetScale; }
  float LootBoxScaleDuration() const { return _lootBoxScaleDuration; }
  Ease LootBoxScaleEase() const { return _lootBoxScaleEase; }
  const glm::vec3& LootBoxOpenAddScale() const { return _lootBoxOpenAddScale; }
  float LootBoxOpenDuration() const { return _lootBoxOpenDuration; }
  int LootBoxOpenVibrato() const { return _lootBoxOpenVibrato; }
  float LootBoxOpenElasticity() const { return _lootBoxOpenElasticity; }
  float CardMoveDuration() const { return _cardMoveDuration; }
  Ease CardMoveEase() const { return _cardMoveEase; }
  float DelayBetweenCards() const { return _delayBetweenCards; }
  float CardStartScale() const { return _cardStartScale; }
  float CardTargetScale() const { return _cardTargetScale; }
  float CardScaleDuration() const { return _cardScaleDuration; }
  const Curve& CardScaleEase() const { return _cardScaleEase; }
  const glm::vec3& CardStartRotation() const { return _cardStartRotation; }
  const glm::vec3& CardTargetRotation() const { return _cardTargetRotation; }
  float CardRotationDuration() const { return _cardRotationDuration; }
  const Curve& CardRotationEase() const { return _cardRotationEase; }
  float CardStartAlpha() const { return _cardStartAlpha; }
  float CardTargetAlpha() const { return _cardTargetAlpha; }
  float CardAlphaDuration() const { return _cardAlphaDuration; }
  Ease CardAlphaEase() const { return _cardAlphaEase; }

 private:
  float _lootBoxStartScale = 0;
  float _lootBoxTargetScale = 0;
  float _lootBoxScaleDuration = 0;
  Ease _lootBoxScaleEase = Ease::Linear;
  glm::vec3 _lootBoxOpenAddScale{0};
  float _lootBoxOpenDuration = 0;
  int _lootBoxOpenVibrato = 0;
  float _lootBoxOpenElasticity = 0;
  float _cardMoveDuration = 0;
  Ease _cardMoveEase = Ease::Linear;
  float _delayBetweenCards = 0;
  float _cardStartScale = 0;
  float _cardTargetScale = 0;
  float _cardScaleDuration = 0;
  Curve _cardScaleEase;
  glm::vec3 _cardStartRotation{0};
  glm::vec3 _cardTargetRotation{0};
  float _cardRotationDuration = 0;
  Curve _cardRotationEase;
  float _cardStartAlpha = 0;
  float _cardTargetAlpha = 0;
  float _cardAlphaDuration = 0;
  Ease _cardAlphaEase = Ease::Linear;
};

// Scale curves for showing the box and its cover, and the height curve for when the box leaves.
class PackingBoxAnimationConfig {
 public:
  FIELDS(PackingBoxAnimationConfig);
  const Curve& XScaleBoxShow() const { return _xScaleBoxShow; }
  const Curve& YScaleBoxShow() const { return _yScaleBoxShow; }
  const Curve& ZScaleBoxShow() const { return _zScaleBoxShow; }
  const Curve& XScaleBoxCoverShow() const { return _xScaleBoxCoverShow; }
  const Curve& YScaleBoxCoverShow() const { return _yScaleBoxCoverShow; }
  const Curve& ZScaleBoxCoverShow() const { return _zScaleBoxCoverShow; }
  const Curve& YCurveAbsolute() const { return _yCurveAbsolute; }

 private:
  Curve _xScaleBoxShow;
  Curve _yScaleBoxShow;
  Curve _zScaleBoxShow;
  Curve _xScaleBoxCoverShow;
  Curve _yScaleBoxCoverShow;
  Curve _zScaleBoxCoverShow;
  Curve _yCurveAbsolute;
};

class PackingBoxDurationConfig {
 public:
  FIELDS(PackingBoxDurationConfig);
  float BoxShowDuration() const { return _boxShowDuration; }
  float BoxCoverShowDuration() const { return _boxCoverShowDuration; }
  float CloseDuration() const { return _closeDuration; }
  float ProductFlyDelay() const { return _productFlyDelay; }

 private:
  float _boxShowDuration = 0;
  float _boxCoverShowDuration = 0;
  float _closeDuration = 0;
  float _productFlyDelay = 0;
};

// How products fly onto a stack and off it.
class ProductsStackAnimationConfig {
 public:
  FIELDS(ProductsStackAnimationConfig);
  float MovementDuration() const { return _movementDuration; }
  float MovementCurveHeight() const { return _movementCurveHeight; }
  Ease MovementEase() const { return _movementEase; }
  int ClearEachProductAsyncFrameDelay() const { return _clearEachProductAsyncFrameDelay; }

 private:
  float _movementDuration = 0.3f;
  float _movementCurveHeight = 1;
  Ease _movementEase = Ease::InOutSine;
  int _clearEachProductAsyncFrameDelay = 3;
};

// Scale-in animation of a building's object and of its colliders.
class ShopObjectShowConfig {
 public:
  FIELDS(ShopObjectShowConfig);
  // On cancellation both keep the current scale and return normally.
  Task<> AnimateShow(SceneObject& object, CancellationToken token) const;
  Task<> AnimateCollider(Collider& collider, glm::vec3 targetScale, CancellationToken token) const;

 private:
  float _colliderShowDuration = 0.1f;
  float _animationDuration = 0.4f;
  Curve _xScale = Curve::Soft(0, 1);
  Curve _yScale = Curve::Soft(0, 1);
  Curve _zScale = Curve::Soft(0, 1);
};

// A trigger zone's marker scales up while the player is inside.
class TriggerZoneIndicatorAnimationConfig {
 public:
  FIELDS(TriggerZoneIndicatorAnimationConfig);
  float ScaleMultiplier() const { return _scaleMultiplier; }
  float Duration() const { return _duration; }
  Engine::Ease Ease() const { return _ease; }

 private:
  float _scaleMultiplier = 1.2f;
  float _duration = 0.3f;
  Engine::Ease _ease = Engine::Ease::InOutSine;
};

// Icons fly to the screen centre, pause, and continue to their target.
class UiPointFlyAnimationConfig {
 public:
  FIELDS(UiPointFlyAnimationConfig);
  float DurationToScreenCenter() const { return _durationToScreenCenter; }
  float DurationToTarget() const { return _durationToTarget; }
  float OnScreenCenterDelay() const { return _onScreenCenterDelay; }
  float StartScale() const { return _startScale; }
  float OnScreenCenterScale() const { return _onScreenCenterScale; }
  float TargetScale() const { return _targetScale; }
  Ease MovementEaseToScreenCenter() const { return _movementEaseToScreenCenter; }
  Ease MovementEaseToTarget() const { return _movementEaseToTarget; }
  Ease ScaleEaseToCenter() const { return _scaleEaseToCenter; }
  Ease ScaleEaseToTarget() const { return _scaleEaseToTarget; }
  float ScaleToCenterAmplitude() const { return _scaleToCenterAmplitude; }
  float ScaleToCenterPeriod() const { return _scaleToCenterPeriod; }
  bool IsScaleToCenterElastic() const {
    return _scaleEaseToCenter == Ease::InElastic || _scaleEaseToCenter == Ease::OutElastic ||
           _scaleEaseToCenter == Ease::InOutElastic;
  }

 private:
  float _durationToScreenCenter = 0.4f;
  float _durationToTarget = 0.5f;
  float _onScreenCenterDelay = 0.1f;
  float _startScale = 0.6f;
  float _onScreenCenterScale = 1.2f;
  float _targetScale = 0.8f;
  Ease _movementEaseToScreenCenter = Ease::OutQuad;
  Ease _movementEaseToTarget = Ease::InQuad;
  Ease _scaleEaseToCenter = Ease::OutBack;
  Ease _scaleEaseToTarget = Ease::InQuad;
  float _scaleToCenterAmplitude = 0;
  float _scaleToCenterPeriod = 0;
};

// Animation of UiPopupText. The curves are sampled from 0 to 1.
class UiPopupTextAnimationConfig {
 public:
  FIELDS(UiPopupTextAnimationConfig);
  const Curve& SpeedCurve() const { return _speedCurve; }
  const Curve& ScaleXCurve() const { return _scaleXCurve; }
  const Curve& ScaleYCurve() const { return _scaleYCurve; }
  float Duration() const { return _duration; }

 private:
  Curve _speedCurve = Curve::Soft(0, 1);
  Curve _scaleXCurve{{{0, 0.5f}, {0.15f, 1.1f}, {0.3f, 1}}};
  Curve _scaleYCurve{{{0, 0.5f}, {0.15f, 1.1f}, {0.3f, 1}}};
  float _duration = 1;
};

class VisitorIndicatorsAnimationConfig {
 public:
  FIELDS(VisitorIndicatorsAnimationConfig);
  float ScaleFrom() const { return _scaleFrom; }
  float ScaleTo() const { return _scaleTo; }
  float ScaleDuration() const { return _scaleDuration; }
  Ease ScaleEase() const { return _scaleEase; }
  Ease ScaleEaseBack() const { return _scaleEaseBack; }

 private:
  float _scaleFrom = 0;
  float _scaleTo = 1;
  float _scaleDuration = 0.3f;
  Ease _scaleEase = Ease::OutBack;
  Ease _scaleEaseBack = Ease::InBack;
};

class VisitorSitAnimationConfig {
 public:
  FIELDS(VisitorSitAnimationConfig);
  float TurnDuration() const { return _turnDuration; }
  const Curve& SitCurve() const { return _sitCurve; }
  const Curve& GetUpCurve() const { return _getUpCurve; }

 private:
  float _turnDuration = 0;
  Curve _sitCurve;
  Curve _getUpCurve;
};

}  // namespace Tidewell
