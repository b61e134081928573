#pragma once
#include "engine/view/CameraView.h"
#include "engine/view/DrawList.h"
#include "engine/view/SceneLight.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

class GraphicsDevice;
class Shader;
struct BlurStyle;

// Renders a DrawList: a shadow map, one instanced call per model, the ground, flat shapes and a vignette.
class Renderer {
 public:
  explicit Renderer(GraphicsDevice& device);
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  // Draws to the screen. The first camera determines the shadow map; the others are drawn over it in order.
  void Draw(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light);

  // Draws at half size and blurs, for a popup's background. The texture is valid until the next call.
  TexturePart DrawBlurred(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light);
  // Like DrawBlurred, into a separate texture that is valid until the next DrawSnapshot.
  TexturePart DrawSnapshot(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light,
                           const BlurStyle& style);

  // DrawTo leaves `target` bound; call BindScreen afterwards.
  struct Target {
    unsigned Framebuffer;
    glm::ivec2 Size;
  };
  void DrawTo(Target target, const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light);
  void BindScreen() const;

  // Of the last Draw.
  int DrawCalls() const { return _drawCalls; }

 private:
  struct DeviceMesh;
  struct BlurTarget {
    unsigned Framebuffers[2]{}, Textures[2]{}, Depth = 0;
    glm::ivec2 Size{0};
  };
  TexturePart DrawBlurred(BlurTarget& into, const DrawList& list, std::span<const CameraView> cameras,
                          const SceneLight& light, const BlurStyle& style);
  static void Release(BlurTarget& target);
  void SendParts(const DrawList& list);
  void DrawShadows(const DrawList& list, const CameraView& camera, float aspect, const SceneLight& light);
  void DrawModels(const DrawList& list, const glm::mat4& viewProjection, uint32_t layers, bool onlyShadows);
  void DrawGrounds(const DrawList& list, uint32_t layers);
  void DrawFlatShapes(const DrawList& list, const CameraView& camera, const glm::mat4& viewProjection);
  void DrawOverPicture(const SceneLight& light);
  void UseLight(Shader& shader, const SceneLight& light);
  const DeviceMesh& MeshOf(const Model& model);

  GraphicsDevice& _device;
  std::unique_ptr<Shader> _modelShader, _shadowShader, _groundShadowShader, _groundShader, _flatShader, _overShader,
      _blurShader;
  std::shared_ptr<int> _isAlive = std::make_shared<int>();  // cached meshes check it before freeing GL objects
  unsigned _parts[3]{}, _partRows[3]{}, _frame = 0;
  unsigned _instances = 0, _empty = 0;
  unsigned _shadowFramebuffer = 0, _shadowMap = 0, _heightSampler = 0;
  unsigned _groundShadowFramebuffer = 0, _groundShadows = 0;
  glm::mat4 _shadowMatrix{1};
  unsigned _flatArray = 0, _flatBuffer = 0;
  BlurTarget _behindWindows, _snapshot;
  std::vector<uint32_t> _visible;
  int _calls = 0, _drawCalls = 0;
};

}  // namespace Engine
