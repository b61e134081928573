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

// Draws the world: one call for all things of a kind, one shadow map, and the light over the picture.
class Renderer {
 public:
  explicit Renderer(GraphicsDevice& device);
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  // The first camera clears the picture and gives the shadows; the others lie over it in their order.
  void Draw(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light);

  // The same picture, small and blurred, to put behind a window. It holds until the next one.
  TexturePart DrawBlurred(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light);
  // Has a place of its own and holds until the next snapshot.
  TexturePart DrawSnapshot(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light,
                           const BlurStyle& style);

  // Into a framebuffer of one's own; BindScreen leads back.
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
  std::shared_ptr<int> _isAlive = std::make_shared<int>();  // meshes ask it before they give back their memory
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
