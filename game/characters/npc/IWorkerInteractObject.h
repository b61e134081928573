#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseCharacterWithProductHolder;

// Something that characters work at, one step at a time: take a product, give one, water a plot once. The object alone
// decides what a step is and how long it takes.
struct IWorkerInteractObject {
  virtual ~IWorkerInteractObject() = default;
  // Could this character do a step now?
  virtual bool CanInteractWithWorker(const BaseCharacterWithProductHolder& worker) const = 0;
  // Exactly one step.
  virtual Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) = 0;
  // Where one stands for it, and which way one looks.
  virtual Transform& GetWorkerInteractionPoint() const = 0;
};

}  // namespace Tidewell
