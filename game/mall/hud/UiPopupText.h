#pragma once
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Tidewell {

struct UiPopupTextAnimationConfig;
struct ICameraStateProvider;

// Shows a short animated text on the screen. Calls made while one is showing are ignored.
class UiPopupText : public Component {
 public:
  DECLARE_FIELDS(UiPopupText);
  void Initialize(ICameraStateProvider& cameraStateProvider);
  void Dispose();
  // Completes when the text is hidden again. Returns normally if Dispose() interrupts it.
  Task<> Play(std::string text, const UiPopupTextAnimationConfig* config);

 private:
  Task<> WaitForCamera(CancellationToken token);

  Link<Label> _textItem;
  ICameraStateProvider* _cameraStateProvider = nullptr;
  std::optional<CancellationSource> _cts;  // set while a text is showing
};

}  // namespace Tidewell
