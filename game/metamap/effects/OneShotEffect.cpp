#include "game/metamap/effects/OneShotEffect.h"

#include "engine/motion/Particles.h"

namespace Tidewell {

void OneShotEffect::Created() { _particles = Owner().GetAllInChildren<Particles>(); }

void OneShotEffect::Update() {
  if (std::ranges::none_of(_particles, &Particles::IsPlaying)) Owner().SetActive(false);
}

}  // namespace Tidewell
