#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ICamerasSpecification;

// Turns with the camera, so that it always faces the player: signs, bubbles.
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
