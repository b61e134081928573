#include "game/foundation/saves/ActivitiesProfile.h"

namespace Tidewell {

void BrokeObjectSaveData::DescribeFields(FieldList<BrokeObjectSaveData>& f) {
  FIELD(ShopZoneId);
  FIELD(ObjectType);
  FIELD(ObjectIndex).Range(-1, Field::LargeNumber);
}

void MapHexBreakdownProfileData::DescribeFields(FieldList<MapHexBreakdownProfileData>& f) {
  FIELD(HexType);
  FIELD(HexGridCellPos).Range(-1e6, 1e6);
}

void ActivitiesProfile::DescribeSection(FieldList<ActivitiesProfile>& f) {
  FIELD(BrokeObjectData);
  FIELD(HexBreakdownProfileData);
}

}  // namespace Tidewell
