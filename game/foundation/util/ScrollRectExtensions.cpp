/*
 * Places scroll content along a single axis so that a given item sits mid-viewport; the other axis
 * keeps its position.
 */
#include "game/foundation/util/ScrollRectExtensions.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/widgets/ScrollView.h"

namespace Tidewell {

void ScrollRectExtensions::ScrollImmediateTo(Engine::ScrollView& scrollRect, Engine::RectTransform& item,
                                             float uiCanvasScaleFactor) {
  Engine::RectTransform& content = *scrollRect.Content();
  const int axis = scrollRect.IsVertical() ? 1 : 0;
  const float viewport = scrollRect.Viewport().Size()[axis];
  const float offset = (item.Owner().Position() - content.Owner().Position())[axis] / uiCanvasScaleFactor;
  glm::vec2 place = content.AnchoredPosition();
  // Half a viewport towards the item's side, less its distance: viewport 400 and offset -900 give
  // -200 + 900 = 700.
  place[axis] = viewport * (offset >= 0 ? 0.5f : -0.5f) - offset;
  content.SetAnchoredPosition(place);
}

}  // namespace Tidewell
