#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/draw/TexturePart.h"
#include "engine/view/Camera.h"
#include "framework/core/app/Service.h"

namespace Zolt::Core {

struct IModuleHistory;

// The finer ones cost more and are as soft.
enum class BlurMode { None, Fast, Medium, Detail };
ENUM_NAMES(BlurMode, None, Fast, Medium, Detail)

// Takes a blurred picture of the screen, to put behind a window. It stays as it was taken; a WorldBlur in a template
// shows the world going on.
class ScreenBlur : public Service {
 public:
  void Construct(IModuleHistory& history) { _history = &history; }

  int BlurFactor = 1;
  int BlurIterations = 2;
  Zolt::Core::BlurMode BlurMode = Zolt::Core::BlurMode::Fast;
  std::vector<std::string> BlurIgonreLayers{"UI"};

  // A texture of 0 if nothing is drawn. Holds until the next capture.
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
