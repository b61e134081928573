/*
 * Holds the effect templates of a shop and the pool size for the default one.
 */
#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

struct ShopVfxConfig {
  FIELDS(ShopVfxConfig) {
    CONFIG_FIELD(DefaultVfxPrefab);
    CONFIG_FIELD(KeyLevelVfxPrefab);
    CONFIG_FIELD(ShowMeVfxPrefab);
    CONFIG_FIELD(DefaultVfxPrefabPoolSize).Range(1, 100);
  }
  TemplateRef<SceneObject> DefaultVfxPrefab;
  TemplateRef<SceneObject> KeyLevelVfxPrefab;
  TemplateRef<SceneObject> ShowMeVfxPrefab;
  // Starts at the lowest value that its range allows.
  int DefaultVfxPrefabPoolSize = 1;
};

}  // namespace Tidewell
