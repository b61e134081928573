#include "game/characters/animation/RandomIdleAnimationsConfig.h"

namespace Tidewell {

void RandomIdleAnimationIndexWeightPair::DescribeFields(FieldList<RandomIdleAnimationIndexWeightPair>& f) {
  FIELD(_index);
  FIELD(_weight).Range(0, 1e6);
}

void RandomIdleAnimationsConfig::DescribeFields(FieldList<RandomIdleAnimationsConfig>& f) {
  FIELD(_cyclesCountBeforeIdleRandom).Range(0, 1000).Tip("turns of the plain idle before another one");
  FIELD(_animationIndexWeightPairs);
}

}  // namespace Tidewell
