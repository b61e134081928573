#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/draw/TexturePart.h"
#include "engine/view/Camera.h"
#include "framework/core/app/Service.h"

namespace Zolt::Core {

struct IModuleHistory;

// Finer modes use more passes for the same blur radius.
enum class BlurMode { None, Fast, Medium, Detail };
ENUM_NAMES(BlurMode, None, Fast, Medium, Detail)

// Captures a blurred, static screenshot to use as a window background. For a live blur use WorldBlur.
class ScreenBlur : public Service {
 public:
  void Construct(IModuleHistory& history) { _history = &history; }

  int BlurFactor = 1;
  int BlurIterations = 2;
  Zolt::Core::BlurMode BlurMode = Zolt::Core::BlurMode::Fast;
  std::vector<std::string> BlurIgonreLayers{"UI"};

  // The texture is 0 if no frame was drawn. It is valid until the next capture.
  Task<TexturePart> CaptureScreenshotAndBlurIt();
  void Release(TexturePart blurImageTexture);
  void HideCullingLayersForCamera(Camera& camera);
  void Terminate() override;

 private:
  void HideLayers(Camera& baseCamera);
  void RestoreLayers();

  IModuleHistory* _history = nullptr;
  std::vector<std::pair<Weak<Camera>, std::uint32_t>> _cullingCache;
  TexturePart _blurredTexture;
  bool _isCapturing = false;
};

}  // namespace Zolt::Core
