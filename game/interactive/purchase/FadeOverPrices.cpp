/*
 * Dims a screen element while it overlaps the price sign of a registered purchase area.
 * CoversPrice decides the target alpha anew on each call, and the alpha then moves towards it at a
 * speed that covers the full range in a quarter of a second.
 */
#include "game/interactive/purchase/FadeOverPrices.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"

namespace Tidewell {
namespace {

bool CoversPrice(const RectTransform& marker, const PurchaseAreasRegister& areas, const WorldToUIConverter& converter) {
  const glm::vec2 center(marker.WorldCenter());
  for (const auto& [id, area] : areas.ActivatePurchasingPurchaseAreas()) {
    if (!area || !area->AreaIndicator().IsActiveInHierarchy()) continue;
    const auto* sign = area->AreaIndicator().GetInChildren<RectTransform>();
    if (!sign) continue;
    const ClickArea price = converter.WorldToUiClickArea(*sign);
    // Center distance in canvas units minus half of both sizes; below 0 on both axes means
    // overlap. A distance of 50 with sizes 80 and 40 gives -10.
    const glm::vec2 gap = glm::abs(glm::vec2(price.Center) - center) / converter.UiCanvasScaleFactor() -
                          (price.Size + marker.Size()) / 2.0f;
    if (gap.x < 0 && gap.y < 0) return true;
  }
  return false;
}

}  // namespace

void FadeOverPrices(CanvasGroup& marker, const PurchaseAreasRegister& areas, const WorldToUIConverter& converter) {
  constexpr float TranslucentAlpha = 0.2f, FadeSeconds = 0.25f;
  const auto* shape = marker.Owner().Get<RectTransform>();
  const float change = Time::UnscaledDelta() / FadeSeconds;
  // An element without a RectTransform counts as covering nothing and returns to full alpha.
  const float alpha = shape && CoversPrice(*shape, areas, converter) ? TranslucentAlpha : 1;
  marker.SetAlpha(std::clamp(alpha, marker.Alpha() - change, marker.Alpha() + change));
}

}  // namespace Tidewell
