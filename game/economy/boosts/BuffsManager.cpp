/*
 * Runs the boosts of a module: Begin builds a strategy for each bound factory that has both a
 * configuration and a pickup view, then starts them in turn. From then on each strategy drives
 * itself, and the manager listens to its state, counting accepted boosts in the goals and sending
 * multipliers through RxBuffStateChanged. In the other direction the strategies get the manager as
 * their source of spawn points, chosen by distance to the player. RegisterPoints needs nothing
 * that Begin resolves, so it may be called earlier.
 */
#include "game/economy/boosts/BuffsManager.h"

#include "engine/world/World.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

void BuffsManager::Begin() {
  _buffConfig = &_container->Get<BuffConfig>();
  _lazyPlayerInstanceProvider = &_container->Get<ILazyPlayerInstanceProvider>();
  InitializeStrategies();
  for (const auto& strategy : _strategies) StartStrategy(*strategy);
}

// The subscriptions go first, so a state that changes while a strategy is being disposed neither
// counts towards goals nor sends a multiplier.
void BuffsManager::Dispose() {
  _lifecycleDisposables.Dispose();
  for (const auto& strategy : _strategies) strategy->Dispose();
}

void BuffsManager::InitializeStrategies() {
  _buffsRoot = World::Current().ActiveScene()->Create("[buff_views_root]").Get();
  All<IBuffStrategyFactory> factories = _container->GetAll<IBuffStrategyFactory>();
  // Sorting makes the start order independent of the order in which the factories were bound.
  std::ranges::sort(factories, {}, &IBuffStrategyFactory::Type);
  for (IBuffStrategyFactory* factory : factories) {
    const ConcreteBuffConfigModel* config = _buffConfig->GetBuffModel(factory->Type());
    BuffView* view = GetBuffViewByType(factory->Type());
    // Create takes references, so both must exist. PublishPower relies on this too: it
    // dereferences the model unchecked, which holds because a type without one never gets a
    // strategy.
    if (config && view) _strategies.push_back(factory->Create(*config, *view, _container->Get<InGameTimer>(), *this));
  }
}

BuffView* BuffsManager::GetBuffViewByType(BuffType type) {
  const TemplateRef<BuffView>* source = _buffConfig->TryGetBuffViewTemplate(type);
  if (source) return source->Instantiate(*_container, _buffsRoot.Get(), Place{}, false);
  CoreLogger::LogError("BuffsManager", Format("Cannot get buff view for {0} buff type", type));
  return nullptr;
}

void BuffsManager::StartStrategy(IBuffStrategy& strategy) {
  const BuffType type = strategy.Type();
  strategy.Initialize();
  // A resumed effect was counted when it was accepted; counting it again would advance goals at every restart.
  if (strategy.State().Get() == BuffLifecycleState::Collected) PublishPower(type);
  // Subscribing after Initialize keeps a resumed Collected state out of OnBuffActivated, which
  // would count it.
  _lifecycleDisposables += strategy.State().SubscribeToChanges([this, type](BuffLifecycleState state) {
    if (state == BuffLifecycleState::Collected) OnBuffActivated(type);
    if (state == BuffLifecycleState::ExpiredOnPlayer) OnBuffExpired(type);
  });
}

void BuffsManager::OnBuffActivated(BuffType type) {
  Property<int>& collected = _container->Get<GoalsProfile>().CollectedBuffs;
  collected = collected + 1;
  PublishPower(type);
}

void BuffsManager::PublishPower(BuffType type) {
  _rxBuffStateChanged.Send({type, Decimal(_buffConfig->GetBuffModel(type)->BuffPowerInPercents)});
}

void BuffsManager::RegisterPoints(const std::vector<BuffSpawnPoint*>& points) {
  _spawnPoints.insert(_spawnPoints.end(), points.begin(), points.end());
}

std::vector<BuffSpawnPoint*> BuffsManager::GetActiveBuffSpawnPoints() const {
  std::vector<BuffSpawnPoint*> points;
  for (const auto& strategy : _strategies)
    if (strategy->State().Get() == BuffLifecycleState::Showed && strategy->CurrentSpawnPoint())
      points.push_back(strategy->CurrentSpawnPoint());
  return points;
}

BuffSpawnPoint* BuffsManager::TryGetClosestSpawnPoint(BuffType type) const {
  // The provider is null until Begin has run, and the player may not exist yet; either way there
  // is no position to measure from.
  const PlayerCharacter* player = _lazyPlayerInstanceProvider ? _lazyPlayerInstanceProvider->PlayerInstance() : nullptr;
  if (!player) return nullptr;
  BuffSpawnPoint* closest = nullptr;
  float least = std::numeric_limits<float>::max();
  for (const auto& point : _spawnPoints) {
    // Points are held weakly, so one that has been destroyed reads as null and is passed over.
    if (!point || point->IsBusy || std::ranges::count(point->PossibleBuffTypes(), type) == 0) continue;
    const float distance = glm::distance(player->CurrentPosition(), point->Owner().Position());
    if (distance >= least) continue;
    least = distance;
    closest = point.Get();
  }
  return closest;
}

}  // namespace Tidewell
