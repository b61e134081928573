#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

class CurrencyStorage;
class GalleryProgressModel;
class GameConditionsController;
struct IGalleryUpgradesConfigData;
struct IReadOnlyCondition;
class PlayerProgressProfile;

// The upgrades of one place of the farm: how far they are, what that means, and what comes next. Lives as long as the
// place; the levels are saved.
class GalleryUpgradesManager : public Object, public IDisposable {
 public:
  // What a shopkeeper would say about an upgrade. At the last level there is no price, no number and no level: -1.
  struct UpgradeStateInfo {
    bool IsMaxUpgraded = false;
    int CurrentRewardsProgress = 0;
    int NeededRewards = -1;
    int UpgradeProgress = -1;
    int MoneyPrice = -1;
    bool IsConditionCompleted = true;
    std::string ConditionDescription;
  };

  GalleryUpgradesManager(std::string galleryId, const IGalleryUpgradesConfigData& config,
                         CurrencyStorage& currencyStorage, GameConditionsController& conditionsController,
                         PlayerProgressProfile& progressProfile);
  void Dispose() override;

  const std::string& GalleryId() const { return _galleryId; }
  // What is offered, in the order of the configuration.
  const std::vector<GalleryUpgradeType>& GalleryUpgradeTypes() const { return _galleryUpgradeTypes; }

  // At the level that is reached, or at another one.
  float GetStatValue(GalleryUpgradeType type) const;
  float GetStatValue(GalleryUpgradeType type, int level) const;
  // The level, 0 at first. Listeners may hear the same level again. Null for what has never been offered here.
  const Property<int>* TryGetRxProgressValueFor(GalleryUpgradeType type) const;
  // True while the next level can be bought with the Money there is. Null for what isn't offered.
  const Property<bool>* GetRxHasUpgrade(GalleryUpgradeType type) const;
  UpgradeStateInfo GetStateInfo(GalleryUpgradeType type) const;
  bool CanUpgradeStat(GalleryUpgradeType type, bool& isMaxLevelReached) const;

  // One level up. Asks neither for the price nor for anything else: that is up to the caller.
  bool UpgradeProgress(GalleryUpgradeType type, int& newLevel);
  // Tells everybody who listens to the level, although it is the same: something else about the upgrade has changed.
  void NotifyProgress(GalleryUpgradeType type);

 private:
  struct GalleryUpgradeRuntimeData {
    Property<bool> RxHasUpgrade;
    Ref<IReadOnlyCondition> UpgradeCondition;
    Subscription UpgradeConditionDisposable;
  };
  // Null, and told to the log, for what wasn't offered when the place was first saved.
  Property<int>* FindProgress(GalleryUpgradeType type) const;
  // Null, and told to the log, for what isn't offered.
  const GalleryUpgradeRuntimeData* FindRuntimeData(GalleryUpgradeType type) const;
  void AttachCondition(GalleryUpgradeType type);
  void UpdateHasUpgrade(GalleryUpgradeType type);

  std::string _galleryId;
  const IGalleryUpgradesConfigData& _config;
  CurrencyStorage& _currencyStorage;
  GameConditionsController& _conditionsController;
  std::shared_ptr<GalleryProgressModel> _progressModel;
  std::vector<GalleryUpgradeType> _galleryUpgradeTypes;
  OrderedMap<GalleryUpgradeType, GalleryUpgradeRuntimeData> _runtimeData;
  Subscriptions _lifecycleDisposables;
};

}  // namespace Tidewell
