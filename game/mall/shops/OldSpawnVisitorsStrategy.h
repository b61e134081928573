#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/mall/shops/ShopVisitorModel.h"

namespace Tidewell {

class VisitorsSpawner;

// Brings visitors to one shop until it holds as many as its cap. One run is under way at a time; a request made during
// a run is dropped. Visitors that leave during a run are not replaced by it.
class OldSpawnVisitorsStrategy : public Object, public IDisposable {
 public:
  // Waits until the shop has something to offer, and returns the products that the next visitor wants. Cancelled
  // ends the run for good.
  using ProductsWait = std::function<Task<std::vector<std::string>>()>;

  // Milliseconds after each pass over the opening spawn points.
  static constexpr int DELAY_BETWEEN_SPAWN = 500;

  // `visitors` must stay valid until Dispose.
  OldSpawnVisitorsStrategy(ShopVisitors& visitors, std::vector<Link<SceneObject>> openSpawnPoints,
                           VisitorsSpawner& visitorsSpawner, glm::vec3 enterPosition, ShopTypes type);
  void Dispose() override { ClearSpawnCts(); }

  // Visitors come from the spawner's points, at its pace.
  void SpawnVisitors(int currentMaxVisitorsCount, ProductsWait waitConditionsByProduct);
  // Visitors appear at the opening spawn points, one on each point in every pass.
  void SpawnVisitorOnMallOpen(int currentMaxVisitorsCount, ProductsWait waitConditionsByProduct);
  // Cancels the run under way, if there is one.
  void ClearSpawnCts();

 private:
  Task<> Spawn(int missingCount, ProductsWait waitForProducts, CancellationToken token);
  Task<> SpawnOnMallOpen(int missingCount, ProductsWait waitForProducts, CancellationToken token);
  void TakeVisitor(VisitorCharacter& character, const std::vector<std::string>& products);

  ShopVisitors* _visitors;
  std::vector<Link<SceneObject>> _openSpawnPoints;
  Weak<VisitorsSpawner> _visitorsSpawner;
  glm::vec3 _enterPosition;
  ShopTypes _type;
  std::optional<CancellationSource> _spawnCts;
};

}  // namespace Tidewell
