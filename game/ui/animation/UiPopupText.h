#pragma once
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Tidewell {

class UiPopupTextAnimationConfig;
struct ICameraStateProvider;

// A word that pops up over the screen and goes. One at a time; what comes meanwhile is never shown.
class UiPopupText : public Component {
 public:
  FIELDS(UiPopupText);
  void Initialize(ICameraStateProvider& cameraStateProvider);
  void Dispose();
  // Over when it is gone again.
  Task<> Play(std::string text, const UiPopupTextAnimationConfig* config);

 private:
  Task<> WaitForCamera(CancellationToken token);

  Link<Label> _textItem;
  ICameraStateProvider* _cameraStateProvider = nullptr;
  std::optional<CancellationSource> _cts;  // while one is shown
};

}  // namespace Tidewell
