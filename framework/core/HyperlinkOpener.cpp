#include "framework/core/HyperlinkOpener.h"

#include "engine/core/Text.h"
#include "engine/host/Application.h"

namespace Zolt::Core {
namespace {

// An id may come from a translation; it is not to start programs.
bool IsAddress(std::string_view id) {
  for (std::string_view scheme : {"http://", "https://", "mailto:"})
    if (EqualsIgnoringCase(id.substr(0, scheme.size()), scheme)) return true;
  return false;
}

}  // namespace

void HyperlinkOpener::Created() { _text = &Owner().GetOrAdd<Label>(); }

void HyperlinkOpener::PointerClicked(const PointerEvent& event) {
  const std::string id = FindLink(event.position);
  if (id.empty()) return;
  _onLinkClicked.Send(id);
  if (_alwaysOpenURL && IsAddress(id)) Application::Get().OpenAddress(id);
}

// Links are thin and fingers aren't: what lies nearby counts, too.
std::string HyperlinkOpener::FindLink(glm::vec2 position) const {
  constexpr float Radius = 50;
  constexpr int Points = 20;
  std::string id = _text->LinkAt(position);
  for (int i = 0; id.empty() && i < Points; ++i) {
    const float angle = glm::radians(360.0f * static_cast<float>(i) / Points);
    id = _text->LinkAt(position + Radius * glm::vec2(std::cos(angle), std::sin(angle)));
  }
  return id;
}

}  // namespace Zolt::Core
