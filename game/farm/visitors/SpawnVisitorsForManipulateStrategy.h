#pragma once
#include "game/Game.h"

namespace Tidewell {

struct IVisitorManipulator;
class VisitorCharacter;
class VisitorsSpawner;

// Fetches visitors for a building, one after the other, for as long as it has room for them.
class SpawnVisitorsForManipulateStrategy : public Object, public IDisposable {
 public:
  // Whoever comes is added to the visitors; the owner takes out who has left.
  SpawnVisitorsForManipulateStrategy(ReactiveList<VisitorCharacter*>& visitors, VisitorsSpawner& visitorsSpawner,
                                     IVisitorManipulator& visitorManipulator);
  // Goes on by itself until Dispose. Nothing happens if it is at it already.
  void InfinitySpawnVisitors(std::function<bool()> canSpawnFunc);
  void ClearSpawnCts();
  void Dispose() override { ClearSpawnCts(); }

 private:
  Task<> SpawnVisitors(std::function<bool()> canSpawnFunc, CancellationToken token);

  static constexpr double DELAY_TO_CHECK_CAN_SPAWN = 0.5;  // seconds
  ReactiveList<VisitorCharacter*>& _visitors;
  VisitorsSpawner& _visitorsSpawner;
  IVisitorManipulator& _visitorManipulator;
  std::optional<CancellationSource> _spawnCts;
};

}  // namespace Tidewell
