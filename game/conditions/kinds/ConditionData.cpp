/*
 * Builds the SystemIds under which conditions are cached and shared, and holds the farm-level
 * check and one field description. The ids include the fields that decide the outcome, so equal
 * data leads to one shared condition. A new field that affects the outcome must go into the id as
 * well, or different requirements would share a condition.
 */
#include "game/conditions/kinds/ConditionData.h"

namespace Tidewell {

std::string CollectBuffsConditionData::GenerateSystemIdAfterDeserialize() const {
  // A count of 5 gives "collected_buffs_5".
  return Format("collected_buffs_{0}", _countBuffs);
}

std::string CompositeConditionData::GenerateSystemIdAfterDeserialize() const {
  std::string id = Format("composite_{0}", _conditionMatchType);
  // Inner ids are appended in list order: counts of 5 buffs and 3 levels add
  // "_collected_buffs_5_levels_passed_3". The same conditions in another order give another id and
  // so a separate instance.
  for (const auto& condition : _conditionsData)
    if (condition) id += "_" + condition->SystemId();
  return id;
}

std::string CurrencyAccumulatedConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("accumulate_{0}_value_{1}", _typeCurrency, _targetAccumulatedCurrency);
}

std::string LevelsPassedConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("levels_passed_{0}", _targetLevelsPassed);
}

bool FarmLevelConditionData::IsMetAt(int farmsFinished) const {
  return PassesCheck(farmsFinished, _checkType, _farmLevel);
}

// Goal "g1" gives "goal_id_g1_completed". Goal data types build their ids through this function so
// that they agree on the form.
std::string IGoalConditionData::SystemIdOf(const std::string& goalId) { return "goal_id_" + goalId + "_completed"; }

std::string CurrenMallGoalConditionData::GenerateSystemIdAfterDeserialize() const { return SystemIdOf(_goalId); }

void ShopObjectsCountByShopZoneIdConditionData::DescribeFields(
    FieldList<ShopObjectsCountByShopZoneIdConditionData>& f) {
  f.Base<BaseStaticConditionData>();
  FIELD(_targetMallLevelNumber).NonNegative();
  FIELD(_shopZoneId);
  FIELD(_targetObjectsCount).NonNegative();
}

std::string ShopObjectsCountByShopZoneIdConditionData::GetFormattedId() const {
  // The mall number is part of the id, so equal plots and counts in different malls stay apart.
  return Format("mall_{0}_shop_{1}_objects_count_{2}", _targetMallLevelNumber, _shopZoneId, _targetObjectsCount);
}

}  // namespace Tidewell
