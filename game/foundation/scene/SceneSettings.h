#pragma once
#include "engine/gpu/RenderTexture.h"
#include "engine/view/Camera.h"
#include "game/Game.h"

namespace Tidewell {

// Base class of components that hand a level's values to all shaders (see ShaderGlobals) whenever they are enabled. Of
// two of the same kind, the one enabled last wins.
class BaseSceneSettings : public Component {
 public:
  FIELDS(BaseSceneSettings) { FIELD(_updateEachFrame).Name("updateEachFrame").Tip("has no effect in the game"); }
  void Enabled() override { UpdateSettingsOnEnableAndInEditor(); }
  void Update() { UpdateSettingsEachFrame(); }

 protected:
  virtual void UpdateSettingsOnEnableAndInEditor() = 0;
  virtual void UpdateSettingsEachFrame() {}

 private:
  bool _updateEachFrame = false;
};

// Publishes a top-down mask texture of a square of ground, and the vector p with which a shader finds a point in it:
// uv = world.xz * p.z + p.xy. Without a render texture it publishes a flat one and leaves the vector alone.
class SceneMasksSettings : public BaseSceneSettings {
 public:
  FIELDS(SceneMasksSettings) {
    f.Base<BaseSceneSettings>();
    FIELD(_sceneMasksRenderTexture).Name("sceneMasksRenderTexture");
    FIELD(_masksRenderingCamera).Name("masksRenderingCamera").Tip("must look straight down");
    FIELD(_sceneMasksBottomLeftCorner).Name("sceneMasksBottomLeftCorner").Range(-10000, 10000).Tip("world x and z");
    FIELD(_sceneMasksTextureSize)
        .Name("sceneMasksTextureSize")
        .Range(1, 2000)
        .Tip("side of the square, in world units");
  }
  static constexpr const char* SceneMasksTexture = "_SceneMasksTexture";
  static constexpr const char* SceneMasksTextureParams = "_SceneMasksTextureParams";

 protected:
  void UpdateSettingsOnEnableAndInEditor() override;

 private:
  void SetupMasksRenderCamera();
  static std::shared_ptr<RenderTexture> DefaultSceneMasksTexture2D();

  std::shared_ptr<RenderTexture> _sceneMasksRenderTexture;
  Link<Camera> _masksRenderingCamera;
  glm::vec2 _sceneMasksBottomLeftCorner{0};
  int _sceneMasksTextureSize = 100;
};

// Publishes the level's shadow colour.
class SceneShadowSettings : public BaseSceneSettings {
 public:
  FIELDS(SceneShadowSettings) {
    f.Base<BaseSceneSettings>();
    FIELD(_shadowColor).Name("shadowColor");
  }
  static constexpr const char* ShadowColor = "_ShadowColor";

 protected:
  void UpdateSettingsOnEnableAndInEditor() override;

 private:
  Color _shadowColor;
};

}  // namespace Tidewell
