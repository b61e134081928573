#pragma once
#include "engine/view/Camera.h"
#include "game/foundation/cameras/ICameraStateProvider.h"

namespace Tidewell {

// Provides the map's world camera, which has no blends.
class MetaMapCameraStateProvider : public Component, public ICameraStateProvider {
 public:
  FIELDS(MetaMapCameraStateProvider) { FIELD(_worldCamera).Required(); }
  Camera& WorldCamera() const override { return *_worldCamera; }
  bool IsBlending() const override { return false; }

 private:
  Link<Camera> _worldCamera;
};

}  // namespace Tidewell
