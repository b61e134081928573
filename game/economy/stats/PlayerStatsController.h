/*
 * Publishes the player's speed, capacity and income bonuses as observable values. The bound
 * sources deliver the parts and BuffsManager the multipliers, and both kinds of change end in the
 * same recalculation. The values are meaningful only after Initialize, and Dispose ends them
 * together with the sources.
 */
#pragma once
#include "game/Game.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/stats/IPlayerStatsSource.h"

namespace Tidewell {

// Sums all IPlayerStatsSource bindings and applies the speed and capacity boost multipliers.
class PlayerStatsController : public Object,
                              public IPlayerStatsInfoProvider,
                              public IInitializable,
                              public IDisposable {
 public:
  void Construct(All<IPlayerStatsSource> playerStatsSources, BuffsManager& buffsManager);
  void Initialize() override;
  void Dispose() override;

  const Property<float>& RxCurrentMoveSpeed() const override { return _rxCurrentMoveSpeed; }
  const Property<int>& RxCurrentProductsCapacity() const override { return _rxCurrentProductsCapacity; }
  const Property<Decimal>& RxCurrentIncomeBonusPercent() const override { return _rxCurrentIncomeBonusPercent; }
  const Property<Decimal>& RxCurrentMetaIncomeBonusPercent() const override { return _rxCurrentMetaIncomeBonusPercent; }
  const Property<Decimal>& RxCurrentCoinsIncomeBonusPercent() const override {
    return _rxCurrentCoinsIncomeBonusPercent;
  }

 private:
  // Recalculates all five values from nothing, so no source has to report what it contributed
  // before.
  void OnPlayerStatsChanged();
  void OnBuffStateChanged(const BuffsManager::StateChange& change);

  All<IPlayerStatsSource> _playerStatsSources;
  BuffsManager* _buffsManager = nullptr;
  Property<float> _rxCurrentMoveSpeed;
  Property<int> _rxCurrentProductsCapacity;
  Property<Decimal> _rxCurrentIncomeBonusPercent;
  Property<Decimal> _rxCurrentMetaIncomeBonusPercent;
  Property<Decimal> _rxCurrentCoinsIncomeBonusPercent;
  // The keys also act as a filter: a boost whose type is not listed here is ignored. A factor of 1
  // leaves the sum unchanged until a boost reports its own.
  std::map<BuffType, float> _buffsModifiers{{BuffType::Speed, 1.0f}, {BuffType::Capacity, 1.0f}};
  Subscriptions _lifecycleDisposables;
};

}  // namespace Tidewell
