/*
 * Keeps the one shared list of condition kinds, created on first use.
 */
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

KindList<BaseStaticConditionData>& BaseStaticConditionData::Kinds() {
  static KindList<BaseStaticConditionData> kinds;
  return kinds;
}

}  // namespace Tidewell
