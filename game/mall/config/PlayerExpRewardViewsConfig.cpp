#include "game/mall/config/PlayerExpRewardViewsConfig.h"

namespace Tidewell {

const PlayerStatViewData* PlayerUpgradeRewardViewData::GetPlayerStatViewData(PlayerStatId statId) const {
  for (const Tidewell::PlayerStatViewData& view : _playerStatViewData) {
    if (view.StatId() == statId) return &view;
  }
  Log::Error(Format("{0} cannot find view data for player stat {1}", "PlayerUpgradeRewardViewData", statId));
  return nullptr;
}

}  // namespace Tidewell
