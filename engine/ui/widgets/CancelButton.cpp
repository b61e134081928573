#include "engine/ui/widgets/CancelButton.h"

#include "engine/input/EventSystem.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/widgets/Button.h"
#include "engine/world/Callback.h"

namespace Engine {
namespace {

std::vector<CancelButton*> enabled;  // oldest first

bool TapWouldReach(SceneObject& object) {
  const auto* rect = object.Get<RectTransform>();
  const Canvas* canvas = rect ? rect->GetCanvas() : nullptr;
  Graphic* touched = canvas ? EventSystem::Raycast(canvas->ToScreen(rect->WorldCenter())) : nullptr;
  return touched && EventSystem::ClickedBy(&touched->Owner()) == &object;
}

}  // namespace

void CancelButton::Enabled() { enabled.push_back(this); }
void CancelButton::Disabled() { std::erase(enabled, this); }

bool CancelButton::ClickTopmost() {
  const EventSystem* events = EventSystem::Current();
  if (!events || !events->IsEnabled()) return false;
  Layout::Update();
  for (auto candidate = enabled.rbegin(); candidate != enabled.rend(); ++candidate) {
    auto* button = (*candidate)->Owner().Get<Button>();
    if (!button || !button->CanBePressed() || !TapWouldReach(button->Owner())) continue;
    CallBack(*button, [&](Component&) { button->Click(); });
    return true;
  }
  return false;
}

}  // namespace Engine
