#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

class ShopVfxConfig {
 public:
  FIELDS(ShopVfxConfig);
  const TemplateRef<SceneObject>& DefaultVfxPrefab() const { return _defaultVfxPrefab; }
  const TemplateRef<SceneObject>& KeyLevelVfxPrefab() const { return _keyLevelVfxPrefab; }
  const TemplateRef<SceneObject>& ShowMeVfxPrefab() const { return _showMeVfxPrefab; }
  int DefaultVfxPrefabPoolSize() const { return _defaultVfxPrefabPoolSize; }

 private:
  TemplateRef<SceneObject> _defaultVfxPrefab;
  TemplateRef<SceneObject> _keyLevelVfxPrefab;
  TemplateRef<SceneObject> _showMeVfxPrefab;
  int _defaultVfxPrefabPoolSize = 1;
};

}  // namespace Tidewell
