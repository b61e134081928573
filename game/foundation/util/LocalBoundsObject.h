#pragma once
#include "game/foundation/util/Bounds.h"

namespace Tidewell {

// Authored bounding box of an object, used to highlight or point at it.
class LocalBoundsObject : public Component {
 public:
  FIELDS(LocalBoundsObject) { FIELD(_localBounds); }
  // Only the centre is transformed; the size ignores the object's rotation and scale.
  Bounds GetWorldBounds() const { return {Owner().ToWorld(_localBounds.center), _localBounds.size}; }

 private:
  Bounds _localBounds;
};

}  // namespace Tidewell
