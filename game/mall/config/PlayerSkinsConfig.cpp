#include "game/mall/config/PlayerSkinsConfig.h"

namespace Tidewell {

void PlayerSkinInfo::DescribeFields(FieldList<PlayerSkinInfo>& f) {
  CONFIG_FIELD(Id).Required();
  CONFIG_FIELD(Type);
  CONFIG_FIELD(SkinMesh).Model();
  CONFIG_FIELD(Icon).Model();
  CONFIG_FIELD(LargeIcon).Model();
  CONFIG_FIELD(Title);
  CONFIG_FIELD(PriceOptions).Tip("used only by ShouldBuy skins");
}

void PlayerSkinsConfig::DescribeFields(FieldList<PlayerSkinsConfig>& f) {
  CONFIG_FIELD(ShowSkinsCondition);
  CONFIG_FIELD(DefaultSkinId);
  CONFIG_FIELD(DefaultAlternativeSkinId);
  CONFIG_FIELD(SkinsInfo);
}

const PlayerSkinInfo* PlayerSkinsConfig::TryGetSkinInfo(const std::string& id) const {
  for (const PlayerSkinInfo& skin : SkinsInfo) {
    if (skin.Id == id) return &skin;
  }
  Log::Error("PlayerSkinsConfig cannot get skin info with id: " + id);
  return nullptr;
}

}  // namespace Tidewell
