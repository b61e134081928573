#include "game/conditions/BaseStaticConditionData.h"

namespace Tidewell {

const KindList<BaseStaticConditionData>& BaseStaticConditionData::Kinds() {
  static const auto kinds = KindList<BaseStaticConditionData>::Of<>();
  return kinds;
}

}  // namespace Tidewell
