#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseCharacterWithProductHolder;

// An object that characters work at in discrete steps (take a product, deliver one, water a garden). The object defines
// what a step does and how long it takes.
struct IWorkerInteractObject {
  virtual ~IWorkerInteractObject() = default;
  // True if `worker` can perform a step now.
  virtual bool CanInteractWithWorker(const BaseCharacterWithProductHolder& worker) const = 0;
  // Performs exactly one step.
  virtual Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) = 0;
  // Position and facing of a character that works here.
  virtual Transform& GetWorkerInteractionPoint() const = 0;
};

}  // namespace Tidewell
