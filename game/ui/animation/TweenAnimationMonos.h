/*
 * Makes plain animation objects usable as components: each wrapper holds one animation by value
 * and forwards Play and ForceComplete to it, moving the callbacks along. The wrappers keep no
 * state of their own, so what a second Play or an early end does is decided by the animation
 * inside.
 */
#pragma once
#include "game/ui/animation/TweenAnimations.h"

// Component wrappers for the animations in TweenAnimations.h.
namespace Tidewell {

// Common type for a Link to an animation component; its holder can play it without knowing which
// wrapper it is.
class BaseTweenAnimationMono : public Component, public ITweenAnimation {};

class FloatingAnimationMono : public BaseTweenAnimationMono {
 public:
  FIELDS(FloatingAnimationMono) { FIELD(floatingAnimation); }
  void Play(Transform& animRoot, Callback onStart = nullptr, Callback onComplete = nullptr) override {
    floatingAnimation.Play(animRoot, std::move(onStart), std::move(onComplete));
  }
  void ForceComplete(bool withCallbacks) override { floatingAnimation.ForceComplete(withCallbacks); }

 private:
  FloatingAnimation floatingAnimation;
};

class PunchScaleAnimationMono : public BaseTweenAnimationMono {
 public:
  FIELDS(PunchScaleAnimationMono) { FIELD(punchScaleAnimation); }
  void Play(Transform& animRoot, Callback onStart = nullptr, Callback onComplete = nullptr) override {
    punchScaleAnimation.Play(animRoot, std::move(onStart), std::move(onComplete));
  }
  // Not part of ITweenAnimation, so a caller needs this concrete type to be told of a position
  // within the punch.
  void Play(Transform& animRoot, Callback onStart, Callback onComplete, Callback onPositionReached,
            float normalizedPosition) {
    punchScaleAnimation.Play(animRoot, std::move(onStart), std::move(onComplete), std::move(onPositionReached),
                             normalizedPosition);
  }
  void ForceComplete(bool withCallbacks) override { punchScaleAnimation.ForceComplete(withCallbacks); }

 private:
  PunchScaleAnimation punchScaleAnimation;
};

class ScaleAnimationMono : public BaseTweenAnimationMono {
 public:
  FIELDS(ScaleAnimationMono) { FIELD(scaleAnimation); }
  void Play(Transform& animRoot, Callback onStart = nullptr, Callback onComplete = nullptr) override {
    scaleAnimation.Play(animRoot, std::move(onStart), std::move(onComplete));
  }
  void ForceComplete(bool withCallbacks) override { scaleAnimation.ForceComplete(withCallbacks); }

 private:
  ScaleAnimation scaleAnimation;
};

}  // namespace Tidewell
