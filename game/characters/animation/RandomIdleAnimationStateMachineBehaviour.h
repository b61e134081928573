#pragma once
#include "game/characters/animation/AnimatorName.h"
#include "game/characters/animation/RandomIdleAnimationsConfig.h"

namespace Engine {
class Animator;
}

namespace Tidewell {

// Counts entries into the animator's idle state and picks a weighted random idle variant every few cycles.
class RandomIdleAnimationStateMachineBehaviour {
 public:
  void SetData(const RandomIdleAnimationsConfig& config);
  void OnStateEnter(Animator& animator);

 private:
  AnimatorName _idleIndexParamHash = "idle";
  int _cyclesCountBeforeIdleRandom = 3;
  int _cyclesElapsed = -1;
  std::vector<RandomIdleAnimationIndexWeightPair> _animIndexWeights;
};

}  // namespace Tidewell
