/*
 * Registers the markers of reported events; -1 must stay allowed, as it is the initial location.
 */
#include "game/foundation/saves/GameAnalyticsProfile.h"

namespace Tidewell {

void GameAnalyticsProfile::DescribeSection(FieldList<GameAnalyticsProfile>& f) {
  FIELD(LastOpenedLocation).Range(-1, Field::LargeNumber);
  FIELD(IsRetentionEventSend);
}

}  // namespace Tidewell
