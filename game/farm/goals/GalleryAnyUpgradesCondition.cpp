/*
 * Completes when one of the listed upgrades of a gallery reaches the target level. The data may
 * appear in stages, so the code waits in stages: Initialize for the gallery's progress, ListenTo
 * for the level of each type, and ListenToLevel for the level to rise far enough. Construct must
 * have set the profile before.
 */
#include "game/farm/goals/GalleryAnyUpgradesCondition.h"

#include "game/farm/level/PlayerProgressProfile.h"

namespace Tidewell {

void GalleryAnyUpgradesCondition::Initialize() {
  auto& galleries = _progressProfile->GalleriesProgress;
  if (const auto* progress = galleries.Find(Data().ObjectId())) return ListenTo(**progress);
  LifecycleSubscriptions += galleries.Added()
                                .AsStream()
                                .Where([this](auto& added) { return added.Key == Data().ObjectId(); })
                                .First()
                                .Subscribe([this](auto& added) { ListenTo(*added.Value); });
}

void GalleryAnyUpgradesCondition::ListenTo(GalleryProgressModel& progress) {
  for (const GalleryUpgradeType type : Data().TypeUpgrades()) {
    if (progress.HasAllTypes || progress.TryGetRxProgressValueFor(type)) {
      ListenToLevel(progress, type);
    } else {
      // The type has no level yet, so it is looked up again when HasAllTypes changes. `progress`
      // is captured by reference and must outlive the subscription.
      LifecycleSubscriptions +=
          progress.HasAllTypes.SubscribeToChanges([this, &progress, type](bool) { ListenToLevel(progress, type); });
    }
  }
}

void GalleryAnyUpgradesCondition::ListenToLevel(GalleryProgressModel& progress, GalleryUpgradeType type) {
  const Property<int>* level = progress.TryGetRxProgressValueFor(type);
  if (!level) {
    return CoreLogger::LogError(
        "GalleryAnyUpgradesCondition",
        Format("Progress for upgrade type of '{0}' not founded for object '{1}'.", type, Data().ObjectId()));
  }
  LifecycleSubscriptions += level->Subscribe([this](int reached) {
    // Compares with "less than", so a level that jumps past the target still completes the
    // condition.
    if (reached < Data().TargetUpgradeLevels()) return;
    _currentProgress = TargetProgress();
    IsCompletedInternal = true;
  });
}

}  // namespace Tidewell
