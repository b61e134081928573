/*
 * Keeps the player's totals current by adding up all sources again whenever one of them signals a
 * change or a relevant boost changes. Initialize starts the sources, subscribes to them and to the
 * boosts, and then calculates the first totals. Boosts scale speed and capacity, while the income
 * bonuses are plain sums.
 */
#include "game/economy/stats/PlayerStatsController.h"

#include "engine/core/Rounding.h"

namespace Tidewell {

void PlayerStatsController::Construct(All<IPlayerStatsSource> playerStatsSources, BuffsManager& buffsManager) {
  _playerStatsSources = std::move(playerStatsSources);
  _buffsManager = &buffsManager;
}

void PlayerStatsController::Initialize() {
  for (auto* source : _playerStatsSources) {
    // Each source is initialized before it is subscribed to, so a signal it sends while starting
    // causes no recalculation here. The call at the end of Initialize picks up those values.
    source->Initialize();
    _lifecycleDisposables += source->StatsChanged().Subscribe([this] { OnPlayerStatsChanged(); });
  }
  _lifecycleDisposables += _buffsManager->RxBuffStateChanged().Subscribe(
      [this](const BuffsManager::StateChange& change) { OnBuffStateChanged(change); });
  OnPlayerStatsChanged();
}

void PlayerStatsController::Dispose() {
  _rxCurrentMoveSpeed.Dispose();
  _rxCurrentProductsCapacity.Dispose();
  _rxCurrentIncomeBonusPercent.Dispose();
  _rxCurrentMetaIncomeBonusPercent.Dispose();
  _rxCurrentCoinsIncomeBonusPercent.Dispose();
  // The subscriptions end before the sources are disposed, so no signal can start a recalculation
  // during the teardown.
  _lifecycleDisposables.Dispose();
  for (auto* source : _playerStatsSources) source->Dispose();
}

void PlayerStatsController::OnPlayerStatsChanged() {
  float speed = 0;
  int capacity = 0;
  Decimal income, metaIncome, coinsIncome;
  for (const auto* source : _playerStatsSources) {
    speed += source->CurrentMoveSpeedBonus();
    capacity += source->CurrentProductsCapacityBonus();
    income += source->CurrentIncomeBonusPercent();
    metaIncome += source->CurrentMetaIncomeBonusPercent();
    coinsIncome += source->CurrentCoinsIncomeBonusPercent();
  }
  _rxCurrentMoveSpeed = speed * _buffsModifiers[BuffType::Speed];
  // Halves go to the even neighbour: 5 * 1.5 = 7.5 becomes 8, but 3 * 1.5 = 4.5 becomes 4.
  _rxCurrentProductsCapacity =
      Round::HalfToEven(double(static_cast<float>(capacity) * _buffsModifiers[BuffType::Capacity]));
  _rxCurrentIncomeBonusPercent = income;
  _rxCurrentMetaIncomeBonusPercent = metaIncome;
  _rxCurrentCoinsIncomeBonusPercent = coinsIncome;
}

void PlayerStatsController::OnBuffStateChanged(const BuffsManager::StateChange& change) {
  const auto modifier = _buffsModifiers.find(change.first);
  if (modifier == _buffsModifiers.end()) return;  // currency boosts do not affect stats
  modifier->second = change.second.ToFloat();
  OnPlayerStatsChanged();
}

}  // namespace Tidewell
