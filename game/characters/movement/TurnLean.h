#pragma once
#include "game/Game.h"

namespace Tidewell {

// Tilts this object sideways while the BaseCharacter among its parents turns.
class TurnLean : public Component {
 public:
  FIELDS(TurnLean) {
    FIELD(_degreesPerTurn).Range(0, 90).Tip("lean at one revolution a second and one unit a second");
    FIELD(_largestLean).Range(0, 90).Tip("degrees");
  }
  void Enabled() override;
  void Disabled() override;

 private:
  friend class TurnLeans;
  // `turn` is the character's rotation since the last frame. Returns false if there is nothing left to change.
  bool Follow(glm::quat turn, float speed, float seconds);

  float _degreesPerTurn = 4;
  float _largestLean = 14;

  float _lean = 0;
};

}  // namespace Tidewell
