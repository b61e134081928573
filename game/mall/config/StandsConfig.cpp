/*
 * Answers questions about a stand by scanning the list from its front. The getters for condition,
 * price and Exp share Find and turn its null into their own neutral result, so a price of 0 can
 * mean a free stand as well as an unknown id.
 */
#include "game/mall/config/StandsConfig.h"

namespace Tidewell {

const StandModel* StandsConfig::Find(const std::string& standId, const char* asking) const {
  for (const StandModel& stand : _standModels) {
    if (stand.StandId == standId) return &stand;
  }
  Log::Error(Format("[StandsConfig].{0}(): StandId '{1}' not found in the dictionary.", asking, standId));
  return nullptr;
}

const BaseStaticConditionData* StandsConfig::GetConditionByStandId(const std::string& standId) const {
  // `__func__` has to be written in the getter: inside Find it would put Find's own name into the
  // log.
  const StandModel* stand = Find(standId, __func__);
  return stand ? stand->ConditionInfo.get() : nullptr;
}

int StandsConfig::GetPriceByStandId(const std::string& standId) const {
  const StandModel* stand = Find(standId, __func__);
  return stand ? stand->Price : 0;
}

int StandsConfig::GetExpByStandId(const std::string& standId) const {
  const StandModel* stand = Find(standId, __func__);
  return stand ? stand->Exp : 0;
}

std::vector<std::string> StandsConfig::GetKeys() const {
  std::vector<std::string> keys;
  for (const StandModel& stand : _standModels) keys.push_back(stand.StandId);
  return keys;
}

std::string StandsConfig::FindMistake() const {
  std::set<std::string_view> ids;
  for (const StandModel& stand : _standModels) {
    if (!ids.insert(stand.StandId).second) return "there are two stands \"" + stand.StandId + "\"";
  }
  return {};
}

}  // namespace Tidewell
