#include "game/mall/config/PlayerExpLevelsConfig.h"

#include <stdexcept>

namespace Tidewell {

const BaseExpLevelRewardInfo& PlayerExpLevelInfo::GetRewardInfo() const {
  switch (_rewardType) {
    case ExpLevelRewardType::Currency: return _currencyReward;
    case ExpLevelRewardType::PlayerUpgrade: return _playerUpgradeReward;
    case ExpLevelRewardType::Skin: return _skinReward;
    case ExpLevelRewardType::ManagerCard: return _managerCardReward;
  }
  throw std::out_of_range("There is no reward " + EnumName(_rewardType));
}

}  // namespace Tidewell
