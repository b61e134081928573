#include "game/foundation/config/AppCommonConfig.h"

namespace Tidewell {

void AppCommonConfig::DescribeFields(FieldList<AppCommonConfig>& f) {
  FIELD(_mapButtonActivationCondition).Tip("when the way to the map opens");
  FIELD(_showMeTipConfig);
}

}  // namespace Tidewell
