/*
 * Decides on each entry into the idle state whether to change the animator's idle parameter.
 * SetData replaces the settings but keeps the running count.
 */
#include "game/characters/animation/RandomIdleAnimationStateMachineBehaviour.h"

#include "engine/motion/Animator.h"
#include "game/foundation/util/EnumerableExtensions.h"

namespace Tidewell {

void RandomIdleAnimationStateMachineBehaviour::SetData(const RandomIdleAnimationsConfig& config) {
  _cyclesCountBeforeIdleRandom = config.CyclesCountBeforeIdleRandom;
  _animIndexWeights = config.AnimationIndexWeightPairs;
}

void RandomIdleAnimationStateMachineBehaviour::OnStateEnter(Animator& animator) {
  // The value -1 marks the entry after a pick, which goes back to the default idle. With a count
  // of 3, entry 1 resets, 2 and 3 change nothing, 4 picks and 5 resets again.
  if (_cyclesElapsed++ < 0) return animator.SetFloat(_idleIndexParamHash, 0);
  if (_cyclesElapsed < _cyclesCountBeforeIdleRandom) return;
  _cyclesElapsed = -1;
  auto index = RandomIdleAnimationIndex::IdleBreathe;
  if (!_animIndexWeights.empty())
    index = EnumerableExtensions::SelectWeightedRandom(_animIndexWeights, &RandomIdleAnimationIndexWeightPair::Weight)
                .Index;
  animator.SetFloat(_idleIndexParamHash, static_cast<float>(index));
}

}  // namespace Tidewell
