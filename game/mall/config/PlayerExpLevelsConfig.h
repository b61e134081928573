/*
 * Describes experience levels and what each one grants. A level stores all four kinds of reward
 * side by side, and RewardType decides which of them GetRewardInfo returns as a reference to the
 * common base. Type on that base tells the reader which concrete struct it has. A new kind of
 * reward needs an enumerator, a struct, a member in the level and a case in the switch of
 * GetRewardInfo.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/mall/config/PlayerStatId.h"

namespace Tidewell {

enum class ExpLevelRewardType { Currency = 0, PlayerUpgrade = 1, Skin = 2, ManagerCard = 3 };
// Repeats the enumerators, so a new one has to be added to both lists.
ENUM_NAMES(ExpLevelRewardType, Currency, PlayerUpgrade, Skin, ManagerCard)

class BaseExpLevelRewardInfo {
 public:
  virtual ~BaseExpLevelRewardInfo() = default;
  virtual ExpLevelRewardType Type() const = 0;
};

struct CurrencyExpLevelRewardInfo : public BaseExpLevelRewardInfo {
  FIELDS(CurrencyExpLevelRewardInfo) {
    CONFIG_FIELD(IsHardCurrency);
    CONFIG_FIELD(RewardAmount).NonNegative();
  }
  // Chooses the currency in which RewardAmount is counted; false means the soft one.
  bool IsHardCurrency = false;
  int RewardAmount = 0;

  ExpLevelRewardType Type() const override { return ExpLevelRewardType::Currency; }
};

struct PlayerUpgradeExpLevelRewardInfo : public BaseExpLevelRewardInfo {
  FIELDS(PlayerUpgradeExpLevelRewardInfo) {
    CONFIG_FIELD(StatId);
    CONFIG_FIELD(AddValue).NonNegative();
  }
  // The stats have no None value, so a reward whose stat is left unset names Movement.
  PlayerStatId StatId = PlayerStatId::Movement;
  float AddValue = 0;

  ExpLevelRewardType Type() const override { return ExpLevelRewardType::PlayerUpgrade; }
};

struct SkinExpLevelRewardInfo : public BaseExpLevelRewardInfo {
  FIELDS(SkinExpLevelRewardInfo) { CONFIG_FIELD(SkinId); }
  std::string SkinId;

  ExpLevelRewardType Type() const override { return ExpLevelRewardType::Skin; }
};

struct ManagerCardExpLevelRewardInfo : public BaseExpLevelRewardInfo {
  FIELDS(ManagerCardExpLevelRewardInfo) {
    CONFIG_FIELD(CardType);
    CONFIG_FIELD(CardsCount).NonNegative();
  }
  BaseCardType CardType = BaseCardType::None;
  int CardsCount = 0;

  ExpLevelRewardType Type() const override { return ExpLevelRewardType::ManagerCard; }
};

// One experience level and its reward.
struct PlayerExpLevelInfo {
  FIELDS(PlayerExpLevelInfo) {
    // The upper limit stays below 2147483647, the largest 32-bit int, so an accepted value fits
    // the member.
    CONFIG_FIELD(ExpToReachNextLevel).Range(0, 2e9);
    CONFIG_FIELD(RewardType).Tip("selects which of the rewards below is used");
    CONFIG_FIELD(CurrencyReward);
    CONFIG_FIELD(PlayerUpgradeReward);
    CONFIG_FIELD(SkinReward);
    CONFIG_FIELD(ManagerCardReward);
  }
  int ExpToReachNextLevel = 0;
  ExpLevelRewardType RewardType = ExpLevelRewardType::Currency;
  CurrencyExpLevelRewardInfo CurrencyReward;
  PlayerUpgradeExpLevelRewardInfo PlayerUpgradeReward;
  SkinExpLevelRewardInfo SkinReward;
  ManagerCardExpLevelRewardInfo ManagerCardReward;

  const BaseExpLevelRewardInfo& GetRewardInfo() const;
};

struct PlayerExpLevelsConfig {
  FIELDS(PlayerExpLevelsConfig) { CONFIG_FIELD(ExpLevelsInfo); }
  std::vector<PlayerExpLevelInfo> ExpLevelsInfo;
};

}  // namespace Tidewell
