#include "game/mall/config/PlayerExpLevelsConfig.h"

#include <stdexcept>

namespace Tidewell {

void CurrencyExpLevelRewardInfo::DescribeFields(FieldList<CurrencyExpLevelRewardInfo>& f) {
  FIELD(_isHardCurrency);
  FIELD(_rewardAmount).NonNegative();
}

void PlayerUpgradeExpLevelRewardInfo::DescribeFields(FieldList<PlayerUpgradeExpLevelRewardInfo>& f) {
  FIELD(_statId);
  FIELD(_addValue).NonNegative();
}

void SkinExpLevelRewardInfo::DescribeFields(FieldList<SkinExpLevelRewardInfo>& f) { FIELD(_skinId); }

void ManagerCardExpLevelRewardInfo::DescribeFields(FieldList<ManagerCardExpLevelRewardInfo>& f) {
  FIELD(_cardType);
  FIELD(_cardsCount).NonNegative();
}

void PlayerExpLevelInfo::DescribeFields(FieldList<PlayerExpLevelInfo>& f) {
  FIELD(_expToReachNextLevel).Range(0, 2e9);
  FIELD(_rewardType).Tip("selects which of the rewards below is used");
  FIELD(_currencyReward);
  FIELD(_playerUpgradeReward);
  FIELD(_skinReward);
  FIELD(_managerCardReward);
}

void PlayerExpLevelsConfig::DescribeFields(FieldList<PlayerExpLevelsConfig>& f) { FIELD(_expLevelsInfo); }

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
