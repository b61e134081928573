#pragma once
#include "game/Game.h"

namespace Engine {
class Particles;
}

namespace Tidewell {

struct ICharacterFixedTimeInteractionData;

// Synchronizes particle effects with an interaction animation.
class VfxPlaytimeModifier : public Component {
 public:
  DECLARE_FIELDS(VfxPlaytimeModifier);
  // Scales the simulation speed so that one effect cycle lasts one cycle of the interaction's first clip.
  void SetAnimationParams(const ICharacterFixedTimeInteractionData& interactionData);
  void Play();

 private:
  std::vector<Link<Particles>> _particles;
};

}  // namespace Tidewell
