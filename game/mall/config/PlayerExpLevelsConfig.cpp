/*
 * Picks the one reward of an experience level that its RewardType selects.
 */
#include "game/mall/config/PlayerExpLevelsConfig.h"

#include <stdexcept>

namespace Tidewell {

// The reference points into this level and must not outlive it. The three rewards that are not
// selected are ignored.
const BaseExpLevelRewardInfo& PlayerExpLevelInfo::GetRewardInfo() const {
  switch (RewardType) {
    case ExpLevelRewardType::Currency: return CurrencyReward;
    case ExpLevelRewardType::PlayerUpgrade: return PlayerUpgradeReward;
    case ExpLevelRewardType::Skin: return SkinReward;
    case ExpLevelRewardType::ManagerCard: return ManagerCardReward;
  }
  throw std::out_of_range("There is no reward " + EnumName(RewardType));
}

}  // namespace Tidewell
