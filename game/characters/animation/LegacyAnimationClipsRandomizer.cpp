/*
 * Runs one endless task from Enabled until Disabled cancels its token. Each round waits,
 * cross-fades to a randomly picked clip and queues the default clip behind it, so the character
 * returns to its default pose.
 */
#include "game/characters/animation/LegacyAnimationClipsRandomizer.h"

#include "engine/motion/ClipPlayer.h"
#include "game/foundation/util/EnumerableExtensions.h"

namespace Tidewell {

void LegacyAnimationClipsRandomizer::DescribeFields(FieldList<LegacyAnimationClipsRandomizer>& f) {
  FIELD(_animation).Required();
  FIELD(_defaultClip).Required();
  FIELD(_clipWeights).Required();
  FIELD(_secondsBeforeRandomizingClip).Range(0.1, 3600);
}

void LegacyAnimationClipsRandomizer::Enabled() { StartTask(RandomizeClips(_lifeCycleCts.Renew())); }

void LegacyAnimationClipsRandomizer::Disabled() { _lifeCycleCts.Cancel(); }

Task<> LegacyAnimationClipsRandomizer::RandomizeClips(CancellationToken token) {
  constexpr float FadeSeconds = 1;
  _animation->SetClip(_defaultClip);
  _animation->Play();
  while (true) {
    co_await Seconds(_secondsBeforeRandomizingClip, token);
    const std::string& clip =
        EnumerableExtensions::SelectWeightedRandom(_clipWeights, &AnimationClipWeightPair::Weight).Clip;
    _animation->CrossFade(clip, FadeSeconds);
    _animation->QueueCrossFade(_defaultClip, FadeSeconds);
    // Lets both clips play out before the next delay starts. With a 2 s clip, a 3 s default clip
    // and a 5 s delay, picks are 10 s apart.
    co_await Seconds(_animation->Length(clip) + _animation->Length(_defaultClip), token);
  }
}

}  // namespace Tidewell
