#include "game/foundation/saves/PlayedTimeInfo.h"

namespace Tidewell {

void PlayedTimeInfo::DescribeFields(FieldList<PlayedTimeInfo>& f) {
  FIELD(_gameTime);
  FIELD(_realTime);
}

}  // namespace Tidewell
