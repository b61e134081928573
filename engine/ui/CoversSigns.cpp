#include "engine/ui/CoversSigns.h"

#include "engine/ui/Overlap.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
namespace {

constexpr float HidingShare = 0.25f;  // of a sign's area

std::vector<CoversSigns*> enabled;

}  // namespace

void CoversSigns::Enabled() { enabled.push_back(this); }
void CoversSigns::Disabled() { std::erase(enabled, this); }

std::vector<Rect> CoversSigns::Places() {
  std::vector<Rect> places;
  for (const CoversSigns* element : enabled) {
    if (const auto* rect = element->Owner().Get<RectTransform>()) places.push_back(RectBetween(rect->WorldCorners()));
  }
  return places;
}

float CoversSigns::OpacityOf(const Rect& sign, const std::vector<Rect>& places) {
  float covered = 0;
  for (const Rect& place : places) covered += OverlapArea(sign, place);
  return 1 - std::min(covered / std::max(HidingShare * sign.Width * sign.Height, 1e-6f), 1.f);
}

}  // namespace Engine
