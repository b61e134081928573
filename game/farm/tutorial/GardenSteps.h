#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

class FarmGarden;
class FarmWaterGenerator;

// Replaces some of one garden's stats, for example to shorten the first growth. A later step must clear the override.
class OverrideFarmGardenStatsTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(OverrideFarmGardenStatsTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  std::string FindMistake() const;

  Link<FarmGarden> _farmGarden;
  std::vector<GalleryStatStartValue> _overrideValues;
};

class ClearOverrideFarmGardenStatsTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(ClearOverrideFarmGardenStatsTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  Link<FarmGarden> _farmGarden;
};

// Completes when the garden is in the state whose class has the given name, such as "FarmGardenWaterState".
class WaitFarmGardenStateTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitFarmGardenStateTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<SceneObject> _farmGarden;
  std::string _targetStateTypeName;
};

class ShowWaterBubbleAdBalloonTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(ShowWaterBubbleAdBalloonTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  Link<FarmWaterGenerator> _farmWaterGenerator;
};

class HideWaterBubbleAdBalloonTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(HideWaterBubbleAdBalloonTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  Link<FarmWaterGenerator> _farmWaterGenerator;
};

}  // namespace Tidewell
