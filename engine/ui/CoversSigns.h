#pragma once
#include <vector>

#include "engine/draw/Rect.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Marks an element of a screen canvas that lies over the world, such as a button. The signs (world canvases) that it would
// cover fade out, so that none of them is seen in part.
class CoversSigns : public Component {
 public:
  FIELDS(CoversSigns) {}

  // The rectangles of all enabled ones, in screen pixels with y up.
  static std::vector<Rect> Places();
  // The opacity of a sign at `sign`: 1 if none of `places` touches it, 0 if one covers a quarter of it or more.
  static float OpacityOf(const Rect& sign, const std::vector<Rect>& places);

  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
