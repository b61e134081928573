#pragma once
#include "engine/gpu/DrawCounts.h"
#include "engine/gpu/RenderTarget.h"
#include "engine/gpu/Shader.h"
#include "engine/view/CameraView.h"
#include "engine/view/SceneLight.h"
#include "engine/view/VisibleModels.h"

#include <optional>
#include <vector>

namespace Engine {

// The sun's shadows for one camera, redrawn every frame. The map lies on the ground: casters are projected onto y = 0
// along the sunlight, with their height as depth, so that no texels are spent outside the camera's view.
class ShadowMap {
 public:
  static constexpr glm::ivec2 Size{512, 1024};
  // Height above the ground. What is lower casts no shadow, so that floors can share GroundLight().
  static constexpr float LowestCaster = 0.12f;

  ShadowMap();
  ~ShadowMap();
  ShadowMap(const ShadowMap&) = delete;
  ShadowMap& operator=(const ShadowMap&) = delete;

  // Places the map over what `camera` sees. Call it first in a frame.
  void Fit(const CameraView& camera, float aspect, const SceneLight& light);
  // Draws all casters in one call.
  void Draw(const DrawList& list, const VisibleModels& casters, Tolerance tolerance, std::optional<float> groundHeight,
            DrawCounts& counts);
  // Computes GroundLight() for a horizontal plane: sharp at the foot of an object, softer with its height.
  void SoftenOnGround(float groundHeight, DrawCounts& counts);

  const glm::mat4& WorldToClip() const { return _worldToClip; }
  glm::mat4 WorldToTexture() const;
  unsigned Depth() const { return _depth; }                        // for a sampler2DShadow
  unsigned GroundLight() const { return _groundLight.Texture(); }  // red: 0 in shadow, 1 in the sun

 private:
  void AddCaster(const Model::Mesh& mesh, const DrawList::Part* parts, int partCount, float largestDepth);

  Shader _casterShader, _coverShader, _widenShader, _mixShader;
  unsigned _framebuffer = 0, _depth = 0, _heightSampler = 0, _array = 0, _buffers[2]{}, _empty = 0;
  RenderTarget _cover, _wideCover, _groundLight;
  glm::mat4 _worldToClip{1};
  float _top = 1;  // the greatest height in the map
  std::vector<glm::vec3> _vertices;
  std::vector<uint32_t> _indices;
};

}  // namespace Engine
