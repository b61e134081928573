#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"
#include "game/economy/stats/IPlayerStatsSource.h"
#include "game/economy/stats/IPlayerUpgradesInfoProvider.h"

namespace Tidewell {

class CurrencyStorage;
struct ILevelConfigs;
class GameConditionsController;
struct ILevelProgress;
struct PlayerUpgradeInfo;
struct PlayerUpgradesConfig;
struct PlayerUpgradesSaveData;

// Stats source for the player's base values and bought upgrades. The saved levels persist across farms; the current
// farm's configuration gives their values.
class PlayerUpgradesStatsSource : public Object,
                                  public IPlayerStatsSource,
                                  public IPlayerUpgradesInfoProvider,
                                  public IBeginable {
 public:
  // The value at upgrade `level`, or `atFirst` for level 0. The level is clamped, because this farm may configure fewer
  // steps than the player bought on another.
  static float ValueAt(const std::vector<PlayerUpgradeInfo>& steps, int level, float atFirst);

  void Construct(ILevelConfigs& configs, ILevelProgress& levelProgress, CurrencyStorage& currencyStorage,
                 GameConditionsController& conditionsController);
  void Initialize() override;
  void Begin() override;
  void Dispose() override;

  float CurrentMoveSpeedBonus() const override;
  int CurrentProductsCapacityBonus() const override;
  // Upgrades raise only the Money income.
  Decimal CurrentIncomeBonusPercent() const override;
  Decimal CurrentMetaIncomeBonusPercent() const override { return 0; }
  Decimal CurrentCoinsIncomeBonusPercent() const override { return 0; }
  const Signal& StatsChanged() const override { return _statsChanged; }

  const Property<bool>& RxCanShowUpgrades() const override { return _rxCanShowUpgrades; }
  const Property<bool>& RxCanBuyAnyUpgrade() const override { return _rxCanBuyAnyUpgrade; }

 private:
  const PlayerUpgradesConfig& Config() const;
  void OnUpgradesChanged();
  void ValidateUpgradeReachability();

  ILevelConfigs* _configs = nullptr;
  const PlayerUpgradesSaveData* _upgradesSaveData = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  Property<bool> _rxCanShowUpgrades;
  Property<bool> _rxCanBuyAnyUpgrade;
  Signal _statsChanged;
  Subscriptions _upgradeDisposables;
  Subscription _conditionDisposable;
};

}  // namespace Tidewell
