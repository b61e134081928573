#pragma once
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"

namespace Tidewell {

// A place beside a building where a boost may wait for the player.
class BuffSpawnPoint : public Component {
 public:
  FIELDS(BuffSpawnPoint);
  const std::vector<BuffType>& PossibleBuffTypes() const { return _possibleBuffTypes; }

  bool IsBusy = false;  // one boost at a time

 private:
  std::vector<BuffType> _possibleBuffTypes;
};

}  // namespace Tidewell
