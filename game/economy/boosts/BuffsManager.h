#pragma once
#include "game/Game.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/foundation/ids/BuffType.h"

namespace Tidewell {

// Collects the boost spawn points and publishes boost multipliers.
// STAND-IN: boosts are never spawned.
class BuffsManager : public Object {
 public:
  // A boost type and its multiplier: the boost's power when it starts, 1 when it ends.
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
