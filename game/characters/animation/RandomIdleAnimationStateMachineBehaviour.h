#pragma once
#include "game/Game.h"
#include "game/characters/animation/AnimatorName.h"

namespace Engine {
class Animator;
}

namespace Tidewell {

// Idle variants. The values are those of the animator's "idle" parameter.
enum class RandomIdleAnimationIndex { IdleBreathe = 0, IdleLookAround = 1, IdleWaitLookAround = 2, IdleWaitWatch = 3 };
ENUM_NAMES(RandomIdleAnimationIndex, IdleBreathe, IdleLookAround, IdleWaitLookAround, IdleWaitWatch)

struct RandomIdleAnimationIndexWeightPair {
  FIELDS(RandomIdleAnimationIndexWeightPair) {
    CONFIG_FIELD(Index);
    CONFIG_FIELD(Weight).Range(0, 1e6);
  }
  RandomIdleAnimationIndex Index = RandomIdleAnimationIndex::IdleBreathe;
  int Weight = 100;
};

struct RandomIdleAnimationsConfig {
  FIELDS(RandomIdleAnimationsConfig) {
    CONFIG_FIELD(CyclesCountBeforeIdleRandom).Range(0, 1000).Tip("default idle cycles before a random variant");
    CONFIG_FIELD(AnimationIndexWeightPairs);
  }
  int CyclesCountBeforeIdleRandom = 3;
  std::vector<RandomIdleAnimationIndexWeightPair> AnimationIndexWeightPairs;
};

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
