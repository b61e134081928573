#pragma once
#include "engine/core/OrderedMap.h"
#include "game/Game.h"
#include "game/economy/currency/UpgradePayment.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

class CurrencyStorage;
struct GalleryProgressModel;
class GameConditionsController;
struct IGalleryUpgradesConfigData;
struct IReadOnlyCondition;
class PlayerProgressProfile;

// Upgrade levels, stat values and prices of one gallery or zone. Levels are saved under `galleryId`. The constructor's
// references must outlive the manager.
class GalleryUpgradesManager : public Object, public IDisposable {
 public:
  GalleryUpgradesManager(std::string galleryId, const IGalleryUpgradesConfigData& config,
                         CurrencyStorage& currencyStorage, GameConditionsController& conditionsController,
                         PlayerProgressProfile& progressProfile);
  void Dispose() override;

  const std::string& GalleryId() const { return _galleryId; }
  // The offered upgrades, in configuration order.
  const std::vector<GalleryUpgradeType>& GalleryUpgradeTypes() const { return _galleryUpgradeTypes; }

  // Value at the current level, or at `level` (clamped to the configured levels).
  float GetStatValue(GalleryUpgradeType type) const;
  float GetStatValue(GalleryUpgradeType type, int level) const;
  // Observable level, starting at 0; may notify with an unchanged value. Null if neither offered nor saved.
  const Property<int>* TryGetRxProgressValueFor(GalleryUpgradeType type) const;
  // True while the next level is unlocked and affordable. Logs an error and returns null if not offered.
  const Property<bool>* GetRxHasUpgrade(GalleryUpgradeType type) const;
  // Sent when an upgrade gets a new condition or its condition completes. GetRxHasUpgrade misses both while the next
  // level is unaffordable.
  const Signal& ConditionChanged() const { return _conditionChanged; }
  UpgradeStateInfo GetStateInfo(GalleryUpgradeType type) const;
  bool CanUpgradeStat(GalleryUpgradeType type, bool& isMaxLevelReached) const;

  // Raises the level by one. The caller checks and charges the price; this checks neither it nor the maximum.
  bool UpgradeProgress(GalleryUpgradeType type, int& newLevel);
  // Notifies the level's subscribers without changing it, so that views refresh the advertisement progress.
  void NotifyProgress(GalleryUpgradeType type);

 private:
  struct GalleryUpgradeRuntimeData {
    Property<bool> RxHasUpgrade;
    Ref<IReadOnlyCondition> UpgradeCondition;
    Subscription UpgradeConditionDisposable;
  };
  // Logs an error and returns null for an upgrade that is neither offered nor saved.
  Property<int>* FindProgress(GalleryUpgradeType type) const;
  // Logs an error and returns null for an upgrade that is not offered.
  const GalleryUpgradeRuntimeData* FindRuntimeData(GalleryUpgradeType type) const;
  void AttachCondition(GalleryUpgradeType type);
  void OnConditionChanged(GalleryUpgradeType type);
  void UpdateHasUpgrade(GalleryUpgradeType type);

  std::string _galleryId;
  const IGalleryUpgradesConfigData& _config;
  CurrencyStorage& _currencyStorage;
  GameConditionsController& _conditionsController;
  std::shared_ptr<GalleryProgressModel> _progressModel;
  std::vector<GalleryUpgradeType> _galleryUpgradeTypes;
  OrderedMap<GalleryUpgradeType, GalleryUpgradeRuntimeData> _runtimeData;
  Signal _conditionChanged;
  Subscriptions _lifecycleDisposables;
};

}  // namespace Tidewell
