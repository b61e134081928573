#include "game/mall/config/LootBoxConfigData.h"

namespace Tidewell {

void PickupConfigItemData::DescribeFields(FieldList<PickupConfigItemData>& f) {
  FIELD(_cardType).Name("_managerCardType");
  FIELD(_cardsCount).Range(1, 1e6);
  FIELD(_initialWeight).Range(0, 1e6);
  FIELD(_isOpenWithoutBuildBuilding).Tip("comes up even before its shop stands");
}

void PickupConfigData::DescribeFields(FieldList<PickupConfigData>& f) {
  FIELD(_id).Required();
  FIELD(_increaseWeightAmount).Range(0, 1e6);
  FIELD(_isAllowAnyItemIfFailedAllCondition);
  FIELD(_items);
}

void LootBoxConfigItemData::DescribeFields(FieldList<LootBoxConfigItemData>& f) {
  FIELD(_pickupConfigData);
  FIELD(_tries).Range(1, 100).Tip("cards drawn");
}

void LootBoxConfigData::DescribeFields(FieldList<LootBoxConfigData>& f) { FIELD(_itemsData); }

}  // namespace Tidewell
