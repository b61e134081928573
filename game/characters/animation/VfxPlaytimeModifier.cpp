/*
 * Fits the speed of particle effects to an interaction's first clip. SetAnimationParams comes
 * before Play; if it finds no positive duration, the effects keep their earlier speed.
 */
#include "game/characters/animation/VfxPlaytimeModifier.h"

#include "engine/motion/Particles.h"
#include "game/characters/animation/CharacterInteractionData.h"

namespace Tidewell {

void VfxPlaytimeModifier::DescribeFields(FieldList<VfxPlaytimeModifier>& f) { FIELD(_particles).Required(); }

void VfxPlaytimeModifier::SetAnimationParams(const ICharacterFixedTimeInteractionData& interactionData) {
  if (interactionData.GetTotalInteractionTimeSeconds() <= 0) return;
  const auto* clip = interactionData.GetClipsData().front();
  // A clip of 6 s in 3 cycles gives 2 s a cycle, so a 4 s effect runs at speed 2.
  const float cycleSeconds =
      clip->InteractionTimeSeconds() / static_cast<float>(std::max(1, clip->InteractionClipCyclesCount()));
  if (cycleSeconds <= 0) return;
  for (auto& particles : _particles) particles->SetSimulationSpeed(particles->Duration() / cycleSeconds);
}

void VfxPlaytimeModifier::Play() {
  for (auto& particles : _particles) particles->Play();
}

}  // namespace Tidewell
