#pragma once
#include "game/foundation/util/Bounds.h"
#include "game/foundation/util/LocalBoundsObject.h"
#include "game/metamap/camera/Plane.h"

namespace Tidewell {

// The box that the camera's look point may not leave. Look points and frustum widths are measured on its plane.
class CameraLookZone : public LocalBoundsObject {
 public:
  FIELDS(CameraLookZone) {
    f.Base<LocalBoundsObject>();
    FIELD(_lookBoundsNormal).Range(-1, 1);
  }
  Bounds GetLookBounds() const { return GetWorldBounds(); }
  glm::vec3 LookBoundsNormal() const { return _lookBoundsNormal; }
  Plane LookPlane() const { return {GetLookBounds().center, _lookBoundsNormal}; }

 private:
  glm::vec3 _lookBoundsNormal{0, 1, 0};
};

}  // namespace Tidewell
