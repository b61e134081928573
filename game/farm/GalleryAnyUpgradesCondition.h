/*
 * Declares a condition on the upgrades of a gallery, with a target of 1: it is either met or not,
 * however many upgrades there are.
 */
#pragma once
#include "game/conditions/BaseCondition.h"
#include "game/farm/FarmConditionData.h"

namespace Tidewell {

class GalleryProgressModel;
class PlayerProgressProfile;

// Waits for the place itself, too, if that isn't there yet.
class GalleryAnyUpgradesCondition : public BaseCondition<GalleryAnyUpgradesConditionData> {
 public:
  void Construct(PlayerProgressProfile& progressProfile) { _progressProfile = &progressProfile; }
  const Property<int>& CurrentProgress() const override { return _currentProgress; }
  int TargetProgress() const override { return 1; }

 protected:
  void Initialize() override;

 private:
  // Takes the model by reference, so the place must already have its progress when this is called.
  void ListenTo(GalleryProgressModel& progress);

  PlayerProgressProfile* _progressProfile = nullptr;
  Property<int> _currentProgress;
};

}  // namespace Tidewell
