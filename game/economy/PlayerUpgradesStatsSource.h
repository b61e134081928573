/*
 * Declares the source of the stat bonuses that come from the player's own upgrades. The getters
 * hand out cached numbers, which the private update methods refresh for a given upgrade level.
 * StatsChanged tells readers to fetch the numbers again, and two observable flags say whether
 * upgrades can be shown and whether one can be bought.
 */
#pragma once
#include "framework/core/IBeginable.h"
#include "game/Game.h"
#include "game/economy/IPlayerStatsSource.h"
#include "game/economy/IPlayerUpgradesInfoProvider.h"

namespace Tidewell {

class CurrencyStorage;
class FarmLevelsConfigProviderService;
class GameConditionsController;
class PlayerProgressProfile;
class PlayerUpgradeInfo;
class PlayerUpgradesConfig;
struct PlayerUpgradesSaveData;

// What the player has bought for himself. The saved levels stay from farm to farm; what they are worth, each farm says.
class PlayerUpgradesStatsSource : public Object,
                                  public IPlayerStatsSource,
                                  public IPlayerUpgradesInfoProvider,
                                  public IBeginable {
 public:
  // No field holds the profile itself; the class keeps only a pointer to the upgrades' save data.
  void Construct(FarmLevelsConfigProviderService& configs, PlayerProgressProfile& progressProfile,
                 CurrencyStorage& currencyStorage, GameConditionsController& conditionsController);
  void Initialize() override;
  void Begin() override;
  void Dispose() override;

  // Reads the cached number and calculates nothing, so it costs little to call often. It is 0 in a
  // fresh object.
  float CurrentMoveSpeedBonus() const override { return _currentMoveSpeedBonus; }
  int CurrentProductsCapacityBonus() const override { return _currentProductsCapacityBonus; }
  Decimal CurrentIncomeBonusPercent() const override { return _currentIncomeBonusPercent; }
  // Upgrades add nothing to this kind of income, but the interface asks every source, so the
  // answer is a constant zero.
  Decimal CurrentMetaIncomeBonusPercent() const override { return 0; }
  Decimal CurrentCoinsIncomeBonusPercent() const override { return 0; }
  // The bonuses are plain values that do not announce a change, so a reader that keeps a copy has
  // to subscribe here.
  const Signal& StatsChanged() const override { return _statsChanged; }

  const Property<bool>& RxCanShowUpgrades() const override { return _rxCanShowUpgrades; }
  const Property<bool>& RxCanBuyAnyUpgrade() const override { return _rxCanBuyAnyUpgrade; }

 private:
  void UpdateSpeed(int level);
  void UpdateProductsCapacity(int level);
  void UpdateInComeModifier(int level);
  void ValidateUpgradeReachability();
  void WatchUpgrades();
  bool CanBuy(const std::vector<PlayerUpgradeInfo>& steps, int level) const;

  // The four pointers are null in a fresh object, so nothing that reads them may run before they
  // are set.
  FarmLevelsConfigProviderService* _configs = nullptr;
  PlayerUpgradesSaveData* _upgradesSaveData = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  Property<bool> _rxCanShowUpgrades;
  Property<bool> _rxCanBuyAnyUpgrade;
  Signal _statsChanged;
  // Holds several subscriptions, unlike the two fields below, which hold one each.
  Subscriptions _upgradeDisposables;
  Subscription _conditionDisposable;
  Subscription _resourceDisposable;
  float _currentMoveSpeedBonus = 0;
  int _currentProductsCapacityBonus = 0;
  Decimal _currentIncomeBonusPercent;
};

}  // namespace Tidewell
