#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseCharacter;

// Tilts this object sideways while the BaseCharacter among its parents turns.
class TurnLean : public Component {
 public:
  FIELDS(TurnLean);
  void Enabled() override;
  void Update();

 private:
  float _degreesPerTurn = 4;
  float _largestLean = 14;

  const BaseCharacter* _character = nullptr;
  glm::quat _lastRotation{1, 0, 0, 0};
  float _lean = 0;
};

}  // namespace Tidewell
