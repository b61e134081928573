#pragma once
#include "game/Game.h"

namespace Engine {
class Particles;
}

namespace Tidewell {

struct ICharacterFixedTimeInteractionData;

// Particles that keep time with a character's work.
class VfxPlaytimeModifier : public Component {
 public:
  FIELDS(VfxPlaytimeModifier);
  // One turn of the effect takes as long as one turn of the work's first clip.
  void SetAnimationParams(const ICharacterFixedTimeInteractionData& interactionData);
  void Play();

 private:
  std::vector<Link<Particles>> _particles;
};

}  // namespace Tidewell
