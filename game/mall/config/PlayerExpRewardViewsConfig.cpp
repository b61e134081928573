/*
 * Finds the view data of a player stat by scanning the list from the front.
 */
#include "game/mall/config/PlayerExpRewardViewsConfig.h"

namespace Tidewell {

// Logs nothing on a miss, so it can be asked before GetPlayerStatViewData, which does.
bool PlayerUpgradeRewardViewData::HasPlayerStatViewData(PlayerStatId statId) const {
  return std::ranges::count(PlayerStatViewData, statId, &PlayerStatViewData::StatId) > 0;
}

const PlayerStatViewData* PlayerUpgradeRewardViewData::GetPlayerStatViewData(PlayerStatId statId) const {
  // The type needs its namespace here because the plain name means the member vector.
  for (const Tidewell::PlayerStatViewData& view : PlayerStatViewData) {
    if (view.StatId == statId) return &view;
  }
  Log::Error(Format("{0} cannot find view data for player stat {1}", "PlayerUpgradeRewardViewData", statId));
  return nullptr;
}

}  // namespace Tidewell
