#include "game/characters/movement/TurnLean.h"

#include "game/characters/BaseCharacter.h"

namespace Tidewell {

void TurnLean::DescribeFields(FieldList<TurnLean>& f) {
  FIELD(_degreesPerTurn).Range(0, 90).Tip("lean at one revolution a second and one unit a second");
  FIELD(_largestLean).Range(0, 90).Tip("degrees");
}

void TurnLean::Enabled() {
  _character = Owner().GetInParents<BaseCharacter>();
  if (_character) _lastRotation = _character->Owner().LocalRotation();
}

void TurnLean::Update() {
  constexpr float Unnoticed = 0.05f, Smoothing = 0.1f;
  const float seconds = Time::Delta();
  if (seconds <= 0 || !_character) return;
  const glm::quat rotation = _character->Owner().LocalRotation();
  float wanted = 0;
  if (rotation != _lastRotation) {
    const glm::quat turn = glm::conjugate(_lastRotation) * rotation;
    const float turnsPerSecond = std::copysign(turn.y, turn.y * turn.w) / glm::pi<float>() / seconds;
    const float lean = turnsPerSecond * glm::length(_character->Velocity()) * _degreesPerTurn;
    wanted = std::clamp(lean, -_largestLean, _largestLean);
    _lastRotation = rotation;
  }
  if (std::abs(wanted) + std::abs(_lean) < Unnoticed) return;
  _lean += (wanted - _lean) * std::min(1.0f, seconds / Smoothing);
  Owner().SetLocalRotation(glm::angleAxis(glm::radians(-_lean), glm::vec3(0, 0, 1)));
}

}  // namespace Tidewell
