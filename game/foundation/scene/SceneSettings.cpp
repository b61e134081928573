/*
 * Writes a scene's mask and shadow values into the global shader slots when the base class calls
 * the update on enabling. The mask settings also aim a camera so that what it renders matches the
 * square that the shader vector describes.
 */
#include "game/foundation/scene/SceneSettings.h"

#include "engine/gpu/ShaderGlobals.h"

namespace Tidewell {

void SceneMasksSettings::UpdateSettingsOnEnableAndInEditor() {
  ShaderGlobals& globals = ShaderGlobals::Get();
  if (_sceneMasksRenderTexture) {
    const auto size = static_cast<float>(_sceneMasksTextureSize);
    // With corner (-50, -50) and size 100 this is (0.5, 0.5, 0.01, 0), so world x -50 gives u = 0
    // and world x 50 gives u = 1.
    globals.Vectors[SceneMasksTextureParams] = {-_sceneMasksBottomLeftCorner / size, 1 / size, 0};
    SetupMasksRenderCamera();
  }
  globals.Textures[SceneMasksTexture] =
      _sceneMasksRenderTexture ? _sceneMasksRenderTexture : DefaultSceneMasksTexture2D();
}

void SceneMasksSettings::SetupMasksRenderCamera() {
  constexpr float CameraHeight = 5;
  if (!_masksRenderingCamera) return;
  const float half = static_cast<float>(_sceneMasksTextureSize) * 0.5f;
  const glm::vec2 center = _sceneMasksBottomLeftCorner + half;
  _masksRenderingCamera->SetTargetTexture(_sceneMasksRenderTexture);
  // The orthographic size is half the view's height, so half the side makes the view span the
  // square.
  _masksRenderingCamera->SetOrthographicSize(half);
  _masksRenderingCamera->Owner().SetPosition({center.x, CameraHeight, center.y});
}

// Creates a new uniform texture on each call, so shaders have something to sample when the level
// has no mask.
std::shared_ptr<RenderTexture> SceneMasksSettings::DefaultSceneMasksTexture2D() {
  return std::make_shared<RenderTexture>(RenderTexture{.Size = {4, 4}, .Fill = {0.5f, 0.5f, 0, 1}});
}

void SceneShadowSettings::UpdateSettingsOnEnableAndInEditor() {
  ShaderGlobals::Get().Vectors[ShadowColor] = {_shadowColor.R, _shadowColor.G, _shadowColor.B, _shadowColor.A};
}

}  // namespace Tidewell
