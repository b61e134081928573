#pragma once
#include "engine/data/KindList.h"
#include "game/characters/animation/CharacterInteractionData.h"

namespace Tidewell {

class DirtableObject;

// Authored strategy that animates or switches a part of an object in step with the clips of a character's interaction.
struct IReactionToVisitorInteractionStrategy {
  static const KindList<IReactionToVisitorInteractionStrategy>& Kinds();
  virtual ~IReactionToVisitorInteractionStrategy() = default;

  // Puts the part into its rest state. Optional: the other operations work without it. `dirtableObject` may be null.
  virtual void Initialize(DirtableObject* dirtableObject) = 0;
  // A clip starts that lasts `totalTime` seconds and repeats every `cycleTime` seconds.
  virtual void HandleInteractionClipChange(CharacterInteractionType type, float totalTime, float cycleTime) = 0;
  virtual void StopActiveReactionsIfAny() = 0;
};

}  // namespace Tidewell
