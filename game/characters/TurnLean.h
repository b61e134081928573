#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseCharacter;

// Leans a body into the turns of whoever walks with it.
class TurnLean : public Component {
 public:
  FIELDS(TurnLean);
  void Enabled() override;
  void Update();

 private:
  Link<BaseCharacter> _character;
  float _degreesPerTurn = 4;
  float _largestLean = 14;
  glm::quat _lastRotation{1, 0, 0, 0};
  float _lean = 0;
};

}  // namespace Tidewell
