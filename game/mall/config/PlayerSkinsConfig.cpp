#include "game/mall/config/PlayerSkinsConfig.h"

namespace Tidewell {

void PlayerSkinInfo::DescribeFields(FieldList<PlayerSkinInfo>& f) {
  FIELD(_id).Required();
  FIELD(_type);
  FIELD(_skinMesh).Model();
  FIELD(_icon).Model();
  FIELD(_largeIcon).Model();
  FIELD(_title);
  FIELD(_priceOptions).Tip("used only by ShouldBuy skins");
}

void PlayerSkinsConfig::DescribeFields(FieldList<PlayerSkinsConfig>& f) {
  FIELD(_showSkinsCondition);
  FIELD(_defaultSkinId);
  FIELD(_defaultAlternativeSkinId);
  FIELD(_skinsInfo);
}

const PlayerSkinInfo* PlayerSkinsConfig::TryGetSkinInfo(const std::string& id) const {
  for (const PlayerSkinInfo& skin : _skinsInfo) {
    if (skin.Id() == id) return &skin;
  }
  Log::Error("PlayerSkinsConfig cannot get skin info with id: " + id);
  return nullptr;
}

}  // namespace Tidewell
