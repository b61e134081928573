/*
 * Plays a gain as a pooled label that grows on its way to the screen centre, pauses, then moves on
 * to the target. Play starts a coroutine that waits for the camera and the caller's condition,
 * takes a label and hands it to Fly, whose completion handler returns it to the pool. The
 * cancellation source links these steps to the current showing: Initialize makes a new one and
 * Dispose cancels it.
 */
#include "game/ui/currency/UiPointsFlyAnimation.h"

#include "engine/motion/Sequence.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/pools/SimpleObjectPool.h"
#include "game/foundation/util/CashStringExtension.h"

namespace Tidewell {

void UiPointsFlyAnimation::DescribeFields(FieldList<UiPointsFlyAnimation>& f) {
  FIELD(_config);
  FIELD(_pointsFlyTarget).Required();
  FIELD(_textItemsPool).Required();
}

void UiPointsFlyAnimation::Initialize(ICameraStateProvider& cameraStateProvider, VibrationBridge& vibrationBridge) {
  _cameraStateProvider = &cameraStateProvider;
  _vibrationBridge = &vibrationBridge;
  _textItemsPool->Initialize();
  // Dispose leaves the old source cancelled, so each showing needs a new one. Without it, flights
  // after a second Initialize would begin with a cancelled token.
  _cts = CancellationSource();
}

void UiPointsFlyAnimation::Dispose() {
  _textItemsPool->Dispose();
  _cts.Cancel();
}

// The task is not awaited, so the caller learns the outcome only through the callbacks.
void UiPointsFlyAnimation::Play(int pointsCount, glm::vec3 flyMidScreenPos, Callback onFallback, Callback onComplete,
                                std::function<glm::vec3()> getStartPosition, std::function<bool()> showConditions) {
  PlayAsync(pointsCount, flyMidScreenPos, std::move(onFallback), std::move(onComplete), std::move(getStartPosition),
            std::move(showConditions))
      .Forget();
}

Task<> UiPointsFlyAnimation::PlayAsync(int pointsCount, glm::vec3 flyMidScreenPos, Callback onFallback,
                                       Callback onComplete, std::function<glm::vec3()> getStartPosition,
                                       std::function<bool()> showConditions) {
  // Taken before the first wait, so the request stays bound to the showing in which it was made,
  // even if Initialize replaces the source meanwhile.
  const CancellationToken token = _cts.Token();
  co_await NextFrame(token);
  // The condition can be captured by reference because it is a parameter of this coroutine, and
  // its frame outlives the wait.
  co_await WaitUntil(
      [this, &showConditions] { return !_cameraStateProvider->IsBlending() && (!showConditions || showConditions()); },
      token);
  if (!IsAlive()) co_return;
  if (Label* label = _textItemsPool->TryGetPoolElement()) {
    label->SetText(CashStringExtension::ToStringAsFormattedView(pointsCount, true));
    // Asked for only now, after the waits, so the position is current when the label appears. If
    // it is zero, start and middle coincide and the label just grows in place.
    const glm::vec3 start = getStartPosition();
    Fly(*label, start == glm::vec3(0) ? flyMidScreenPos : start, flyMidScreenPos, std::move(onComplete));
  } else if (onFallback) {
    onFallback();
  }
}

void UiPointsFlyAnimation::Fly(Label& label, glm::vec3 start, glm::vec3 flyMidScreenPos, Callback onComplete) {
  const UiPointFlyAnimationConfig& config = *_config;
  SceneObject& object = label.Owner();
  const EaseFunction easeToCenter =
      config.IsScaleToCenterElastic()
          ? EaseFunction(config.ScaleEaseToCenter, config.ScaleToCenterAmplitude, config.ScaleToCenterPeriod)
          : EaseFunction(config.ScaleEaseToCenter);
  Sequence flight(object);
  // Append starts a new step and Join runs alongside it. With 0.3 s to the centre, a 0.5 s delay
  // and 0.4 s to the target, the flight takes 1.2 s. The target position is read here, so a target
  // that moves later is not followed.
  flight
      .Append(Tween::Scale(object, config.OnScreenCenterScale, config.DurationToScreenCenter)
                  .From(config.StartScale)
                  .SetEase(easeToCenter))
      .Join(Tween::Move(object, flyMidScreenPos, config.DurationToScreenCenter)
                .From(start)
                .SetEase(config.MovementEaseToScreenCenter))
      .AppendInterval(config.OnScreenCenterDelay)
      .Append(Tween::Scale(object, config.TargetScale, config.DurationToTarget).SetEase(config.ScaleEaseToTarget))
      .Join(Tween::Move(object, FlyTarget().Position(), config.DurationToTarget).SetEase(config.MovementEaseToTarget));
  // The token is captured now, so a Dispose during the flight suppresses onComplete, even if
  // Initialize has since made a new source. The label goes back to the pool either way.
  flight.LiveWith(*this).OnComplete([this, &label, token = _cts.Token(), onComplete = std::move(onComplete)] {
    _vibrationBridge->PerformVibration(VibrationPlacement::FlyAnimationFinished);
    _textItemsPool->ReturnToPool(label);
    if (onComplete && !token.IsCancelled()) onComplete();
  });
}

}  // namespace Tidewell
