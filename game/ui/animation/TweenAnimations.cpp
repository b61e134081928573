/*
 * Builds the tweens for each animation from its settings at the time of Play and keeps the running
 * one in a member. Each Play first completes the previous run, then replaces that member, so one
 * animation object drives one run at a time.
 */
#include "game/ui/animation/TweenAnimations.h"

#include "engine/ui/CanvasGroup.h"

namespace Tidewell {

void FloatingAnimation::DescribeFields(FieldList<FloatingAnimation>& f) {
  FIELD(duration).Range(0, 60).Tip("seconds");
  FIELD(speed).NonNegative().Tip("units a second");
  FIELD(floatDirection);
  FIELD(floatEase);
  FIELD(changeOpacity);
  FIELD(canvasGroup).Tip("faded if changeOpacity is set");
  FIELD(indicatorFadeDuration).Range(0, 60).Tip("seconds, each way");
  FIELD(indicatorShowDuration).Range(0, 60).Tip("seconds between fade-in and fade-out");
}

void FloatingAnimation::Play(Transform& animRoot, Callback onStart, Callback onComplete) {
  // Brings a previous run to its end, with its onComplete, before its handle is overwritten.
  ForceComplete(false);
  showSequence = Sequence(animRoot);
  if (CanvasGroup* group = changeOpacity ? canvasGroup.Get() : nullptr) {
    const auto fadeTo = [&](float alpha) {
      return Tween::To(
          *group, alpha, indicatorFadeDuration, [group] { return group->Alpha(); },
          [group](float now) { group->SetAlpha(now); });
    };
    // By default this takes 0.2 + 0.6 + 0.2 = 1 second, as long as the move.
    showSequence.Append(fadeTo(1).From(0.0f)).AppendInterval(indicatorShowDuration).Append(fadeTo(0));
  }
  // The direction is normalised so that its length doesn't change the speed: (0, 2, 0) also moves
  // 100 * 1 = 100 units by default. A zero vector would divide by zero, so it gives no movement.
  const float length = glm::length(floatDirection);
  const glm::vec3 direction = length > 1e-5f ? floatDirection / length : glm::vec3(0);
  // Inserted at 0 to run beside the fades; appended, it would start after them.
  showSequence.Insert(
      0, Tween::Move(animRoot, animRoot.Position() + direction * speed * duration, duration).SetEase(floatEase));
  showSequence.OnStart(std::move(onStart)).OnComplete(std::move(onComplete));
}

void FloatingAnimation::ForceComplete(bool withCallbacks) { showSequence.Complete(withCallbacks); }

namespace {

// Takes its own Tween, so that a later Play, which replaces the member, doesn't change which punch
// it waits for.
Task<> CallWhenReached(Ref<Transform> animRoot, Tween punch, float seconds, ITweenAnimation::Callback onReached) {
  // With duration 1 and position 0.5 the wait ends at 0.5 seconds. A punch completed sooner ends
  // it too, so the callback still comes unless the object is gone.
  co_await WaitUntil([punch, seconds] { return !punch.IsPlaying() || punch.Elapsed() >= seconds; });
  if (animRoot->IsAlive()) onReached();
}

}  // namespace

void PunchScaleAnimation::Play(Transform& animRoot, Callback onStart, Callback onComplete) {
  ForceComplete(false);
  tween = Tween::PunchScale(animRoot, scalePunch, duration, vibrato, elasticity)
              .OnStart(std::move(onStart))
              .OnComplete(std::move(onComplete));
}

void PunchScaleAnimation::Play(Transform& animRoot, Callback onStart, Callback onComplete, Callback onPositionReached,
                               float normalizedPosition) {
  Play(animRoot, std::move(onStart), std::move(onComplete));
  if (onPositionReached)
    CallWhenReached(Ref<Transform>(&animRoot), tween, duration * normalizedPosition, std::move(onPositionReached))
        .Forget();
}

void PunchScaleAnimation::ForceComplete(bool withCallbacks) { tween.Complete(withCallbacks); }

void ScaleAnimation::Play(Transform& animRoot, Callback onStart, Callback onComplete) {
  ForceComplete(false);
  showSequence = Sequence(animRoot);
  showSequence.Append(Tween::Scale(animRoot, scaleTo, duration).From(scaleFrom).SetEase(scaleEase))
      .AppendInterval(afterScaleInterval);
  // The way back takes another `duration`, and onComplete waits for it: 0.3 + 0 + 0.3 = 0.6
  // seconds with the other defaults.
  if (scaleBackAtEnd) showSequence.Append(Tween::Scale(animRoot, scaleFrom, duration).SetEase(scaleBackEase));
  showSequence.OnStart(std::move(onStart)).OnComplete(std::move(onComplete));
}

void ScaleAnimation::ForceComplete(bool withCallbacks) { showSequence.Complete(withCallbacks); }

}  // namespace Tidewell
