/*
 * Turns authored farm condition data into running conditions that watch the saved progress. AddTo
 * pairs each data type with its condition class. A condition gets its profile through Construct,
 * which has to come before Initialize, because the profile pointer starts as null. Initialize then
 * looks at what is already saved and subscribes to later changes, keeping the subscriptions in
 * LifecycleSubscriptions. The conditions report through `_currentProgress` and
 * `IsCompletedInternal`, except the hotel one, which leaves this to FollowToTarget.
 */
#include "game/farm/goals/FarmConditionKinds.h"

#include "game/conditions/kinds/GoalCondition.h"
#include "game/farm/goals/FarmConditionData.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {
namespace {

class HotelClientsServedCondition : public ProgressCondition<HotelClientsServedConditionData> {
 public:
  void Construct(GoalsProfile& goalsProfile) { _goalsProfile = &goalsProfile; }
  int TargetProgress() const override { return Data().TargetClientsServed(); }

 private:
  void Initialize() override {
    // The count is looked up under the same gallery id that the data puts into its system id.
    FollowToTarget(_goalsProfile->GetClientServedRx(HotelClientsServedConditionData::HotelGalleryId));
  }

  GoalsProfile* _goalsProfile = nullptr;
};

// ---- purchases

class PurchaseAreaPurchasedCondition : public ProgressCondition<PurchaseAreaPurchasedConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  int TargetProgress() const override { return 1; }

 private:
  void Initialize() override {
    const auto& bought = _progressProfile->RxBoughtObjects;
    // A purchase made earlier is found here and needs no subscription. Without this check the
    // condition would wait for an addition that has already happened.
    if (bought.Contains(Data().PurchaseAreaId())) return Complete();
    LifecycleSubscriptions += bought.Added().Subscribe([this](const ItemChange<std::string>& added) {
      if (added.Item == Data().PurchaseAreaId()) Complete();
    });
  }
  void Complete() {
    // Progress is set before the flag, so code that sees the condition completed also finds its
    // full progress.
    _currentProgress = TargetProgress();
    IsCompletedInternal = true;
  }

  PlayerProgressProfile* _progressProfile = nullptr;
};

class ManyPurchaseAreaPurchasedCondition : public ProgressCondition<ManyPurchaseAreaPurchasedConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  int TargetProgress() const override { return static_cast<int>(Data().PurchaseAreaIds().size()); }

 private:
  void Initialize() override {
    // Works on a copy, since OnBought removes entries. It must be filled before the loop below,
    // which already crosses off the saved purchases.
    _lostPurchasedAreaIds = Data().PurchaseAreaIds();
    const auto& bought = _progressProfile->RxBoughtObjects;
    for (const std::string& id : bought) OnBought(id);
    LifecycleSubscriptions +=
        bought.Added().Subscribe([this](const ItemChange<std::string>& added) { OnBought(added.Item); });
  }
  // Crosses one purchase off the list and derives the progress from what is left. With 3 ids
  // listed, the first one bought leaves 2, so the progress is 3 - 2 = 1; the third leaves none and
  // completes the condition.
  void OnBought(const std::string& id) {
    const auto found = std::find(_lostPurchasedAreaIds.begin(), _lostPurchasedAreaIds.end(), id);
    // Purchases that the goal doesn't list end here, as do those already crossed off.
    if (found == _lostPurchasedAreaIds.end()) return;
    _lostPurchasedAreaIds.erase(found);
    _currentProgress = TargetProgress() - static_cast<int>(_lostPurchasedAreaIds.size());
    if (_lostPurchasedAreaIds.empty()) IsCompletedInternal = true;
  }

  std::vector<std::string> _lostPurchasedAreaIds;  // not bought yet
  PlayerProgressProfile* _progressProfile = nullptr;
};

// ---- upgrades

// Observes the gallery's upgrade levels. If the gallery has no saved progress yet, waits until it is added.
class GalleryAnyUpgradesCondition : public ProgressCondition<GalleryAnyUpgradesConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  int TargetProgress() const override { return 1; }

 private:
  void Initialize() override {
    auto& galleries = _progressProfile->GalleriesProgress;
    if (const auto* progress = galleries.Find(Data().ObjectId())) return ListenTo(**progress);
    // First() ends the wait after one matching addition, so the levels are not subscribed to again
    // if the key is added another time.
    LifecycleSubscriptions += galleries.Added()
                                  .AsStream()
                                  .Where([this](auto& added) { return added.Key == Data().ObjectId(); })
                                  .First()
                                  .Subscribe([this](auto& added) { ListenTo(*added.Value); });
  }

  // Handles each listed type by itself, so one type can be observed at once while another still
  // waits for its level to appear.
  void ListenTo(GalleryProgressModel& progress) {
    for (const GalleryUpgradeType type : Data().TypeUpgrades()) {
      if (progress.HasAllTypes || progress.TryGetRxProgressValueFor(type)) {
        ListenToLevel(progress, type);
      } else {
        // The level of this type doesn't exist yet, so the lookup is repeated when HasAllTypes
        // changes. The callback keeps a reference to `progress`, which therefore has to outlive
        // the subscription.
        LifecycleSubscriptions +=
            progress.HasAllTypes.SubscribeToChanges([this, &progress, type](bool) { ListenToLevel(progress, type); });
      }
    }
  }

  void ListenToLevel(GalleryProgressModel& progress, GalleryUpgradeType type) {
    const Property<int>* level = progress.TryGetRxProgressValueFor(type);
    // Reached when the type still has no level after the wait, or when HasAllTypes is set without
    // it. The error is logged and the other types are still observed.
    if (!level) {
      return CoreLogger::LogError(
          "GalleryAnyUpgradesCondition",
          Format("Progress for upgrade type of '{0}' not founded for object '{1}'.", type, Data().ObjectId()));
    }
    LifecycleSubscriptions += level->Subscribe([this](int reached) {
      // Levels above the target count too: with a target of 5, level 4 is ignored, while 5 or 7
      // completes the condition. Each type has its own subscription, so the first to get there is
      // enough.
      if (reached < Data().TargetUpgradeLevels()) return;
      _currentProgress = TargetProgress();
      IsCompletedInternal = true;
    });
  }

  PlayerProgressProfile* _progressProfile = nullptr;
};

}  // namespace

// Pairs each data type with the condition that runs it. GoalCondition comes from the general
// conditions; the others are defined above.
void FarmConditionKinds::AddTo(ConditionsFactory& factory) const {
  factory.Map<AnyGoalConditionData, GoalCondition>();
  factory.Map<GalleryAnyUpgradesConditionData, GalleryAnyUpgradesCondition>();
  factory.Map<HotelClientsServedConditionData, HotelClientsServedCondition>();
  factory.Map<PurchaseAreaPurchasedConditionData, PurchaseAreaPurchasedCondition>();
  factory.Map<ManyPurchaseAreaPurchasedConditionData, ManyPurchaseAreaPurchasedCondition>();
}

}  // namespace Tidewell
