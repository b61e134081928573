#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

class FarmGarden;
class FarmWaterGenerator;
struct IReadOnlyState;

// Replaces some of one garden's stats, for example to shorten the first growth. A later step must clear the override.
class OverrideFarmGardenStatsTutorialStep : public BaseTutorialStep {
 public:
  FIELDS(OverrideFarmGardenStatsTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  std::string FindMistake() const;

  Link<FarmGarden> _farmGarden;
  std::vector<GalleryStatStartValue> _overrideValues;
};

class ClearOverrideFarmGardenStatsTutorialStep : public BaseTutorialStep {
 public:
  FIELDS(ClearOverrideFarmGardenStatsTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  Link<FarmGarden> _farmGarden;
};

// Completes when the garden is in the state whose class has the given name, such as "FarmGardenWaterState". With
// _isWaitForLeaving it completes in every other state instead, so a player who is ahead need not go round again.
class WaitFarmGardenStateTutorialStep : public BaseTutorialStep {
 public:
  FIELDS(WaitFarmGardenStateTutorialStep);
  std::optional<bool> IsFulfilled() const override;

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  bool IsTarget(const IReadOnlyState* state) const;

  Link<SceneObject> _farmGarden;
  std::string _targetStateTypeName;
  bool _isWaitForLeaving = false;
};

class ShowWaterBubbleAdBalloonTutorialStep : public BaseTutorialStep {
 public:
  FIELDS(ShowWaterBubbleAdBalloonTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  Link<FarmWaterGenerator> _farmWaterGenerator;
};

class HideWaterBubbleAdBalloonTutorialStep : public BaseTutorialStep {
 public:
  FIELDS(HideWaterBubbleAdBalloonTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  Link<FarmWaterGenerator> _farmWaterGenerator;
};

}  // namespace Tidewell
