#include "game/farm/visitors/SpawnVisitorsForManipulateStrategy.h"

#include "game/characters/npc/VisitorsSpawner.h"
#include "game/farm/visitors/IVisitorManipulator.h"

namespace Tidewell {

SpawnVisitorsForManipulateStrategy::SpawnVisitorsForManipulateStrategy(ReactiveList<VisitorCharacter*>& visitors,
                                                                       VisitorsSpawner& visitorsSpawner,
                                                                       IVisitorManipulator& visitorManipulator)
    : _visitors(visitors), _visitorsSpawner(visitorsSpawner), _visitorManipulator(visitorManipulator) {}

void SpawnVisitorsForManipulateStrategy::InfinitySpawnVisitors(std::function<bool()> canSpawnFunc) {
  if (!_spawnCts) SpawnVisitors(std::move(canSpawnFunc), _spawnCts.emplace()).Forget();
}

Task<> SpawnVisitorsForManipulateStrategy::SpawnVisitors(std::function<bool()> canSpawnFunc, CancellationToken token) {
  for (LoopPace pace;; co_await pace.Next(token)) {
    while (!canSpawnFunc()) co_await Seconds(DELAY_TO_CHECK_CAN_SPAWN, token);
    VisitorCharacter* visitor = co_await _visitorsSpawner.TrySpawnVisitor(token);
    if (!visitor) continue;
    _visitors.Add(visitor);
    _visitorManipulator.ManipulateVisitor(*visitor);
  }
}

void SpawnVisitorsForManipulateStrategy::ClearSpawnCts() {
  if (auto running = std::exchange(_spawnCts, std::nullopt)) running->Cancel();
}

}  // namespace Tidewell
