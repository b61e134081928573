/*
 * Fills a shop with visitors in background runs. Both public entry points compute how many
 * visitors are missing, then start a coroutine that waits for products, spawns a character and
 * hands it to TakeVisitor. _spawnCts marks the run under way: it is set when a run starts and
 * emptied by ClearSpawnCts, either from outside or by the run itself after its last visitor.
 */
#include "game/mall/shops/OldSpawnVisitorsStrategy.h"

#include "game/characters/carrying/IProductsHolderSwitcher.h"
#include "game/characters/npc/VisitorsSpawner.h"

namespace Tidewell {

OldSpawnVisitorsStrategy::OldSpawnVisitorsStrategy(ShopVisitors& visitors,
                                                   std::vector<Link<SceneObject>> openSpawnPoints,
                                                   VisitorsSpawner& visitorsSpawner, glm::vec3 enterPosition,
                                                   ShopTypes type)
    : _visitors(&visitors),
      _openSpawnPoints(std::move(openSpawnPoints)),
      _visitorsSpawner(visitorsSpawner),
      _enterPosition(enterPosition),
      _type(type) {}

void OldSpawnVisitorsStrategy::SpawnVisitors(int currentMaxVisitorsCount, ProductsWait waitConditionsByProduct) {
  // With a cap of 5 and 3 visitors present, the run is for 2. The number is fixed here and not
  // recomputed later.
  const int missingCount = currentMaxVisitorsCount - static_cast<int>(_visitors->Count());
  if (_spawnCts || missingCount <= 0) return;
  Spawn(missingCount, std::move(waitConditionsByProduct), _spawnCts.emplace()).Forget();
}

void OldSpawnVisitorsStrategy::SpawnVisitorOnMallOpen(int currentMaxVisitorsCount,
                                                      ProductsWait waitConditionsByProduct) {
  const int missingCount = currentMaxVisitorsCount - static_cast<int>(_visitors->Count());
  if (_spawnCts || missingCount <= 0) return;
  SpawnOnMallOpen(missingCount, std::move(waitConditionsByProduct), _spawnCts.emplace()).Forget();
}

void OldSpawnVisitorsStrategy::ClearSpawnCts() {
  // Empties the member before cancelling, so code that resumes inside Cancel already finds no run
  // under way.
  if (auto run = std::exchange(_spawnCts, std::nullopt)) run->Cancel();
}

Task<> OldSpawnVisitorsStrategy::Spawn(int missingCount, ProductsWait waitForProducts, CancellationToken token) {
  for (; missingCount > 0; --missingCount) {
    // The wait comes before the spawn, so no character appears while the shop has nothing to
    // offer.
    const std::vector<std::string> products = co_await waitForProducts().Until(token);
    VisitorCharacter* character = co_await _visitorsSpawner->TrySpawnVisitor(token);
    token.ThrowIfCancelled();
    if (character) TakeVisitor(*character, products);
  }
  ClearSpawnCts();
}

Task<> OldSpawnVisitorsStrategy::SpawnOnMallOpen(int missingCount, ProductsWait waitForProducts,
                                                 CancellationToken token) {
  // With 3 points and 7 missing visitors, the passes handle 3, 3 and 1. The inner loop checks the
  // count too, so the last pass stops early.
  while (missingCount > 0) {
    for (std::size_t i = 0; i < _openSpawnPoints.size() && missingCount > 0; ++i, --missingCount) {
      const std::vector<std::string> products = co_await waitForProducts().Until(token);
      token.ThrowIfCancelled();
      if (VisitorCharacter* character = _visitorsSpawner->TrySpawnVisitorOnMallOpen(*_openSpawnPoints[i]))
        TakeVisitor(*character, products);
    }
    // Dividing by 1000.0 gives 0.5 seconds, where integer division would give 0. The pause also
    // follows the last pass, so the run still counts as under way during it.
    co_await Seconds(DELAY_BETWEEN_SPAWN / 1000.0, token);
  }
  ClearSpawnCts();
}

// Adds the visitor to the list last, so whoever finds it there meets a character whose products,
// entrance and holder are already set.
void OldSpawnVisitorsStrategy::TakeVisitor(VisitorCharacter& character, const std::vector<std::string>& products) {
  character.SetNeededProducts(products);
  character.SetShopEnterPosition(_enterPosition);
  character.ProductsHolderSwitcher().SwitchProductsHolderForShop(_type);
  _visitors->Add(New<ShopVisitorModel>(VisitorState::None, character));
}

}  // namespace Tidewell
