#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"
#include "game/foundation/util/MaterialBlinkVfxData.h"

namespace Engine {
class ModelView;
}

namespace Tidewell {

// Makes all ModelViews under the target objects blink until disposed or destroyed.
class MaterialBlinkVfxController : public Object {
 public:
  MaterialBlinkVfxController(const MaterialBlinkVfxData& data, const std::vector<SceneObject*>& targetObjects);
  ~MaterialBlinkVfxController() override { Dispose(); }
  void Dispose();

 private:
  void Show(Color color);

  std::vector<Weak<ModelView>> _targetRenderers;
  Tween _tween;
};

}  // namespace Tidewell
