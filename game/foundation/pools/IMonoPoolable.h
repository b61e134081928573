#pragma once
#include "game/Game.h"

namespace Tidewell {

class MonoPool;

// A component whose object is reused by a MonoPool: created once, then spawned and despawned repeatedly. Tasks, tweens
// and subscriptions started while spawned must be ended on despawn.
struct IMonoPoolable {
  virtual ~IMonoPoolable() = default;
  virtual void OnCreated() {}
  virtual void OnSpawned(MonoPool& pool) = 0;
  virtual void OnDeSpawned() = 0;
  virtual void OnDestroyed() {}
  // Returns the object to its pool.
  virtual void DeSpawn() = 0;
};

}  // namespace Tidewell
