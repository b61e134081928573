#pragma once
#include "game/Game.h"
#include "game/mall/config/PlayerStatId.h"

namespace Tidewell {

class CurrencyRewardViewData {
 public:
  FIELDS(CurrencyRewardViewData);
  const std::string& HardCurrencyIcon() const { return _hardCurrencyIcon; }
  const std::string& SoftCurrencyIcon() const { return _softCurrencyIcon; }
  const std::string& HardCurrencyName() const { return _hardCurrencyName; }
  const std::string& SoftCurrencyName() const { return _softCurrencyName; }

 private:
  std::string _hardCurrencyIcon;
  std::string _softCurrencyIcon;
  std::string _hardCurrencyName;
  std::string _softCurrencyName;
};

class PlayerStatViewData {
 public:
  FIELDS(PlayerStatViewData);
  PlayerStatId StatId() const { return _statId; }
  const std::string& DisplayName() const { return _displayName; }
  const std::string& Icon() const { return _icon; }

 private:
  PlayerStatId _statId = PlayerStatId::Movement;
  std::string _displayName;
  std::string _icon;
};

class PlayerUpgradeRewardViewData {
 public:
  FIELDS(PlayerUpgradeRewardViewData);
  bool HasPlayerStatViewData(PlayerStatId statId) const;
  // Logs an error and returns null if there is none.
  const Tidewell::PlayerStatViewData* GetPlayerStatViewData(PlayerStatId statId) const;

 private:
  std::vector<Tidewell::PlayerStatViewData> _playerStatViewData;
};

class SkinRewardViewData {
 public:
  FIELDS(SkinRewardViewData);
  const std::string& RewardDescription() const { return _rewardDescription; }

 private:
  std::string _rewardDescription;
};

class ManagerCardRewardViewData {
 public:
  FIELDS(ManagerCardRewardViewData);
  const std::string& RewardDescriptionFormat() const { return _rewardDescriptionFormat; }

 private:
  std::string _rewardDescriptionFormat;
};

// Icons and texts of the experience level rewards.
class PlayerExpRewardViewsConfig {
 public:
  FIELDS(PlayerExpRewardViewsConfig);
  const Tidewell::CurrencyRewardViewData& CurrencyRewardViewData() const { return _currencyRewardViewData; }
  const Tidewell::PlayerUpgradeRewardViewData& PlayerUpgradeRewardViewData() const {
    return _playerUpgradeRewardViewData;
  }
  const Tidewell::SkinRewardViewData& SkinRewardViewData() const { return _skinRewardViewData; }
  const Tidewell::ManagerCardRewardViewData& ManagerCardRewardViewData() const { return _managerCardRewardViewData; }

 private:
  Tidewell::CurrencyRewardViewData _currencyRewardViewData;
  Tidewell::PlayerUpgradeRewardViewData _playerUpgradeRewardViewData;
  Tidewell::SkinRewardViewData _skinRewardViewData;
  Tidewell::ManagerCardRewardViewData _managerCardRewardViewData;
};

}  // namespace Tidewell
