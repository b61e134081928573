/*
 * Registers both times, with play time limited to 0 to 1e15 milliseconds.
 */
#include "game/foundation/saves/PlayedTimeInfo.h"

namespace Tidewell {

void PlayedTimeInfo::DescribeFields(FieldList<PlayedTimeInfo>& f) {
  FIELD(_gameTime).Range(0, 1e15);
  FIELD(_realTime);
}

}  // namespace Tidewell
