/*
 * Registers the conversion's start time, the record's single saved field.
 */
#include "game/foundation/saves/ConverterPendingModificationProfileData.h"

namespace Tidewell {

void ConverterPendingModificationProfileData::DescribeFields(FieldList<ConverterPendingModificationProfileData>& f) {
  FIELD(ModificationTime);
}

}  // namespace Tidewell
