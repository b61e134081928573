#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/util/MaterialBlinkVfxData.h"

namespace Tidewell {

// Indicators and effects for dirty and broken objects.
class CommonShopObjectsConfig {
 public:
  FIELDS(CommonShopObjectsConfig);
  const TemplateRef<SceneObject>& DirtyStatusBubblePrefab() const { return _dirtyStatusBubblePrefab; }
  const TemplateRef<SceneObject>& BrokenStatusBubblePrefab() const { return _brokenStatusBubblePrefab; }
  const TemplateRef<SceneObject>& BrokenObjectParticlesPrefab() const { return _brokenObjectParticlesPrefab; }
  const std::string& DirtyObjectStatusIcon() const { return _dirtyObjectStatusIcon; }
  const std::string& BrokenObjectStatusIcon() const { return _brokenObjectStatusIcon; }
  const MaterialBlinkVfxData& BlinkVfxData() const { return _blinkVfxData; }

 private:
  TemplateRef<SceneObject> _dirtyStatusBubblePrefab;
  TemplateRef<SceneObject> _brokenStatusBubblePrefab;
  TemplateRef<SceneObject> _brokenObjectParticlesPrefab;
  std::string _dirtyObjectStatusIcon;
  std::string _brokenObjectStatusIcon;
  MaterialBlinkVfxData _blinkVfxData;
};

}  // namespace Tidewell
