#include "game/foundation/saves/ActivitiesProfile.h"

namespace Tidewell {

void BrokeObjectSaveData::DescribeFields(FieldList<BrokeObjectSaveData>& f) {
  FIELD(ShopZoneId);
  FIELD(ObjectType);
  FIELD(ObjectIndex);
}

void MapHexBreakdownProfileData::DescribeFields(FieldList<MapHexBreakdownProfileData>& f) {
  FIELD(HexType);
  FIELD(HexGridCellPos);
}

void ActivitiesProfile::DescribeSection(FieldList<ActivitiesProfile>& f) {
  FIELD(BrokeObjectData);
  FIELD(HexBreakdownProfileData);
}

}  // namespace Tidewell
