#pragma once
#include "engine/gpu/DrawCounts.h"
#include "engine/gpu/RenderTarget.h"
#include "engine/gpu/Shader.h"
#include "engine/view/CameraView.h"
#include "engine/view/DrawList.h"
#include "engine/view/SceneLight.h"
#include "engine/view/ScreenSnapshot.h"
#include "engine/view/ShadowMap.h"
#include "engine/view/VisibleModels.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <utility>

#include <glm/glm.hpp>

namespace Engine {

class GraphicsDevice;

// Renders a DrawList into an antialiased offscreen target: a shadow map, one instanced call per model, the ground and
// the flat shapes. Each model is drawn at the coarsest level of detail that looks the same at its size on the screen,
// and coarser while the frame would exceed its triangle budget.
class Renderer {
 public:
  explicit Renderer(GraphicsDevice& device);
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  // DrawWorld, then Present.
  void Draw(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light);

  // The first camera determines the shadow map; the others are drawn over it in order. Leaves the offscreen target
  // bound, so that the caller can draw into the world before Present.
  void DrawWorld(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light);
  // Rewrites the world's depth so that what is drawn next, with the depth test, is hidden as DrawRole describes.
  // Only `places` are affected: rectangles in screen pixels, y up.
  void PrepareDepthForSigns(std::span<const Rect> places);
  // Copies the world to the screen, with the light's vignette and mist, and leaves the screen bound.
  void Present();

  // Keeps a blurred copy of the last DrawWorld, for a popup's background. It is valid until the next call.
  TexturePart BlurBackdrop();
  void PresentBackdrop(float opacity);
  // Draws and blurs the world into a separate texture, which is valid until the next DrawSnapshot.
  TexturePart DrawSnapshot(const DrawList& list, std::span<const CameraView> cameras, const SceneLight& light,
                           const BlurStyle& style);

  // Draws into `target` at full detail and without vignette. Call BindScreen afterwards.
  void DrawTo(RenderTarget& target, glm::ivec2 size, const DrawList& list, const CameraView& camera,
              const SceneLight& light);
  void BindScreen() const;

  // What was drawn since the last call.
  DrawCounts TakeCounts() { return std::exchange(_counts, {}); }

 private:
  enum class Detail { Automatic, Full };
  enum class Triangles { All, Floor, AllButFloor };

  RenderTarget::Format WorldFormat() const;
  void Render(RenderTarget& target, const RenderTarget::Format& format, const DrawList& list,
              std::span<const CameraView> cameras, const SceneLight& light, Detail detail);
  bool Simplify(DetailLevels& levels) const;
  void SimplifyNewModels();
  void FitDetailToBudget(float pixelSize);
  void SendParts(const DrawList& list);
  void DrawModels(const DrawList& list, const CameraView& camera, const glm::mat4& viewProjection,
                  const SceneLight& light, Tolerance tolerance);
  void DrawSilhouette(std::span<const VisibleModels::Batch> player, float opacity, glm::vec3 eye,
                      const glm::mat4& viewProjection, Tolerance tolerance);
  bool HasFloorOnGround(const VisibleModels::Batch& batch) const;
  void DrawFloors(const glm::mat4& viewProjection, const SceneLight& light, Tolerance tolerance);
  void DrawBatch(const VisibleModels::Batch& batch, Tolerance tolerance, Triangles which);
  void DrawGrounds(const DrawList& list, uint32_t layers, const glm::mat4& viewProjection, const SceneLight& light);
  void DrawFlatShapes(const DrawList& list, const CameraView& camera, const glm::mat4& viewProjection);
  void DrawScreenTriangle();
  void Show(unsigned texture, const SceneLight& light, float opacity);
  TexturePart Blur(RenderTarget& into, const BlurStyle& style);

  GraphicsDevice& _device;
  std::shared_ptr<int> _context = std::make_shared<int>();  // cached meshes check it before freeing GL objects
  Shader _modelShader, _floorShader, _silhouetteShader, _groundShader, _flatShader, _depthShader, _presentShader,
      _blurShader;
  ShadowMap _shadows;
  RenderTarget _world, _backdrop, _snapshot, _blurScratch;
  SceneLight _light;  // of the last DrawWorld
  VisibleModels _visible, _casters;
  std::optional<float> _groundHeight;  // of the list that is being drawn
  int _detailStep = 0;                 // how much coarser than ideal the models are drawn
  unsigned _parts[3]{}, _partRows[3]{}, _frame = 0;
  unsigned _instances = 0, _empty = 0, _rectangleArray = 0, _flatArray = 0, _flatBuffer = 0;
  DrawCounts _counts;
  int _unflushedTriangles = 0;
};

}  // namespace Engine
