/*
 * Turns a clip into a sequence that samples its curves over time and emits its events at their set
 * moments.
 */
#include "game/metamap/hexes/HexAnimation.h"

#include "engine/motion/Easing.h"

namespace Tidewell {

Tween HexAnimation::Play(const HexAnimationClip& clip) {
  // Otherwise the old and new clips would both write to the target's transform.
  _playback.Kill();
  _playback = Sequence(*this);
  // The tweened value is the clip time itself, so easing must be linear: one second into a
  // two-second clip, the curves are read at 1.
  _playback.Append(Tween::Value<float>(*this, 0, clip.Length, clip.Length, [this, &clip](float time) {
                     Sample(clip, time);
                   }).SetEase(Ease::Linear));
  for (const auto& event : clip.Events)
    _playback.InsertCallback(event.At, [this, call = event.Call] { _eventReached.Send(call); });
  return _playback;
}

void HexAnimation::Sample(const HexAnimationClip& clip, float time) {
  const float width = clip.Width.At(time);
  _target->SetLocalScale({width, clip.Height.At(time), width});
  _target->SetLocalPosition({0, clip.Lift.At(time), 0});
  _target->SetLocalRotation(glm::angleAxis(glm::radians(clip.Roll.At(time)), glm::vec3(0, 0, 1)));
}

}  // namespace Tidewell
