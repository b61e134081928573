/*
 * Turns a tap on a popup's background into a click on its close button.
 */
#include "framework/ui/PanelBackground.h"

#include "engine/input/EventSystem.h"
#include "framework/ui/Panel.h"

namespace Zolt::Core {

void PanelBackground::PointerClicked(const Engine::PointerEvent& event) {
  const Panel* panel = Owner().GetInParents<Panel>();
  if (!panel || panel->State().Get() != PanelState::Show) return;
  // A press that moved too far before its release is a drag and closes nothing.
  if (Engine::EventSystem::IsDrag(event.PressedAt, event.Position)) return;
  // Only the first usable button is clicked.
  for (const auto& button : panel->CloseButtons())
    if (button && button->IsActiveAndEnabled()) return button->Click();
}

}  // namespace Zolt::Core
