#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/config/PriceOption.h"

namespace Tidewell {

enum class SkinType { Default = 0, ShouldBuy = 1, GetFromPlayerLevel = 2 };
ENUM_NAMES(SkinType, Default, ShouldBuy, GetFromPlayerLevel)

struct PlayerSkinInfo {
  FIELDS(PlayerSkinInfo);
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
  FIELDS(PlayerSkinsConfig);
  std::unique_ptr<BaseStaticConditionData> ShowSkinsCondition;
  std::string DefaultSkinId;
  std::string DefaultAlternativeSkinId;
  std::vector<PlayerSkinInfo> SkinsInfo;

  // Logs an error and returns null if there is none.
  const PlayerSkinInfo* TryGetSkinInfo(const std::string& id) const;
};

}  // namespace Tidewell
