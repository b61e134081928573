#pragma once
#include "engine/input/PointerHandlers.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// The dimmed area around a popup's window. A tap on it presses the popup's close button, if there is one, but not while
// the popup is still opening: the second tap of a double one would close it again.
class PanelBackground : public Component, public Engine::IClickHandler {
 public:
  FIELDS(PanelBackground) {}
  void PointerClicked(const Engine::PointerEvent& event) override;
};

}  // namespace Zolt::Core
