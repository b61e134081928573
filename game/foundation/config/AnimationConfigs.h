#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Engine {
class Collider;
}

// Authored parameters (seconds, scales, eases) of small animations. The animating component holds the config.
namespace Tidewell {

// Purchased items fly from the reward popup to their counters.
struct InappRewardPopupAnimationConfig {
  DECLARE_FIELDS(InappRewardPopupAnimationConfig);
  float ItemFlyDuration = 0;
  Ease ItemFlyEase = Ease::Linear;
  float ItemFlyTargetScale = 0;
  Ease ItemFlyScaleEase = Ease::Linear;
  float BackgroundFadeDuration = 0;
  Ease BackgroundFadeEase = Ease::Linear;
  glm::vec3 MapButtonScalePunch{1, 1, 1};
  float MapButtonPunchDuration = 1;
  int MapButtonPunchVibrato = 10;
  float MapButtonPunchElasticity = 1;
};

// The box pops up, opens, and its cards fly out.
struct LootBoxPopupAnimationConfig {
  DECLARE_FIELDS(LootBoxPopupAnimationConfig);
  float LootBoxStartScale = 0;
  float LootBoxTargetScale = 0;
  float LootBoxScaleDuration = 0;
  Ease LootBoxScaleEase = Ease::Linear;
  glm::vec3 LootBoxOpenAddScale{0};
  float LootBoxOpenDuration = 0;
  int LootBoxOpenVibrato = 0;
  float LootBoxOpenElasticity = 0;
  float CardMoveDuration = 0;
  Ease CardMoveEase = Ease::Linear;
  float DelayBetweenCards = 0;
  float CardStartScale = 0;
  float CardTargetScale = 0;
  float CardScaleDuration = 0;
  Curve CardScaleEase;
  glm::vec3 CardStartRotation{0};
  glm::vec3 CardTargetRotation{0};
  float CardRotationDuration = 0;
  Curve CardRotationEase;
  float CardStartAlpha = 0;
  float CardTargetAlpha = 0;
  float CardAlphaDuration = 0;
  Ease CardAlphaEase = Ease::Linear;
};

// Scale curves for showing the box and its cover, and the height curve for when the box leaves.
struct PackingBoxAnimationConfig {
  FIELDS(PackingBoxAnimationConfig) {
    CONFIG_FIELD(XScaleBoxShow);
    CONFIG_FIELD(YScaleBoxShow);
    CONFIG_FIELD(ZScaleBoxShow);
    CONFIG_FIELD(XScaleBoxCoverShow);
    CONFIG_FIELD(YScaleBoxCoverShow);
    CONFIG_FIELD(ZScaleBoxCoverShow);
    CONFIG_FIELD(YCurveAbsolute);
  }
  Curve XScaleBoxShow;
  Curve YScaleBoxShow;
  Curve ZScaleBoxShow;
  Curve XScaleBoxCoverShow;
  Curve YScaleBoxCoverShow;
  Curve ZScaleBoxCoverShow;
  Curve YCurveAbsolute;
};

struct PackingBoxDurationConfig {
  FIELDS(PackingBoxDurationConfig) {
    CONFIG_FIELD(BoxShowDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(BoxCoverShowDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(CloseDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(ProductFlyDelay).Range(0, 60).Tip("seconds");
  }
  float BoxShowDuration = 0;
  float BoxCoverShowDuration = 0;
  float CloseDuration = 0;
  float ProductFlyDelay = 0;
};

// How products fly onto a stack and off it.
struct ProductsStackAnimationConfig {
  FIELDS(ProductsStackAnimationConfig) {
    CONFIG_FIELD(MovementDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(MovementCurveHeight).Range(0, 100);
    CONFIG_FIELD(MovementEase);
    CONFIG_FIELD(ClearEachProductAsyncFrameDelay).Range(0, 600).Tip("frames between two products");
  }
  float MovementDuration = 0.3f;
  float MovementCurveHeight = 1;
  Ease MovementEase = Ease::InOutSine;
  int ClearEachProductAsyncFrameDelay = 3;
};

// Scale-in animation of a building's object and of its colliders.
struct ShopObjectShowConfig {
  FIELDS(ShopObjectShowConfig) {
    CONFIG_FIELD(ColliderShowDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(AnimationDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(XScale).Tip("over the time from 0 to 1");
    CONFIG_FIELD(YScale);
    CONFIG_FIELD(ZScale);
  }
  float ColliderShowDuration = 0.1f;
  float AnimationDuration = 0.4f;
  Curve XScale = Curve::Soft(0, 1);
  Curve YScale = Curve::Soft(0, 1);
  Curve ZScale = Curve::Soft(0, 1);

  // On cancellation both keep the current scale and return normally.
  Task<> AnimateShow(SceneObject& object, CancellationToken token) const;
  Task<> AnimateCollider(Collider& collider, glm::vec3 targetScale, CancellationToken token) const;
};

// A trigger zone's marker scales up while the player is inside.
struct TriggerZoneIndicatorAnimationConfig {
  FIELDS(TriggerZoneIndicatorAnimationConfig) {
    CONFIG_FIELD(ScaleMultiplier).Range(0.1, 10);
    CONFIG_FIELD(Duration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(Ease);
  }
  float ScaleMultiplier = 1.2f;
  float Duration = 0.3f;
  Engine::Ease Ease = Engine::Ease::InOutSine;
};

// Icons fly to the screen centre, pause, and continue to their target.
struct UiPointFlyAnimationConfig {
  DECLARE_FIELDS(UiPointFlyAnimationConfig);
  float DurationToScreenCenter = 0.4f;
  float DurationToTarget = 0.5f;
  float OnScreenCenterDelay = 0.1f;
  float StartScale = 0.6f;
  float OnScreenCenterScale = 1.2f;
  float TargetScale = 0.8f;
  Ease MovementEaseToScreenCenter = Ease::OutQuad;
  Ease MovementEaseToTarget = Ease::InQuad;
  Ease ScaleEaseToCenter = Ease::OutBack;
  Ease ScaleEaseToTarget = Ease::InQuad;
  float ScaleToCenterAmplitude = 0;
  float ScaleToCenterPeriod = 0;

  bool IsScaleToCenterElastic() const {
    return ScaleEaseToCenter == Ease::InElastic || ScaleEaseToCenter == Ease::OutElastic ||
           ScaleEaseToCenter == Ease::InOutElastic;
  }
};

// Animation of UiPopupText. The curves are sampled from 0 to 1.
struct UiPopupTextAnimationConfig {
  FIELDS(UiPopupTextAnimationConfig) {
    CONFIG_FIELD(SpeedCurve);
    CONFIG_FIELD(ScaleXCurve);
    CONFIG_FIELD(ScaleYCurve);
    CONFIG_FIELD(Duration).Range(0, 60).Tip("seconds");
  }
  Curve SpeedCurve = Curve::Soft(0, 1);
  Curve ScaleXCurve{{{0, 0.5f}, {0.15f, 1.1f}, {0.3f, 1}}};
  Curve ScaleYCurve{{{0, 0.5f}, {0.15f, 1.1f}, {0.3f, 1}}};
  float Duration = 1;
};

struct VisitorIndicatorsAnimationConfig {
  FIELDS(VisitorIndicatorsAnimationConfig) {
    CONFIG_FIELD(ScaleFrom).Range(0, 100);
    CONFIG_FIELD(ScaleTo).Range(0, 100);
    CONFIG_FIELD(ScaleDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(ScaleEase);
    CONFIG_FIELD(ScaleEaseBack);
  }
  float ScaleFrom = 0;
  float ScaleTo = 1;
  float ScaleDuration = 0.3f;
  Ease ScaleEase = Ease::OutBack;
  Ease ScaleEaseBack = Ease::InBack;
};

struct VisitorSitAnimationConfig {
  FIELDS(VisitorSitAnimationConfig) {
    CONFIG_FIELD(TurnDuration).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(SitCurve);
    CONFIG_FIELD(GetUpCurve);
  }
  float TurnDuration = 0;
  Curve SitCurve;
  Curve GetUpCurve;
};

}  // namespace Tidewell
