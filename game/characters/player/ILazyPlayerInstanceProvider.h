#pragma once
#include "game/Game.h"

namespace Tidewell {

class PlayerCharacter;
class PlayerCharacterStateReturnProduct;

// The player, for whoever may be there earlier.
struct ILazyPlayerInstanceProvider {
  virtual ~ILazyPlayerInstanceProvider() = default;
  virtual const Property<bool>& HasPlayer() const = 0;
  // Both null until there is a player.
  virtual PlayerCharacter* PlayerInstance() const = 0;
  virtual PlayerCharacterStateReturnProduct* PlayerProductReturnState() const = 0;
  // Also over, without an error, when the token is cancelled.
  virtual Task<> WaitForPlayerToBeInstantiated(CancellationToken token) = 0;
};

}  // namespace Tidewell
