#pragma once
#include "game/Game.h"

namespace Engine {
class CharacterController;
struct Footprint;
}  // namespace Engine

namespace Tidewell {

class CancellablePlayerTrigger;

// What the player's figure touches on the ground: with his feet, or with what it covers as the camera sees it, because
// players place the figure on a mark, and not the feet.
class PlayerFigure {
 public:
  static constexpr float HatRadius = 0.5f;

  explicit PlayerFigure(CharacterController& body) : _body(&body) {}

  // From now on, triggers also report him if he covers them, up to `radius` from the middle of his figure to both
  // sides, or if they are no further than `reach` from the middle of his feet.
  void CoverGround(float radius, float reach = 0);

  bool HasFeetOn(const CancellablePlayerTrigger& trigger) const;
  // Whether the middle of his feet is in the trigger, or he leans against what fills it.
  bool StandsOn(const CancellablePlayerTrigger& trigger) const;
  // Whether the middle of his feet is more than a shoe's width from the trigger's edge.
  bool StandsWellWithin(const CancellablePlayerTrigger& trigger) const;
  // Whether the middle of his feet, the middle of his hat or a point between them is in the trigger.
  bool Covers(const CancellablePlayerTrigger& trigger) const;
  // StandsOn() or Covers().
  bool IsOn(const CancellablePlayerTrigger& trigger) const;
  // Whether any part of him touches the trigger, up to HatRadius.
  bool Touches(const CancellablePlayerTrigger& trigger) const;
  // Whether a heap of goods in the trigger would hide his feet from the camera.
  bool IsHiddenBy(const CancellablePlayerTrigger& trigger) const;
  // Whether something solid lies between his feet and the trigger.
  bool IsBehindWall(const CancellablePlayerTrigger& trigger) const;

  // From the trigger's middle to his feet, his hat or what is between them.
  float Miss(const CancellablePlayerTrigger& trigger) const;
  // Miss(), and of two triggers that he covers, less for the one at the middle of his body.
  float DistanceTo(const CancellablePlayerTrigger& trigger) const;

 private:
  glm::vec2 CoveredUpTo(float height) const;
  // From the middle of his feet to the trigger's edge; negative inside.
  float DistanceToEdge(const CancellablePlayerTrigger& trigger) const;
  // From his feet to what is covered up to `height`, without width. Below his feet, `height` is negative, and this is
  // where something of that height would cover them.
  Footprint LineUpTo(float height) const;

  CharacterController* _body;
};

}  // namespace Tidewell
