#pragma once
#include <string_view>

#include "framework/Framework.h"

namespace Engine {
class Camera;
}

namespace Zolt::Core {

// Edits a camera's culling mask, by bit mask or by layer name.
class CameraExtensions {
 public:
  static void LayerCullingShow(Camera& camera, std::uint32_t mask);
  static void LayerCullingShow(Camera& camera, std::string_view layer) { LayerCullingShow(camera, MaskOf(layer)); }
  static void LayerCullingHide(Camera& camera, std::uint32_t mask);
  static void LayerCullingHide(Camera& camera, std::string_view layer) { LayerCullingHide(camera, MaskOf(layer)); }
  static void LayerCullingToggle(Camera& camera, std::uint32_t mask);
  static void LayerCullingToggle(Camera& camera, std::string_view layer) { LayerCullingToggle(camera, MaskOf(layer)); }
  static void LayerCullingToggle(Camera& camera, std::uint32_t mask, bool isOn);
  static void LayerCullingToggle(Camera& camera, std::string_view layer, bool isOn) {
    LayerCullingToggle(camera, MaskOf(layer), isOn);
  }
  // True if any layer of the mask is shown. Layer 31, to which unknown names map, never counts as included.
  static bool LayerCullingIncludes(const Camera& camera, std::uint32_t mask);
  static bool LayerCullingIncludes(const Camera& camera, std::string_view layer) {
    return LayerCullingIncludes(camera, MaskOf(layer));
  }

 private:
  static std::uint32_t MaskOf(std::string_view layer);
};

}  // namespace Zolt::Core
