#pragma once
#include "game/conditions/ProgressCondition.h"
#include "game/farm/goals/FarmConditionData.h"

namespace Tidewell {

class GalleryProgressModel;
class PlayerProgressProfile;

// Waits for the place itself, too, if that isn't there yet.
class GalleryAnyUpgradesCondition : public ProgressCondition<GalleryAnyUpgradesConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;

 private:
  void ListenTo(GalleryProgressModel& progress);

  PlayerProgressProfile* _progressProfile = nullptr;
};

}  // namespace Tidewell
