#pragma once
#include <vector>

#include "engine/draw/Rect.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Marks an element of a screen canvas that lies over the world, such as a button. A sign (world canvas) fades out as
// the element covers it, so that none is left half visible.
class CoversSigns : public Component {
 public:
  FIELDS(CoversSigns) {}

  // The rectangles of all enabled ones, in screen pixels with y up.
  static std::vector<Rect> Places();
  // The opacity of a sign at `sign`: 1 if none of `places` overlaps it, 0 if together they cover at least a quarter.
  static float OpacityOf(const Rect& sign, const std::vector<Rect>& places);

  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
