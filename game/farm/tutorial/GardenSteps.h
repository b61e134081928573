#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

class BaseProductsHolder;
class FarmGarden;
class FarmWaterGenerator;
struct ILazyPlayerInstanceProvider;
struct IReadOnlyState;
class ProductsStorage;
class TutorialTargetShower;

// Points at a garden, or at a place beside the fields.
void PointAtPlace(const SceneObject& place, TutorialTargetShower& targetShower);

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

// Completes when the garden is in the state whose class has the given name, such as "FarmGardenWaterState". With
// _isWaitForLeaving it completes in every other state instead, so a player who is ahead need not go round again.
class WaitFarmGardenStateTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitFarmGardenStateTutorialStep);
  std::optional<bool> IsFulfilled() const override;

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  bool IsTarget(const IReadOnlyState* state) const;

  Link<SceneObject> _farmGarden;
  std::string _targetStateTypeName;
  bool _isWaitForLeaving = false;
};

// Completes when the garden needs no water. Meanwhile the arrow shows where to go next: to the garden with water, to
// the pile without, and to the well if the pile is empty, too.
class WaitWateredGardenTutorialStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  DECLARE_FIELDS(WaitWateredGardenTutorialStep);
  void Construct(ILazyPlayerInstanceProvider& playerProvider, TutorialTargetShower& targetShower);
  std::optional<bool> IsFulfilled() const override;

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  const SceneObject& NextPlace(const BaseProductsHolder& hands) const;

  Link<FarmGarden> _farmGarden;
  Link<ProductsStorage> _waterPile;
  Link<SceneObject> _well;
  ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  TutorialTargetShower* _targetShower = nullptr;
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
