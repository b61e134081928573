#include "game/foundation/saves/GameAnalyticsProfile.h"

namespace Tidewell {

void GameAnalyticsProfile::DescribeSection(FieldList<GameAnalyticsProfile>& f) {
  FIELD(LastOpenedLocation);
  FIELD(IsRetentionEventSend);
}

}  // namespace Tidewell
