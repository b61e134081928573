#include "game/mall/config/LootBoxConfigData.h"

namespace Tidewell {

void PickupConfigItemData::DescribeFields(FieldList<PickupConfigItemData>& f) {
  FIELD(_cardType).Name("_managerCardType");
  FIELD(_cardsCount).Range(1, 1e6);
  FIELD(_initialWeight).Range(0, 1e6);
  FIELD(_isOpenWithoutBuildBuilding).Tip("can be drawn before its shop is built");
}

void PickupConfigData::DescribeFields(FieldList<PickupConfigData>& f) {
  FIELD(_id).Required();
  FIELD(_increaseWeightAmount).Range(0, 1e6);
  FIELD(_isAllowAnyItemIfFailedAllCondition);
  FIELD(_items);
}

void LootBoxConfigItemData::DescribeFields(FieldList<LootBoxConfigItemData>& f) {
  FIELD(_pickupConfigData);
  FIELD(_tries).Range(1, 100).Tip("number of draws");
}

void LootBoxConfigData::DescribeFields(FieldList<LootBoxConfigData>& f) { FIELD(_itemsData); }

}  // namespace Tidewell
