#pragma once
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"

namespace Tidewell {

class BuffSpawnPoint;
class BuffView;
struct ConcreteBuffConfigModel;
class InGameTimer;

enum class BuffLifecycleState {
  None = 0,
  Cooldown = 1,
  ReadyToShow = 2,
  Showed = 3,
  Collected = 4,
  Expired = 5,
  ExpiredOnPlayer = 6
};
ENUM_NAMES(BuffLifecycleState, None, Cooldown, ReadyToShow, Showed, Collected, Expired, ExpiredOnPlayer)

// Drives one boost type through its lifecycle. BuffsManager owns it and calls Initialize and Dispose once each.
struct IBuffStrategy {
  virtual ~IBuffStrategy() = default;
  virtual BuffType Type() const = 0;
  // Null while no pickup is shown.
  virtual BuffSpawnPoint* CurrentSpawnPoint() const = 0;
  // Collected right after Initialize means that a saved effect was resumed.
  virtual const Property<BuffLifecycleState>& State() const = 0;
  virtual void Initialize() = 0;
  virtual void Dispose() = 0;
};

struct IGetBuffSpawnPointStrategy {
  virtual ~IGetBuffSpawnPointStrategy() = default;
  // The free point nearest to the player that allows the type, or null. Does not mark it as busy.
  virtual BuffSpawnPoint* TryGetClosestSpawnPoint(BuffType type) const = 0;
};

// BuffsManager creates one strategy for each factory bound in its container.
struct IBuffStrategyFactory {
  virtual ~IBuffStrategyFactory() = default;
  virtual BuffType Type() const = 0;
  virtual Ref<IBuffStrategy> Create(const ConcreteBuffConfigModel& config, BuffView& view, InGameTimer& timer,
                                    const IGetBuffSpawnPointStrategy& getSpawnPointStrategy) = 0;
};

// Passes Create's arguments to the constructor of TStrategy; the container injects the rest.
template <class TStrategy, BuffType StrategyType>
class BuffStrategyFactory : public Object, public IBuffStrategyFactory {
 public:
  void Construct(Container& container) { _container = &container; }

  BuffType Type() const override { return StrategyType; }
  Ref<IBuffStrategy> Create(const ConcreteBuffConfigModel& config, BuffView& view, InGameTimer& timer,
                            const IGetBuffSpawnPointStrategy& getSpawnPointStrategy) override {
    return _container->Create<TStrategy>(config, view, timer, getSpawnPointStrategy);
  }

 private:
  Container* _container = nullptr;
};

}  // namespace Tidewell
