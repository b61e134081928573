/*
 * Picks a target alpha for a screen element from what it covers, then moves the element's alpha
 * towards it a little per call. The tests compare screen rectangles, except CoversPrice, which
 * measures in canvas units. FadeOverMarks and FadeOverPayment differ in their tests and alphas but
 * share PlaceOnScreen and FadeTo.
 */
#include "game/interactive/purchase/FadeOverMarks.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/GroundMarks.h"
#include "engine/ui/Overlap.h"
#include "engine/ui/RectTransform.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"

namespace Tidewell {
namespace {

bool CoversPrice(const RectTransform& marker, const PurchaseAreasRegister& areas, const WorldToUIConverter& converter) {
  const glm::vec2 center(marker.WorldCenter());
  for (const auto& [id, area] : areas.ActivatePurchasingPurchaseAreas()) {
    // Areas are held weakly, so an entry may outlive its area. A hidden indicator shows no price
    // to cover.
    if (!area || !area->AreaIndicator().IsActiveInHierarchy()) continue;
    const auto* sign = area->AreaIndicator().GetInChildren<RectTransform>();
    if (!sign) continue;
    const ClickArea price = converter.WorldToUiClickArea(*sign);
    // Distance between the centers, from pixels to canvas units, minus half of both sizes. Centers
    // 120 pixels apart at scale 2 are 60 units apart; sizes 100 and 40 give a gap of -10. The two
    // overlap only if the gap is negative on both axes, so touching edges do not count.
    const glm::vec2 gap = glm::abs(glm::vec2(price.Center) - center) / converter.UiCanvasScaleFactor() -
                          (price.Size + marker.Size()) / 2.0f;
    if (gap.x < 0 && gap.y < 0) return true;
  }
  return false;
}

bool CoversNotice(const Rect& marker, const PlayerCharacter& player) {
  return std::ranges::any_of(player.Owner().GetAllInChildren<Canvas>(false), [&](const Canvas* notice) {
    // The notice is tested where its shift puts it.
    return OverlapArea(marker, notice->ContentOnScreen().Moved(notice->Shift)) > 0;
  });
}

bool CoversMark(const Rect& marker, const PlayerCharacter& player) {
  constexpr float Radius = 7;  // in which an element that circles the player can be
  return std::ranges::any_of(GroundMarksAround(player.CurrentPosition(), Radius),
                             [&](const Rect& mark) { return OverlapArea(marker, mark) > 0; });
}

bool CoversPayment(const Rect& marker, const PurchaseAreasRegister& areas) {
  for (const auto& [id, area] : areas.ActivatePurchasingPurchaseAreas()) {
    if (!area) continue;
    for (const Canvas* price : area->AreaIndicator().GetAllInChildren<Canvas>(false))
      if (price->IsInFront() && OverlapArea(marker, price->ContentOnScreen()) > 0) return true;
  }
  return false;
}

Rect PlaceOnScreen(const RectTransform& marker, const WorldToUIConverter& converter) {
  // The size is in canvas units and the center in pixels, so only the size is scaled.
  return Rect::Around(glm::vec2(marker.WorldCenter()), marker.Size() * converter.UiCanvasScaleFactor());
}

void FadeTo(float alpha, CanvasGroup& marker) {
  constexpr float FadeSeconds = 0.25f;
  const float change = Time::UnscaledDelta() / FadeSeconds;
  // Limits the step to `change` without overshooting the target. With frames of 0.05 s the step is
  // 0.2, so a fade from 1 to 0.4 takes three frames. Unscaled time keeps it going while the game
  // is paused.
  marker.SetAlpha(std::clamp(alpha, marker.Alpha() - change, marker.Alpha() + change));
}

}  // namespace

void FadeOverMarks(CanvasGroup& marker, const PlayerCharacter& player, const PurchaseAreasRegister& areas,
                   const WorldToUIConverter& converter, bool isSecondary) {
  constexpr float AlphaOverText = 0.4f, AlphaOverMark = 0.6f;
  const auto* shape = marker.Owner().Get<RectTransform>();
  if (!shape) return;
  const Rect place = PlaceOnScreen(*shape, converter);
  float alpha = 1;
  // Text is tested before marks, so an element over both gets the lower alpha.
  if (isSecondary || CoversPrice(*shape, areas, converter) || CoversNotice(place, player))
    alpha = AlphaOverText;
  else if (CoversMark(place, player))
    alpha = AlphaOverMark;
  FadeTo(alpha, marker);
}

void FadeOverPayment(CanvasGroup& marker, const PurchaseAreasRegister& areas, const WorldToUIConverter& converter) {
  constexpr float AlphaOverPayment = 0.25f;
  const auto* shape = marker.Owner().Get<RectTransform>();
  if (shape) FadeTo(CoversPayment(PlaceOnScreen(*shape, converter), areas) ? AlphaOverPayment : 1, marker);
}

}  // namespace Tidewell
