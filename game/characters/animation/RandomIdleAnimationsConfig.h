/*
 * Holds the settings for random idle variants: how many cycles to wait, and which variants to
 * choose from with which weights. The values are private and have getters only, so they are set
 * through the field descriptions.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

// Idle variants. The values are those of the animator's "idle" parameter.
enum class RandomIdleAnimationIndex { IdleBreathe = 0, IdleLookAround = 1, IdleWaitLookAround = 2, IdleWaitWatch = 3 };
// Has to list the same enumerators as the enum above.
ENUM_NAMES(RandomIdleAnimationIndex, IdleBreathe, IdleLookAround, IdleWaitLookAround, IdleWaitWatch)

class RandomIdleAnimationIndexWeightPair {
 public:
  FIELDS(RandomIdleAnimationIndexWeightPair);
  RandomIdleAnimationIndex Index() const { return _index; }
  int Weight() const { return _weight; }

 private:
  RandomIdleAnimationIndex _index = RandomIdleAnimationIndex::IdleBreathe;
  int _weight = 100;
};

class RandomIdleAnimationsConfig {
 public:
  FIELDS(RandomIdleAnimationsConfig);
  int CyclesCountBeforeIdleRandom() const { return _cyclesCountBeforeIdleRandom; }
  // Refers to the config's own list, so a caller that may outlive the config has to copy it.
  const std::vector<RandomIdleAnimationIndexWeightPair>& AnimationIndexWeightPairs() const {
    return _animationIndexWeightPairs;
  }

 private:
  int _cyclesCountBeforeIdleRandom = 3;
  std::vector<RandomIdleAnimationIndexWeightPair> _animationIndexWeightPairs;
};

}  // namespace Tidewell
