#pragma once

namespace Engine {
class RectTransform;
class ScrollView;
}  // namespace Engine

namespace Tidewell {

struct ScrollRectExtensions {
  // At once, so that the item lies in the middle of what is seen, as far as the list reaches.
  static void ScrollImmediateTo(Engine::ScrollView& scrollRect, Engine::RectTransform& item, float uiCanvasScaleFactor);
};

}  // namespace Tidewell
