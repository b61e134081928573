#pragma once
#include "game/conditions/ProgressCondition.h"
#include "game/farm/goals/FarmConditionData.h"

namespace Tidewell {

struct GalleryProgressModel;
class PlayerProgressProfile;

// Observes the gallery's upgrade levels. If the gallery has no saved progress yet, waits until it is added.
class GalleryAnyUpgradesCondition : public ProgressCondition<GalleryAnyUpgradesConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;

 private:
  void ListenTo(GalleryProgressModel& progress);
  void ListenToLevel(GalleryProgressModel& progress, GalleryUpgradeType type);

  PlayerProgressProfile* _progressProfile = nullptr;
};

}  // namespace Tidewell
