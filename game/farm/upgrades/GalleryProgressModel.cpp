/*
 * Describes the saved upgrade levels, which must not be negative.
 */
#include "game/farm/upgrades/GalleryProgressModel.h"

namespace Tidewell {

void GalleryProgressModel::DescribeFields(FieldList<GalleryProgressModel>& f) { FIELD(UpgradesProgress).NonNegative(); }

}  // namespace Tidewell
