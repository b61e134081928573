#pragma once
#include "game/characters/player/PlayerSpawner.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/economy/boosts/BuffsManager.h"

namespace Tidewell {

// Registers the places of a zone, a shop or the warehouse at which boosts and the player may appear. Skips empty links.
inline void RegisterSpawnPoints(BuffsManager& buffsManager, const std::vector<Link<BuffSpawnPoint>>& buffLinks,
                                PlayerSpawner& playerSpawner, const std::vector<Link<SceneObject>>& playerLinks) {
  std::vector<BuffSpawnPoint*> buffPoints;
  for (const auto& point : buffLinks)
    if (point) buffPoints.push_back(point.Get());
  buffsManager.RegisterPoints(buffPoints);
  std::vector<glm::vec3> playerPoints;
  for (const auto& point : playerLinks)
    if (point) playerPoints.push_back(point->Position());
  playerSpawner.RegisterSpawnPoints(playerPoints);
}

}  // namespace Tidewell
