/*
 * Declares a bottom bar button with an unlock condition and listeners on the goals. Construct has
 * to run before InitializeInternal, which uses the stored services; DeInitializeInternal ends the
 * listeners.
 */
#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/goals/GoalsPopup.h"
#include "game/ui/hud/BottomBarButtonController.h"

namespace Tidewell {

class BaseGoalsConfig;
class GameConditionsController;
class GameGoalsController;
struct ILevelConfigs;

// HUD button that opens GoalsPopup. Shows a notification while a reward is unclaimed, and plays a sound when a
// goal is reached.
class GoalsHudButtonController : public BottomBarButtonController {
 public:
  FIELDS(GoalsHudButtonController) { f.Base<BottomBarButtonController>(); }
  void Construct(GameGoalsController& goalsController, GameConditionsController& conditionsController,
                 PanelLoader<GoalsPopup>& goalsPopupLoader, ILevelConfigs& levelConfigs, AudioService& audioService);

 protected:
  // Null if the configuration sets no condition.
  const BaseStaticConditionData* UnlockCondition() const override;
  void InitializeInternal() override;
  void DeInitializeInternal() override;
  // The click returns while the popup may still be loading, as OpenGoals runs on as a task.
  void OnButtonClickedInternal() override { StartTask(OpenGoals()); }

 private:
  void OnGoalsButtonShowStateChanged(bool isUnlocked);
  Task<> OpenGoals();

  GameGoalsController* _goalsController = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  PanelLoader<GoalsPopup>* _goalsPopupLoader = nullptr;
  const BaseGoalsConfig* _goalsConfig = nullptr;
  AudioService* _audioService = nullptr;
  // Listens to the unlock condition while locked, then to the number of ready rewards.
  Subscription _rxDisposable;
  // Set only once the button is unlocked.
  Subscription _goalReached;
};

}  // namespace Tidewell
