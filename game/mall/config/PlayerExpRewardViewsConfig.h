/*
 * Groups the icons and texts with which experience rewards are shown, one struct for each kind of
 * reward, all held by value in PlayerExpRewardViewsConfig. Currency has a fixed pair of icons and
 * names, for hard and soft. Player upgrades keep a list that is searched by stat, while skins and
 * manager cards have a single text each.
 */
#pragma once
#include "game/Game.h"
#include "game/mall/config/PlayerStatId.h"

namespace Tidewell {

struct CurrencyRewardViewData {
  FIELDS(CurrencyRewardViewData) {
    CONFIG_FIELD(HardCurrencyIcon).Model();
    CONFIG_FIELD(SoftCurrencyIcon).Model();
    CONFIG_FIELD(HardCurrencyName);
    CONFIG_FIELD(SoftCurrencyName);
  }
  std::string HardCurrencyIcon;
  std::string SoftCurrencyIcon;
  std::string HardCurrencyName;
  std::string SoftCurrencyName;
};

struct PlayerStatViewData {
  FIELDS(PlayerStatViewData) {
    CONFIG_FIELD(StatId);
    CONFIG_FIELD(DisplayName);
    CONFIG_FIELD(Icon).Model();
  }
  // An entry whose stat is left unset describes Movement, as there is no None value.
  PlayerStatId StatId = PlayerStatId::Movement;
  std::string DisplayName;
  std::string Icon;
};

struct PlayerUpgradeRewardViewData {
  FIELDS(PlayerUpgradeRewardViewData) { CONFIG_FIELD(PlayerStatViewData); }
  // If two entries share a stat, the lookup returns the first.
  std::vector<Tidewell::PlayerStatViewData> PlayerStatViewData;

  bool HasPlayerStatViewData(PlayerStatId statId) const;
  // Logs an error and returns null if there is none.
  const Tidewell::PlayerStatViewData* GetPlayerStatViewData(PlayerStatId statId) const;
};

struct SkinRewardViewData {
  FIELDS(SkinRewardViewData) { CONFIG_FIELD(RewardDescription); }
  std::string RewardDescription;
};

struct ManagerCardRewardViewData {
  FIELDS(ManagerCardRewardViewData) { CONFIG_FIELD(RewardDescriptionFormat); }
  std::string RewardDescriptionFormat;
};

// Icons and texts of the experience level rewards.
struct PlayerExpRewardViewsConfig {
  FIELDS(PlayerExpRewardViewsConfig) {
    CONFIG_FIELD(CurrencyRewardViewData);
    CONFIG_FIELD(PlayerUpgradeRewardViewData);
    CONFIG_FIELD(SkinRewardViewData);
    CONFIG_FIELD(ManagerCardRewardViewData);
  }
  // The types are qualified because members of the same names hide them inside this struct.
  Tidewell::CurrencyRewardViewData CurrencyRewardViewData;
  Tidewell::PlayerUpgradeRewardViewData PlayerUpgradeRewardViewData;
  Tidewell::SkinRewardViewData SkinRewardViewData;
  Tidewell::ManagerCardRewardViewData ManagerCardRewardViewData;
};

}  // namespace Tidewell
