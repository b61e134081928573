/*
 * Changes or tests layer bits in a camera's culling mask, and leaves the bits outside the given
 * mask as they are.
 */
#include "framework/core/util/CameraExtensions.h"

#include "engine/view/Camera.h"
#include "engine/world/LayerMask.h"

namespace Zolt::Core {

void CameraExtensions::LayerCullingShow(Camera& camera, std::uint32_t mask) {
  camera.SetCullingMask(camera.CullingMask() | mask);
}

void CameraExtensions::LayerCullingHide(Camera& camera, std::uint32_t mask) {
  camera.SetCullingMask(camera.CullingMask() & ~mask);
}

void CameraExtensions::LayerCullingToggle(Camera& camera, std::uint32_t mask) {
  // Flips each layer separately: 0b0110 toggled with 0b0011 gives 0b0101.
  camera.SetCullingMask(camera.CullingMask() ^ mask);
}

void CameraExtensions::LayerCullingToggle(Camera& camera, std::uint32_t mask, bool isOn) {
  if (LayerCullingIncludes(camera, mask) == isOn) return;
  if (isOn)
    LayerCullingShow(camera, mask);
  else
    LayerCullingHide(camera, mask);
}

bool CameraExtensions::LayerCullingIncludes(const Camera& camera, std::uint32_t mask) {
  return static_cast<std::int32_t>(camera.CullingMask() & mask) > 0;
}

std::uint32_t CameraExtensions::MaskOf(std::string_view layer) {
  // The & 31 keeps the shift within 32 bits, as a larger or negative one is undefined: 5 gives
  // mask 32, and -1 gives bit 31.
  return std::uint32_t(1) << (LayerMask::Named(layer) & 31);
}

}  // namespace Zolt::Core
