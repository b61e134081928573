#pragma once
#include "engine/ui/RectTransform.h"

namespace Engine {

// Runs LayoutGroups and ContentFitters. Changed rectangles are queued and laid out once a frame.
class Layout {
 public:
  // Lays out the queued rectangles. The host calls it before drawing.
  static void Update();
  // Lays out at once, for callers that read positions or sizes in the frame in which they changed them.
  static void RebuildNow(RectTransform& rect);

  // Queues a layout because the rectangle's content or preferred size has changed.
  static void Changed(RectTransform& rect);
  // Like Changed(), but ignores size changes made by the layout pass itself.
  static void SizeChanged(RectTransform& rect);

  // The size that the content asks for, within the fitter's and LayoutElement's limits. Axis 0 is the width.
  static float PreferredSize(RectTransform& rect, int axis);
  // The size that the rectangle has if no parent layout controls it.
  static float OwnSize(RectTransform& rect, int axis);

 private:
  static void Arrange(RectTransform& root);
  static void Arrange(RectTransform& rect, int axis);
};

}  // namespace Engine
