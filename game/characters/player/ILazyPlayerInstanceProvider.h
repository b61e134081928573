#pragma once
#include "game/Game.h"

namespace Tidewell {

class PlayerCharacter;
class PlayerCharacterStateReturnProduct;

// Access to the player for objects that are created before it is spawned.
struct ILazyPlayerInstanceProvider {
  virtual ~ILazyPlayerInstanceProvider() = default;
  virtual const Property<bool>& HasPlayer() const = 0;
  // Both are null until the player is spawned.
  virtual PlayerCharacter* PlayerInstance() const = 0;
  virtual PlayerCharacterStateReturnProduct* PlayerProductReturnState() const = 0;
  // Returns normally on cancellation.
  virtual Task<> WaitForPlayerToBeInstantiated(CancellationToken token) = 0;
};

}  // namespace Tidewell
