#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ICamerasSpecification;

// Billboard: copies the camera's rotation every frame while enabled.
class LookAtCamera : public Component {
 public:
  void Construct(ICamerasSpecification& camerasSpecification);
  void Enabled() override;
  void Disabled() override;

 private:
  ICamerasSpecification* _camerasSpecification = nullptr;
  bool _isAddedToListeners = false;
};

}  // namespace Tidewell
