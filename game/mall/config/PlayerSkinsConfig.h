#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/config/PriceOption.h"

namespace Tidewell {

enum class SkinType { Default = 0, ShouldBuy = 1, GetFromPlayerLevel = 2 };
ENUM_NAMES(SkinType, Default, ShouldBuy, GetFromPlayerLevel)

class PlayerSkinInfo {
 public:
  FIELDS(PlayerSkinInfo);
  const std::string& Id() const { return _id; }
  SkinType Type() const { return _type; }
  const std::string& SkinMesh() const { return _skinMesh; }
  const std::string& Icon() const { return _icon; }
  const std::string& LargeIcon() const { return _largeIcon; }
  const std::string& Title() const { return _title; }
  const std::vector<PriceOption>& PriceOptions() const { return _priceOptions; }

 private:
  std::string _id;
  SkinType _type = SkinType::Default;
  std::string _skinMesh;
  std::string _icon;
  std::string _largeIcon;
  std::string _title;
  std::vector<PriceOption> _priceOptions;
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
