#pragma once
#include "engine/motion/Tween.h"
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Engine {
class Graphic;
}

namespace Tidewell {

class CancellablePlayerTrigger;

// Raises a ground label and tilts it towards the camera while the player is in the trigger. Nothing in the world covers
// it then.
class RisingForPlayer : public Component {
 public:
  DECLARE_FIELDS(RisingForPlayer);
  void Enabled() override;
  void Disabled() override;

 private:
  void Move(bool isUp);
  void SetInFront(bool isInFront);

  Link<CancellablePlayerTrigger> _playerTrigger;
  glm::vec3 _position{0, 3, 0};
  glm::vec3 _rotation{50, 0, 0};
  float _seconds = 0.25f;
  Link<Graphic> _board;

  Place _rest;
  float _way = 0;  // 0: on the ground, 1: raised
  Tween _movement;
  Subscription _visits;
};

}  // namespace Tidewell
