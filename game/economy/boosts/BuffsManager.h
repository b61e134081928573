#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/economy/boosts/IBuffStrategy.h"

namespace Tidewell {

struct BuffConfig;
struct ILazyPlayerInstanceProvider;

// Owns the boosts of a gameplay module: one strategy and one pickup for each bound IBuffStrategyFactory, in the order
// of BuffType, and the spawn points. It must begin after the player has been spawned. A type that lacks its
// configuration or its pickup template is logged and skipped.
class BuffsManager : public Object, public IGetBuffSpawnPointStrategy, public IBeginable, public IDisposable {
 public:
  // A boost type and its multiplier: the boost's power when it starts, 1 when it ends.
  using StateChange = std::pair<BuffType, Decimal>;

  // The other dependencies are resolved in Begin, so points can be registered in a container without them.
  void Construct(Container& container) { _container = &container; }
  void Begin() override;
  void Dispose() override;

  void RegisterPoints(const std::vector<BuffSpawnPoint*>& points);
  // The points at which a pickup is shown now.
  std::vector<BuffSpawnPoint*> GetActiveBuffSpawnPoints() const;
  // Among equally near points the one registered first wins.
  BuffSpawnPoint* TryGetClosestSpawnPoint(BuffType type) const override;
  const Subject<StateChange>& RxBuffStateChanged() const { return _rxBuffStateChanged; }

 private:
  void InitializeStrategies();
  BuffView* GetBuffViewByType(BuffType type);
  void StartStrategy(IBuffStrategy& strategy);
  void OnBuffActivated(BuffType type);
  void OnBuffExpired(BuffType type) { _rxBuffStateChanged.Send({type, 1}); }
  void PublishPower(BuffType type);

  Container* _container = nullptr;
  const BuffConfig* _buffConfig = nullptr;
  const ILazyPlayerInstanceProvider* _lazyPlayerInstanceProvider = nullptr;
  std::vector<Weak<BuffSpawnPoint>> _spawnPoints;
  std::vector<Ref<IBuffStrategy>> _strategies;
  Subscriptions _lifecycleDisposables;
  Subject<StateChange> _rxBuffStateChanged;
  Weak<SceneObject> _buffsRoot;
};

}  // namespace Tidewell
