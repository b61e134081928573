#pragma once
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"

namespace Tidewell {

// A position at which a boost of one of the listed types can be spawned.
class BuffSpawnPoint : public Component {
 public:
  FIELDS(BuffSpawnPoint) { FIELD(_possibleBuffTypes); }
  const std::vector<BuffType>& PossibleBuffTypes() const { return _possibleBuffTypes; }

  bool IsBusy = false;  // true while a boost occupies the point

 private:
  std::vector<BuffType> _possibleBuffTypes{BuffType::Speed, BuffType::Capacity, BuffType::Money};
};

}  // namespace Tidewell
