/*
 * Finds a skin by its id in a linear scan; with duplicate ids the first one wins.
 */
#include "game/mall/config/PlayerSkinsConfig.h"

namespace Tidewell {

const PlayerSkinInfo* PlayerSkinsConfig::TryGetSkinInfo(const std::string& id) const {
  for (const PlayerSkinInfo& skin : SkinsInfo) {
    if (skin.Id == id) return &skin;
  }
  Log::Error("PlayerSkinsConfig cannot get skin info with id: " + id);
  return nullptr;
}

}  // namespace Tidewell
