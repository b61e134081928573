/*
 * Groups the visuals that show an object's dirty or broken state, so that they are configured once
 * in a single struct. Both states have a bubble prefab and an icon; only the broken state has a
 * particles prefab.
 */
#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/util/MaterialBlinkVfxData.h"

namespace Tidewell {

// Indicators and effects for dirty and broken objects.
struct CommonShopObjectsConfig {
  FIELDS(CommonShopObjectsConfig) {
    CONFIG_FIELD(DirtyStatusBubblePrefab);
    CONFIG_FIELD(BrokenStatusBubblePrefab);
    CONFIG_FIELD(BrokenObjectParticlesPrefab);
    // The icons are plain strings, and Model() marks them as model names.
    CONFIG_FIELD(DirtyObjectStatusIcon).Model();
    CONFIG_FIELD(BrokenObjectStatusIcon).Model();
    CONFIG_FIELD(BlinkVfxData);
  }
  TemplateRef<SceneObject> DirtyStatusBubblePrefab;
  TemplateRef<SceneObject> BrokenStatusBubblePrefab;
  TemplateRef<SceneObject> BrokenObjectParticlesPrefab;
  std::string DirtyObjectStatusIcon;
  std::string BrokenObjectStatusIcon;
  MaterialBlinkVfxData BlinkVfxData;
};

}  // namespace Tidewell
