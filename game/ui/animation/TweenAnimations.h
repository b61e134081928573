#pragma once
#include "engine/motion/Sequence.h"
#include "game/Game.h"

namespace Engine {
class CanvasGroup;
}

// Small UI animations that are authored in templates and played from code.
namespace Tidewell {

struct ITweenAnimation {
  using Callback = std::function<void()>;
  virtual ~ITweenAnimation() = default;
  virtual void Play(Transform& animRoot, Callback onStart = nullptr, Callback onComplete = nullptr) = 0;
  // Jumps to the end. onComplete is always called; intermediate callbacks only if `withCallbacks`.
  virtual void ForceComplete(bool withCallbacks) = 0;
};

// Moves in a direction, optionally fading in and out.
class FloatingAnimation : public ITweenAnimation {
 public:
  DECLARE_FIELDS(FloatingAnimation);
  void Play(Transform& animRoot, Callback onStart = nullptr, Callback onComplete = nullptr) override;
  void ForceComplete(bool withCallbacks) override;

 private:
  float duration = 1;
  float speed = 100;
  glm::vec3 floatDirection{0, 1, 0};
  Ease floatEase = Ease::OutQuad;
  bool changeOpacity = false;
  Link<CanvasGroup> canvasGroup;
  float indicatorFadeDuration = 0.2f;
  float indicatorShowDuration = 0.6f;
  Sequence showSequence;
};

// Scales up and oscillates back to the original scale.
class PunchScaleAnimation : public ITweenAnimation {
 public:
  FIELDS(PunchScaleAnimation) {
    FIELD(scalePunch).Tip("maximum added scale");
    FIELD(duration).Range(0, 60).Tip("seconds");
    FIELD(vibrato).Range(1, 100).Tip("number of oscillations");
    FIELD(elasticity).Range(0, 1).Tip("how far it undershoots the original scale");
  }
  void Play(Transform& animRoot, Callback onStart = nullptr, Callback onComplete = nullptr) override;
  // Also calls onPositionReached after `normalizedPosition` of the duration, or when the tween ends earlier.
  void Play(Transform& animRoot, Callback onStart, Callback onComplete, Callback onPositionReached,
            float normalizedPosition);
  void ForceComplete(bool withCallbacks) override;

 private:
  glm::vec3 scalePunch{1, 1, 1};
  float duration = 1;
  int vibrato = 10;
  float elasticity = 1;
  Tween tween;
};

// Scales up, waits, and optionally scales back.
class ScaleAnimation : public ITweenAnimation {
 public:
  FIELDS(ScaleAnimation) {
    FIELD(scaleFrom).Range(0, 100);
    FIELD(scaleTo).Range(0, 100);
    FIELD(duration).Range(0, 60).Tip("seconds, each way");
    FIELD(afterScaleInterval).Range(0, 60).Tip("seconds");
    FIELD(scaleEase);
    FIELD(scaleBackAtEnd);
    FIELD(scaleBackEase);
  }
  void Play(Transform& animRoot, Callback onStart = nullptr, Callback onComplete = nullptr) override;
  void ForceComplete(bool withCallbacks) override;

 private:
  float scaleFrom = 0;
  float scaleTo = 1;
  float duration = 0.3f;
  float afterScaleInterval = 0;
  Ease scaleEase = Ease::OutBack;
  bool scaleBackAtEnd = false;
  Ease scaleBackEase = Ease::InBack;
  Sequence showSequence;
};

}  // namespace Tidewell
