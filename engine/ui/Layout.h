#pragma once
#include "engine/ui/RectTransform.h"

namespace Engine {

// Arranges what layouts and fitters hold, once a frame and only where something has changed.
class Layout {
 public:
  // The host calls it when everything has moved, before drawing.
  static void Update();
  // For those who read places in the same frame in which they have changed something.
  static void RebuildNow(RectTransform& rect);

  // What is inside the rectangle, or the rectangle itself, wants another size.
  static void Changed(RectTransform& rect);
  // Its size was changed from outside.
  static void SizeChanged(RectTransform& rect);

  // How large a rectangle would like to be.
  static float PreferredSize(RectTransform& rect, int axis);
  // As it would be with nobody but itself to arrange it.
  static float OwnSize(RectTransform& rect, int axis);

 private:
  static void Arrange(RectTransform& root);
  static void Arrange(RectTransform& rect, int axis);
};

}  // namespace Engine
