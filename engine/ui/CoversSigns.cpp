/*
 * Keeps a list of the enabled components and sums how much of a sign their rectangles cover, which
 * determines the sign's opacity.
 */
#include "engine/ui/CoversSigns.h"

#include "engine/ui/Overlap.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
namespace {

constexpr float HidingShare = 0.25f;  // of a sign's area

std::vector<CoversSigns*> enabled;

Rect PlaceOnScreen(const RectTransform& element) {
  const auto corners = element.WorldCorners();
  const glm::vec2 least = corners[0], size = glm::vec2(corners[2]) - least;
  return {least.x, least.y, size.x, size.y};
}

}  // namespace

void CoversSigns::Enabled() { enabled.push_back(this); }
void CoversSigns::Disabled() { std::erase(enabled, this); }

float CoversSigns::OpacityOf(const Rect& place) {
  float covered = 0;
  for (const CoversSigns* element : enabled)
    if (const auto* rect = element->Owner().Get<RectTransform>()) covered += OverlapArea(place, PlaceOnScreen(*rect));
  // Of a sign of 200 x 100 pixels, 2500 covered pixels give 1 - 2500 / 5000 = 0.5. Area covered by
  // two elements counts twice. The lower bound prevents a division by zero for an empty sign.
  return 1 - std::min(covered / std::max(HidingShare * place.Width * place.Height, 1e-6f), 1.f);
}

}  // namespace Engine
