/*
 * Declares the bottom bar's goals button, whose behaviour hangs on three hooks of its base class.
 * Initialization starts the watching, a click starts OpenGoals as a task, and deinitialization
 * ends the subscription. Construct must come first, since the pointers are null until then.
 */
#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/conditions/goals/GoalsPopup.h"
#include "game/ui/hud/BottomBarButtonController.h"

namespace Tidewell {

class FarmGoalsConfig;
class FarmLevelsConfigProviderService;
class GameConditionsController;
class GameGoalsController;

// HUD button that opens GoalsPopup. Shows a notification while a reward is unclaimed.
class GoalsHudButtonController : public BottomBarButtonController {
 public:
  FIELDS(GoalsHudButtonController) { f.Base<BottomBarButtonController>(); }
  void Construct(GameGoalsController& goalsController, GameConditionsController& conditionsController,
                 PanelLoader<GoalsPopup>& goalsPopupLoader, FarmLevelsConfigProviderService& levelConfigs);

 protected:
  void InitializeInternal() override;
  void DeInitializeInternal() override { _rxDisposable.Dispose(); }
  void OnButtonClickedInternal() override { StartTask(OpenGoals()); }

 private:
  void OnGoalsButtonShowStateChanged(bool isUnlocked);
  Task<> OpenGoals();

  GameGoalsController* _goalsController = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  PanelLoader<GoalsPopup>* _goalsPopupLoader = nullptr;
  const FarmGoalsConfig* _farmGoalsConfig = nullptr;
  // Holds one subscription at a time: the wait for the unlock while locked, then the reward count.
  Subscription _rxDisposable;
};

}  // namespace Tidewell
