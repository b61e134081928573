/*
 * Builds the system ids of the mall's conditions from their loaded fields. Each id joins a fixed
 * text with the values that tell one target from another, so changing such a value in the config
 * also changes the id. A target level of 5, for example, gives "wait_any_managers_level_5".
 */
#include "game/mall/conditions/MallConditionData.h"

namespace Tidewell {

std::string AnyManagersLevelConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("wait_any_managers_level_{0}", _targetLevel);
}

std::string FullyBuildingShopObjectsConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("mall_{0}_wait_shop_{1}_fully_build", _targetMallLevelNumber, _shopType);
}

std::string ManagerLevelStaticConditionData::GenerateSystemIdAfterDeserialize() const {
  return SystemIdOf(_targetCardType, _targetLevel);
}

std::string ShopLevelRangeConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("mall_{0}_{1}_level_condition_by_range_index_{2}_{3}", _targetMallLevelNumber, _shopType,
                _levelRangeIndex, _levelIndex);
}

// The closing semicolon is part of the id, so a comparison with this id must include it.
std::string ShopObjectPurchasedConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("purchase_mall_{0}_{1}_{2}_{3};", _targetMallLevelNumber, _shopType, _objectType, _orderId);
}

std::string ShopObjectsCountByShopTypeConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("mall_{0}_shop_{1}_objects_count_{2}", _targetMallLevelNumber, _shopType, _targetObjectsCount);
}

std::string SumUpgradeStaffConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("upgrade_sum_stuff_any_parameters_{0}_in_{1}", _sumUpgradeAnyParameter, _shopType);
}

std::string UpgradePlayerCharacterConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("wait_upgrade_player_{0}_parameter_to_{1}", _typeParameter, _targetLevel);
}

std::string UpgradeStaffConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("upgrade_stuff_any_parameter_{0}_times_in_{1}", _countUpgradeAnyParameter, _shopType);
}

// Shared by the static and dynamic conditions, so the same card and level give the same id in
// both.
std::string IManagerLevelConditionData::SystemIdOf(ConcreteCardType cardType, int level) {
  return Format("manager_level_{0}_{1}", cardType, level);
}

// The id reads _targetLevel, which works because that member is declared before _systemId and so
// is initialized first.
ManagerLevelDynamicConditionData::ManagerLevelDynamicConditionData(ConcreteCardType cardType, const Serializable& data)
    : _targetCardType(cardType), _targetLevel(data.TargetLevel()), _systemId(SystemIdOf(cardType, _targetLevel)) {}

}  // namespace Tidewell
