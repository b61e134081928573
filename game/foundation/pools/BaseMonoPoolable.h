/*
 * Spares pooled components the bookkeeping of their pool. An override of OnDeSpawned must call
 * this one, or the link to the pool stays set.
 */
#pragma once
#include "game/foundation/pools/IMonoPoolable.h"

namespace Tidewell {

class BaseMonoPoolable : public Component, public IMonoPoolable {
 public:
  void OnSpawned(MonoPool& pool) override;
  void OnDeSpawned() override;
  void DeSpawn() override;

 protected:
  virtual void OnSpawnedInternal() {}

 private:
  // Weak, so that a spawned object doesn't keep its pool alive.
  Weak<MonoPool> _sourcePool;
};

}  // namespace Tidewell
