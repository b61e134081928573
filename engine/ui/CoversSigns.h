#pragma once
#include "engine/draw/Rect.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Marks an element of a screen canvas that lies over the world, such as a button. A sign (world canvas) fades out as
// such elements cover it, so that none is left half visible.
class CoversSigns : public Component {
 public:
  FIELDS(CoversSigns) {}

  // For a sign at `place`, in screen pixels with y up: 1 if nothing covers it, 0 if at least a quarter is covered.
  static float OpacityOf(const Rect& place);

  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
