#pragma once
#include "game/foundation/util/Bounds.h"

namespace Tidewell {

// How much room an object takes, for those who point at it.
class LocalBoundsObject : public Component {
 public:
  FIELDS(LocalBoundsObject);
  // The size stays as it is, however the object is turned and scaled.
  Bounds GetWorldBounds() const { return {Owner().ToWorld(_localBounds.center), _localBounds.size}; }

 private:
  Bounds _localBounds;
};

}  // namespace Tidewell
