#pragma once
#include "game/Game.h"

namespace Tidewell {

struct IVisitorManipulator;
class VisitorCharacter;
class VisitorsSpawner;

// Spawns visitors one at a time while a predicate holds, and passes each to an IVisitorManipulator.
class SpawnVisitorsForManipulateStrategy : public Object, public IDisposable {
 public:
  // Spawned visitors are added to `visitors`; the owner removes them. All arguments must outlive this object.
  SpawnVisitorsForManipulateStrategy(ReactiveList<VisitorCharacter*>& visitors, VisitorsSpawner& visitorsSpawner,
                                     IVisitorManipulator& visitorManipulator);
  // Starts the spawn loop, which runs until ClearSpawnCts or Dispose. Does nothing if it is already running.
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
