/*
 * Describes the app's two time settings, both in seconds; the autosave interval must be at least
 * one second.
 */
#include "game/foundation/config/ApplicationConfig.h"

namespace Tidewell {

void ApplicationConfig::DescribeFields(FieldList<ApplicationConfig>& f) {
  FIELD(AutoSaveCooldown).Range(1, 86400).Tip("seconds between two saves");
  FIELD(RetentionEventTimeSec).Range(0, 1e9).Tip("play time in seconds after which RetentionEvent is sent once");
}

}  // namespace Tidewell
