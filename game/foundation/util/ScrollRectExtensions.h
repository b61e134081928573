#pragma once

namespace Engine {
class RectTransform;
class ScrollView;
}  // namespace Engine

namespace Tidewell {

struct ScrollRectExtensions {
  // Centres `item` in the viewport without animation, as far as the content allows.
  static void ScrollImmediateTo(Engine::ScrollView& scrollRect, Engine::RectTransform& item, float uiCanvasScaleFactor);
};

}  // namespace Tidewell
