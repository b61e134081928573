/*
 * Links a component to its pool while it is spawned, so that it can return itself.
 */
#include "game/foundation/pools/BaseMonoPoolable.h"

#include "game/foundation/pools/MonoPool.h"

namespace Tidewell {

void BaseMonoPoolable::OnSpawned(MonoPool& pool) {
  _sourcePool = pool;
  OnSpawnedInternal();
}

void BaseMonoPoolable::OnDeSpawned() { _sourcePool = nullptr; }

void BaseMonoPoolable::DeSpawn() {
  // Does nothing if the object was never spawned, was already returned or has outlived its pool.
  if (_sourcePool) _sourcePool->Despawn(Owner());
}

}  // namespace Tidewell
