/*
 * Declares the icon as a model name and the title as text.
 */
#include "game/metamap/hexes/UpgradableHexPreviewData.h"

namespace Tidewell {

void UpgradableHexPreviewData::DescribeFields(FieldList<UpgradableHexPreviewData>& f) {
  FIELD(_title);
  FIELD(_icon).Model();
}

}  // namespace Tidewell
