/*
 * Describes the player's skins and how each is obtained: by default, by purchase or from a player
 * level. Skins are referred to by id, both by the two default ids here and by the skin rewards of
 * experience levels, and TryGetSkinInfo turns an id into its record.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/config/PriceOption.h"

namespace Tidewell {

enum class SkinType { Default = 0, ShouldBuy = 1, GetFromPlayerLevel = 2 };
ENUM_NAMES(SkinType, Default, ShouldBuy, GetFromPlayerLevel)

struct PlayerSkinInfo {
  FIELDS(PlayerSkinInfo) {
    CONFIG_FIELD(Id).Required();
    CONFIG_FIELD(Type);
    CONFIG_FIELD(SkinMesh).Model();
    CONFIG_FIELD(Icon).Model();
    CONFIG_FIELD(LargeIcon).Model();
    CONFIG_FIELD(Title);
    CONFIG_FIELD(PriceOptions).Tip("used only by ShouldBuy skins");
  }
  std::string Id;
  SkinType Type = SkinType::Default;
  std::string SkinMesh;
  std::string Icon;
  std::string LargeIcon;
  std::string Title;
  std::vector<PriceOption> PriceOptions;
};

// The player's skins, in menu order.
struct PlayerSkinsConfig {
  FIELDS(PlayerSkinsConfig) {
    CONFIG_FIELD(ShowSkinsCondition);
    CONFIG_FIELD(DefaultSkinId);
    CONFIG_FIELD(DefaultAlternativeSkinId);
    CONFIG_FIELD(SkinsInfo);
  }
  // Owned through its base class, so different kinds of condition fit and the config can be moved
  // but not copied. Null until a condition is set.
  std::unique_ptr<BaseStaticConditionData> ShowSkinsCondition;
  std::string DefaultSkinId;
  std::string DefaultAlternativeSkinId;
  std::vector<PlayerSkinInfo> SkinsInfo;

  // Logs an error and returns null if there is none.
  const PlayerSkinInfo* TryGetSkinInfo(const std::string& id) const;
};

}  // namespace Tidewell
