#pragma once
#include "game/Game.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/foundation/ids/BuffType.h"

namespace Tidewell {

// Knows where boosts may appear, and tells what they do to the player. Nothing makes boosts yet.
class BuffsManager : public Object {
 public:
  // A boost's factor: its power when it begins, 1 when it ends.
  using StateChange = std::pair<BuffType, Decimal>;

  void RegisterPoints(const std::vector<BuffSpawnPoint*>& points) {
    _spawnPoints.insert(_spawnPoints.end(), points.begin(), points.end());
  }
  const Subject<StateChange>& RxBuffStateChanged() const { return _rxBuffStateChanged; }

 private:
  std::vector<Weak<BuffSpawnPoint>> _spawnPoints;
  Subject<StateChange> _rxBuffStateChanged;
};

}  // namespace Tidewell
