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
class PlayerSkinsConfig {
 public:
  FIELDS(PlayerSkinsConfig);
  const BaseStaticConditionData* ShowSkinsCondition() const { return _showSkinsCondition.get(); }
  const std::string& DefaultSkinId() const { return _defaultSkinId; }
  const std::string& DefaultAlternativeSkinId() const { return _defaultAlternativeSkinId; }
  const std::vector<PlayerSkinInfo>& SkinsInfo() const { return _skinsInfo; }
  // Logs an error and returns null if there is none.
  const PlayerSkinInfo* TryGetSkinInfo(const std::string& id) const;

 private:
  std::unique_ptr<BaseStaticConditionData> _showSkinsCondition;
  std::string _defaultSkinId;
  std::string _defaultAlternativeSkinId;
  std::vector<PlayerSkinInfo> _skinsInfo;
};

}  // namespace Tidewell
