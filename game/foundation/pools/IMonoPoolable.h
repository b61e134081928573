#pragma once
#include "game/Game.h"

namespace Tidewell {

class MonoPool;

// A component whose object is used again and again. It is made by its pool, spawned, returned, spawned...
// What it began in one life must end with it: tasks, tweens, subscriptions.
struct IMonoPoolable {
  virtual ~IMonoPoolable() = default;
  virtual void OnCreated() {}
  virtual void OnSpawned(MonoPool& pool) = 0;
  virtual void OnDeSpawned() = 0;
  virtual void OnDestroyed() {}
  // Returns it to the pool it came from.
  virtual void DeSpawn() = 0;
};

}  // namespace Tidewell
