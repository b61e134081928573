/*
 * Builds the system id of each farm condition from its authored fields, so equal fields give equal
 * ids and a changed format changes the id of existing data. Lists go into the id in their authored
 * order through Join, so reordering one gives another id. The code also supplies the goal choices
 * for editing AnyGoalConditionData.
 */
#include "game/farm/goals/FarmConditionData.h"

#include "game/farm/goals/FarmGoalsConfig.h"

namespace Tidewell {
namespace {

// Puts "_" between texts: {"a", "b"} becomes "a_b", and an empty list gives an empty string.
std::string Join(const std::vector<std::string>& texts) {
  std::string joined;
  for (const std::string& text : texts) joined += (joined.empty() ? "" : "_") + text;
  return joined;
}

}  // namespace

std::string GalleryAnyUpgradesConditionData::GenerateSystemIdAfterDeserialize() const {
  std::vector<std::string> types;
  for (const GalleryUpgradeType type : _typeUpgrades) types.push_back(EnumName(type));
  return Format("upgrade_in_{0}_any_types_{1}_upgrades_{2}_times", _objectId, Join(types), _targetUpgradeLevels);
}

std::string HotelClientsServedConditionData::GenerateSystemIdAfterDeserialize() const {
  return Format("clients_in_gallery_{0}_served_{1}_times", HotelGalleryId, _targetClientsServed);
}

std::string PurchaseAreaPurchasedConditionData::GenerateSystemIdAfterDeserialize() const {
  return "purchase_" + _purchaseAreaId;
}

std::string ManyPurchaseAreaPurchasedConditionData::GenerateSystemIdAfterDeserialize() const {
  return "purchase_areas_" + Join(_purchaseAreaIds);
}

// Defined here because the header only forward declares FarmGoalsConfig, which `_goalsConfig`
// refers to.
void AnyGoalConditionData::DescribeFields(FieldList<AnyGoalConditionData>& f) {
  f.Base<BaseStaticConditionData>();
  FIELD(_goalsConfig);
  FIELD(_goalId);
}

std::string AnyGoalConditionData::GenerateSystemIdAfterDeserialize() const { return SystemIdOf(_goalId); }

std::vector<std::string> AnyGoalConditionData::EDITOR_All_Goals_Ids() const {
  // The reference is followed below, so an unset one has to leave first.
  if (_goalsConfig.ToText().empty()) return {};
  std::vector<std::string> ids{NONE_SELECT_CONDITION_ID};
  for (const GoalConfigInfo& goal : _goalsConfig->GoalsInfo()) ids.push_back(goal.Id);
  return ids;
}

}  // namespace Tidewell
