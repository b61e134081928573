#pragma once
#include "game/characters/animation/CharacterInteractionData.h"

namespace Tidewell {

// A clip of an interaction begins.
struct InteractionClipChange {
  CharacterInteractionType Type;
  float InteractionTimeSeconds;
  float CycleTimeSeconds;  // of one turn of the clip
  CancellationToken Token;
};
using InteractionClipListener = std::function<void(const InteractionClipChange&)>;

// Shows what a character does. With something in its hands it can't do much else.
struct IInteractionsAnimationController {
  virtual ~IInteractionsAnimationController() = default;
  virtual void ChangeCarryObjectsState(bool isCarryObject) = 0;
  // Ends when all clips have played; at once when the character's hands are full.
  virtual Task<> PlayFixedTimeInteraction(const ICharacterFixedTimeInteractionData& interactionData,
                                          CancellationToken token,
                                          InteractionClipListener onInteractionClipChanged = {}) = 0;
  virtual void PlayNonFixedTimeInteraction(const CharacterNonFixedTimeInteractionData& interactionData) = 0;
  virtual void StopNonFixedTimeInteraction() = 0;
};

}  // namespace Tidewell
