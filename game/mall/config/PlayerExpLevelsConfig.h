#pragma once
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/mall/config/PlayerStatId.h"

namespace Tidewell {

enum class ExpLevelRewardType { Currency = 0, PlayerUpgrade = 1, Skin = 2, ManagerCard = 3 };
ENUM_NAMES(ExpLevelRewardType, Currency, PlayerUpgrade, Skin, ManagerCard)

class BaseExpLevelRewardInfo {
 public:
  virtual ~BaseExpLevelRewardInfo() = default;
  virtual ExpLevelRewardType Type() const = 0;
};

class CurrencyExpLevelRewardInfo : public BaseExpLevelRewardInfo {
 public:
  FIELDS(CurrencyExpLevelRewardInfo);
  bool IsHardCurrency() const { return _isHardCurrency; }
  int RewardAmount() const { return _rewardAmount; }
  ExpLevelRewardType Type() const override { return ExpLevelRewardType::Currency; }

 private:
  bool _isHardCurrency = false;
  int _rewardAmount = 0;
};

class PlayerUpgradeExpLevelRewardInfo : public BaseExpLevelRewardInfo {
 public:
  FIELDS(PlayerUpgradeExpLevelRewardInfo);
  PlayerStatId StatId() const { return _statId; }
  float AddValue() const { return _addValue; }
  ExpLevelRewardType Type() const override { return ExpLevelRewardType::PlayerUpgrade; }

 private:
  PlayerStatId _statId = PlayerStatId::Movement;
  float _addValue = 0;
};

class SkinExpLevelRewardInfo : public BaseExpLevelRewardInfo {
 public:
  FIELDS(SkinExpLevelRewardInfo);
  const std::string& SkinId() const { return _skinId; }
  ExpLevelRewardType Type() const override { return ExpLevelRewardType::Skin; }

 private:
  std::string _skinId;
};

class ManagerCardExpLevelRewardInfo : public BaseExpLevelRewardInfo {
 public:
  FIELDS(ManagerCardExpLevelRewardInfo);
  BaseCardType CardType() const { return _cardType; }
  int CardsCount() const { return _cardsCount; }
  ExpLevelRewardType Type() const override { return ExpLevelRewardType::ManagerCard; }

 private:
  BaseCardType _cardType = BaseCardType::None;
  int _cardsCount = 0;
};

// One experience level and its reward.
class PlayerExpLevelInfo {
 public:
  FIELDS(PlayerExpLevelInfo);
  int ExpToReachNextLevel() const { return _expToReachNextLevel; }
  const BaseExpLevelRewardInfo& GetRewardInfo() const;

 private:
  int _expToReachNextLevel = 0;
  ExpLevelRewardType _rewardType = ExpLevelRewardType::Currency;
  CurrencyExpLevelRewardInfo _currencyReward;
  PlayerUpgradeExpLevelRewardInfo _playerUpgradeReward;
  SkinExpLevelRewardInfo _skinReward;
  ManagerCardExpLevelRewardInfo _managerCardReward;
};

class PlayerExpLevelsConfig {
 public:
  FIELDS(PlayerExpLevelsConfig);
  const std::vector<PlayerExpLevelInfo>& ExpLevelsInfo() const { return _expLevelsInfo; }

 private:
  std::vector<PlayerExpLevelInfo> _expLevelsInfo;
};

}  // namespace Tidewell
