#include "game/mall/config/PlayerExpRewardViewsConfig.h"

namespace Tidewell {

void CurrencyRewardViewData::DescribeFields(FieldList<CurrencyRewardViewData>& f) {
  FIELD(_hardCurrencyIcon).Model();
  FIELD(_softCurrencyIcon).Model();
  FIELD(_hardCurrencyName);
  FIELD(_softCurrencyName);
}

void PlayerStatViewData::DescribeFields(FieldList<PlayerStatViewData>& f) {
  FIELD(_statId);
  FIELD(_displayName);
  FIELD(_icon).Model();
}

void PlayerUpgradeRewardViewData::DescribeFields(FieldList<PlayerUpgradeRewardViewData>& f) {
  FIELD(_playerStatViewData);
}

void SkinRewardViewData::DescribeFields(FieldList<SkinRewardViewData>& f) { FIELD(_rewardDescription); }

void ManagerCardRewardViewData::DescribeFields(FieldList<ManagerCardRewardViewData>& f) {
  FIELD(_rewardDescriptionFormat);
}

void PlayerExpRewardViewsConfig::DescribeFields(FieldList<PlayerExpRewardViewsConfig>& f) {
  FIELD(_currencyRewardViewData);
  FIELD(_playerUpgradeRewardViewData);
  FIELD(_skinRewardViewData);
  FIELD(_managerCardRewardViewData);
}

bool PlayerUpgradeRewardViewData::HasPlayerStatViewData(PlayerStatId statId) const {
  return std::ranges::count(_playerStatViewData, statId, &PlayerStatViewData::StatId) > 0;
}

const PlayerStatViewData* PlayerUpgradeRewardViewData::GetPlayerStatViewData(PlayerStatId statId) const {
  for (const Tidewell::PlayerStatViewData& view : _playerStatViewData) {
    if (view.StatId() == statId) return &view;
  }
  Log::Error(Format("{0} cannot find view data for player stat {1}", "PlayerUpgradeRewardViewData", statId));
  return nullptr;
}

}  // namespace Tidewell
