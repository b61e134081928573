#pragma once
#include "game/characters/animation/CharacterInteractionData.h"

namespace Tidewell {

// Passed to the listener when a clip of an interaction starts.
struct InteractionClipChange {
  CharacterInteractionType Type;
  float InteractionTimeSeconds;
  float CycleTimeSeconds;  // duration of one cycle of the clip
  CancellationToken Token;
};
using InteractionClipListener = std::function<void(const InteractionClipChange&)>;

// Plays a character's interaction animations. While it carries products, most interactions are skipped.
struct IInteractionsAnimationController {
  virtual ~IInteractionsAnimationController() = default;
  virtual void ChangeCarryObjectsState(bool isCarryObject) = 0;
  // Completes when all clips have played, or at once if the interaction is skipped. Returns normally on cancellation.
  virtual Task<> PlayFixedTimeInteraction(const ICharacterFixedTimeInteractionData& interactionData,
                                          CancellationToken token,
                                          InteractionClipListener onInteractionClipChanged = {}) = 0;
  virtual void PlayNonFixedTimeInteraction(const CharacterNonFixedTimeInteractionData& interactionData) = 0;
  virtual void StopNonFixedTimeInteraction() = 0;
};

}  // namespace Tidewell
