#include "framework/ui/ScreenBlur.h"

#include <cmath>
#include <ranges>

#include "engine/core/ScopeExit.h"
#include "engine/view/ScreenSnapshot.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/util/CameraExtensions.h"

namespace Zolt::Core {
namespace {

// In frames. A fast-forwarded run draws only some frames, and a headless run none.
constexpr int LongestWait = 10;

BlurStyle StyleOf(BlurMode mode, int factor, int iterations) {
  if (mode == BlurMode::None) return {.Passes = 0};
  // Four passes of half the width give the same radius as one pass, with fewer artefacts.
  const int fineness = mode == BlurMode::Fast ? 1 : mode == BlurMode::Medium ? 2 : 4;
  return {.Passes = iterations * fineness,
          .Width = static_cast<float>(factor) / std::sqrt(static_cast<float>(fineness))};
}

}  // namespace

Task<TexturePart> ScreenBlur::CaptureScreenshotAndBlurIt() {
  // A concurrent capture would cache the modified culling masks as the original ones.
  co_await WaitUntil([this] { return !_isCapturing; });
  Camera* baseCamera = _history->BaseCamera();
  if (!baseCamera) co_return TexturePart();

  _isCapturing = true;
  const ScopeExit restore([this] {
    RestoreLayers();
    _isCapturing = false;
  });
  HideLayers(*baseCamera);
  VerboseLog("Layers are hidden, waiting for the picture");
  ScreenSnapshot snapshot(StyleOf(BlurMode, BlurFactor, BlurIterations));
  for (int frame = 0; frame < LongestWait && !snapshot.IsTaken(); ++frame) co_await NextFrame();
  VerboseLog(snapshot.IsTaken() ? "The picture is taken" : "Nothing was drawn");
  _blurredTexture = snapshot.Picture();
  co_return _blurredTexture;
}

void ScreenBlur::Release(TexturePart blurImageTexture) {
  if (blurImageTexture.Texture != _blurredTexture.Texture) LogError("Trying to release unexpected blur texture");
  _blurredTexture = {};
}

void ScreenBlur::HideCullingLayersForCamera(Camera& camera) {
  for (const std::string& layer : BlurIgonreLayers)
    if (CameraExtensions::LayerCullingIncludes(camera, layer)) CameraExtensions::LayerCullingHide(camera, layer);
}

void ScreenBlur::Terminate() {
  Release(_blurredTexture);
  Service::Terminate();
}

void ScreenBlur::HideLayers(Camera& baseCamera) {
  auto hide = [this](Camera& camera) {
    _cullingCache.emplace_back(Weak<Camera>(&camera), camera.CullingMask());
    HideCullingLayersForCamera(camera);
  };
  for (auto& camera : baseCamera.Stack())
    if (camera) hide(*camera);
  hide(baseCamera);
}

void ScreenBlur::RestoreLayers() {
  // A camera may appear in the stack twice; the mask cached first is the original.
  for (auto& [camera, mask] : std::views::reverse(_cullingCache))
    if (camera) camera->SetCullingMask(mask);
  _cullingCache.clear();
}

}  // namespace Zolt::Core
