#pragma once
#include <functional>
#include <map>
#include <memory>

#include "engine/gpu/RenderTarget.h"
#include "engine/view/CameraView.h"

namespace Engine {

struct RenderTexture;

// Owns the OpenGL objects of the RenderTextures that cameras and ShaderGlobals refer to. Must be destroyed before the
// OpenGL context.
class RenderTextures {
 public:
  using DrawView = std::function<void(RenderTarget& target, glm::ivec2 size, const CameraView& view)>;

  RenderTextures() = default;
  ~RenderTextures();

  // Call before each frame. Allocates and fills new textures, frees those that are no longer used, and calls `draw` for
  // each enabled camera with a target. May change the framebuffer binding.
  void Update(const DrawView& draw);

 private:
  RenderTarget& TargetOf(const std::shared_ptr<RenderTexture>& texture);

  std::map<std::shared_ptr<RenderTexture>, RenderTarget> _targets;
};

}  // namespace Engine
