#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

// The levels of a warehouse converter. A range has usual levels, which shorten the production time, and ends with a key
// level, which raises the capacity. Level numbers start at 1.
namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class OldPlayerProgressProfile;
struct PackingTableConverterUpgradesConfig;
class PackingTableManager;
class ProductsConverterUpgradesConfig;
struct IProductConverterUpgradesConfig;
struct ProductsConverterUpgradeProfileData;

// What views show. At the maximum only the capacity, the timer, the level numbers and the progress are set.
struct ProductsConverterUpgradeState {
  int CurrentRangeIndex = 0;
  int UpgradeCost = 0;  // of the next level
  int CurrentCapacityLimit = 0;
  int NextCapacityLimitAdd = 0;  // 0 for a usual level
  TimeSpan CurrentTimerSeconds;
  float NextTimerSecondsReduce = 0;  // 0 for a key level
  int KeyLevelCapacityLimitAdd = 0;
  int CurrentRangeMinLevel = 1;
  int CurrentLevelNumberInRangeMaxLevel = 1;  // reached by the key level; also the first level of the next range
  int CurrentLevelNumberInRange = 1;
  float CurrentRangeProgress = 0;  // 0 to 1
  bool IsKeyLevelNext = false;
  bool IsMaxLevelReached = false;
};

// Sells the levels of one converter and keeps them in the save. The converter owns it and disposes it.
class DefaultProductConverterUpgradeController : public Object, public IDisposable {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // `config` must outlive the controller.
    Ref<DefaultProductConverterUpgradeController> Create(const std::string& progressId, const std::string& orderId,
                                                         const ProductsConverterUpgradesConfig& config);

   private:
    Container* _container = nullptr;
  };

  DefaultProductConverterUpgradeController(std::string progressId, std::string orderId,
                                           const IProductConverterUpgradesConfig& config);
  void Construct(CurrencyStorage& currencyStorage, AnalyticsService& analyticsService, CommonProfile& commonProfile,
                 AudioService& audioService, OldPlayerProgressProfile& progressProfile);
  // Continues from the saved record, or adds one.
  virtual void Initialize();
  void Dispose() override;

  const std::string& OrderId() const { return _orderId; }
  ConsumableCurrencyTypes CurrencyType() const;
  const ProductsConverterUpgradeState& State() const { return _state; }
  const Property<bool>& CanUpgrade() const { return _canUpgrade; }
  // Sent after each level bought: true if it was a key level.
  const Subject<bool>& ConverterUpgraded() const { return _converterUpgraded; }
  bool IsEnoughCurrency() const;
  // Always true for the meta currency: the button then shows where to earn it.
  bool IsButtonInteractable() const;
  // Logs an error unless CanUpgrade. Changes nothing in that case, nor if the balance is short.
  void UpgradeToNextLevel();

 protected:
  // Not called at the maximum level.
  virtual bool CheckCanUpgrade() const { return IsEnoughCurrency(); }
  void UpdateUpgradeAvailability();

 private:
  void RepairProgress();
  void UpdateUpgradeStateInfo();

  const std::string _progressId;
  const std::string _orderId;
  const IProductConverterUpgradesConfig& _config;
  CurrencyStorage* _currencyStorage = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  AudioService* _audioService = nullptr;
  OldPlayerProgressProfile* _progressProfile = nullptr;
  ProductsConverterUpgradeProfileData* _upgradeProgress = nullptr;
  ProductsConverterUpgradeState _state;
  Property<bool> _canUpgrade;
  Subject<bool> _converterUpgraded;
  Subscription _resourceDisposable;
};

// Adds the requirements on the level of the table's manager. While the first range waits for a manager, CanUpgrade
// tells only whether there is one, whatever the balance.
class PackingTableProductConverterUpgradeController : public DefaultProductConverterUpgradeController {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // `config` must outlive the controller.
    Ref<PackingTableProductConverterUpgradeController> Create(const std::string& progressId, const std::string& orderId,
                                                              PackingTableManager& manager,
                                                              const PackingTableConverterUpgradesConfig& config);

   private:
    Container* _container = nullptr;
  };

  PackingTableProductConverterUpgradeController(std::string progressId, std::string orderId,
                                                PackingTableManager& manager,
                                                const PackingTableConverterUpgradesConfig& config);
  ~PackingTableProductConverterUpgradeController() override;
  void Initialize() override;
  void Dispose() override;

  // The manager level that holds the next level back; empty if the manager is not the obstacle.
  std::optional<int> GetMissingManagerLevel() const;

 protected:
  bool CheckCanUpgrade() const override;

 private:
  bool IsFirstRangeOpenedByManager() const;

  const PackingTableConverterUpgradesConfig& _packingTableConverterUpgradesConfig;
  const Ref<PackingTableManager> _packingTableManager;
  Subscription _subscription;
};

}  // namespace Tidewell
