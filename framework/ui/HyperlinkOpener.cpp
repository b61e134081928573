/*
 * Finds the link under or near a click in the owner's Label and sends its id to the subscribers.
 * If so configured, it then also opens the id as an address, provided that the scheme is one of
 * those accepted here.
 */
#include "framework/ui/HyperlinkOpener.h"

#include <numbers>

#include "engine/host/Application.h"
#include "engine/ui/widgets/Label.h"

namespace Zolt::Core {
namespace {

// The text may come from an external source, and other URL schemes can start programs.
bool IsSafeAddress(std::string address) {
  std::transform(address.begin(), address.end(), address.begin(), [](unsigned char c) { return std::tolower(c); });
  return address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
}

}  // namespace

void HyperlinkOpener::Created() { _text = Owner().Get<Label>(); }

void HyperlinkOpener::PointerClicked(const PointerEvent& event) {
  const std::string link = FindLink(event.Position);
  if (link.empty()) return;
  // Subscribers get the id even if it is no address or OpenAddress refuses it.
  _onLinkClicked.Send(link);
  if (_alwaysOpenURL) OpenAddress(link);
}

void HyperlinkOpener::OpenAddress(const std::string& address) {
  if (IsSafeAddress(address))
    Application::Get().OpenAddress(address);
  else
    Log::Warning("Not opened, as it is no web or mail address: " + address);
}

std::string HyperlinkOpener::FindLink(glm::vec2 place) const {
  if (!_text) return {};
  std::string link = _text->LinkAt(place);
  constexpr int Probes = 20;
  constexpr float Radius = 50;  // pixels
  // An exact hit wins. Otherwise 20 points on a circle around the click are tried, 18 degrees
  // apart, until one hits: i = 5 gives 90 degrees, an offset of about (0, 50).
  for (int i = 0; i < Probes && link.empty(); ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / Probes;
    link = _text->LinkAt(place + Radius * glm::vec2(std::cos(angle), std::sin(angle)));
  }
  return link;
}

}  // namespace Zolt::Core
