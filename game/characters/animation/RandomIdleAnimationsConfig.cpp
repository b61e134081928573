/*
 * Binds the random idle settings to their config fields and limits the weights and the cycle count
 * to non-negative ranges.
 */
#include "game/characters/animation/RandomIdleAnimationsConfig.h"

namespace Tidewell {

void RandomIdleAnimationIndexWeightPair::DescribeFields(FieldList<RandomIdleAnimationIndexWeightPair>& f) {
  FIELD(_index);
  FIELD(_weight).Range(0, 1e6);
}

void RandomIdleAnimationsConfig::DescribeFields(FieldList<RandomIdleAnimationsConfig>& f) {
  FIELD(_cyclesCountBeforeIdleRandom).Range(0, 1000).Tip("default idle cycles before a random variant");
  FIELD(_animationIndexWeightPairs);
}

}  // namespace Tidewell
