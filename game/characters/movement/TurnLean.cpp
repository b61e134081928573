#include "game/characters/movement/TurnLean.h"

#include "engine/world/World.h"
#include "game/characters/BaseCharacter.h"

namespace Tidewell {

// World system that runs every enabled TurnLean. Most characters walk straight ahead. Their rotations are compared in
// one array, because reading each component in every frame would cost several cache misses a character.
class TurnLeans {
 public:
  void Add(TurnLean& lean, const BaseCharacter& character) {
    _all.push_back({&character.Owner(), character.Owner().LocalRotation(), &character, &lean});
  }
  void Remove(TurnLean& lean) {
    std::erase_if(_all, [&](const Entry& entry) { return entry.Lean == &lean; });
  }
  void Update() {
    const float seconds = Time::Delta();
    if (seconds <= 0) return;
    for (Entry& entry : _all) {
      const glm::quat rotation = entry.Walker->LocalRotation();
      if (rotation == entry.Rotation && entry.IsUpright) continue;
      const glm::quat turn = glm::conjugate(std::exchange(entry.Rotation, rotation)) * rotation;
      entry.IsUpright = !entry.Lean->Follow(turn, glm::length(entry.Character->Velocity()), seconds);
    }
  }

 private:
  struct Entry {
    const SceneObject* Walker;  // the character's object
    glm::quat Rotation;         // in the last frame
    const BaseCharacter* Character;
    TurnLean* Lean;
    bool IsUpright = false;  // it may have been disabled while it leaned
  };
  std::vector<Entry> _all;
};

void TurnLean::Enabled() {
  if (const auto* character = Owner().GetInParents<BaseCharacter>())
    World::Current().System<TurnLeans>().Add(*this, *character);
}

void TurnLean::Disabled() { World::Current().System<TurnLeans>().Remove(*this); }

bool TurnLean::Follow(glm::quat turn, float speed, float seconds) {
  constexpr float Unnoticed = 0.05f, Smoothing = 0.1f;
  const float turnsPerSecond = std::copysign(turn.y, turn.y * turn.w) / glm::pi<float>() / seconds;
  const float wanted = std::clamp(turnsPerSecond * speed * _degreesPerTurn, -_largestLean, _largestLean);
  if (std::abs(wanted) + std::abs(_lean) < Unnoticed) return false;
  _lean += (wanted - _lean) * std::min(1.0f, seconds / Smoothing);
  Owner().SetLocalRotation(glm::angleAxis(glm::radians(-_lean), glm::vec3(0, 0, 1)));
  return true;
}

}  // namespace Tidewell
