#pragma once
#include "framework/core/app/IBeginable.h"
#include "framework/ui/Panel.h"
#include "framework/ui/PanelLoader.h"
#include "game/Game.h"

namespace Zolt::Core {
class PanelHelper;
}

namespace Tidewell {

class GameConditionsController;
struct ILazyPlayerInstanceProvider;
struct MovementTooltipConfig;

// Panel that shows an idle player how to move.
class MovementTooltip : public Panel {
 public:
  FIELDS(MovementTooltip) { f.Base<Panel>(); }
};

// Shows MovementTooltip to a player who stands still while no popup is open, and hides it at the first step. It works
// from the configuration's activate condition (at once if there is none) until its deactivate condition. Must begin
// after the player is spawned.
class MovementReminderTooltipController : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(PanelHelper& panelHelper, GameConditionsController& conditionsController,
                 ILazyPlayerInstanceProvider& playerProvider, PanelLoader<MovementTooltip>& tooltipLoader,
                 MovementTooltipConfig& config);
  void Begin() override;
  void Dispose() override;

 private:
  void StartTooltipLogic();
  void StopTooltipLogic();
  void OnOpenedPanelsChanged();
  Task<> ShowMovementTooltip();
  void HideMovementTooltip();

  PanelHelper* _panelHelper = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
  ILazyPlayerInstanceProvider* _lazyPlayerInstanceProvider = nullptr;
  PanelLoader<MovementTooltip>* _movementTooltipPanelLoader = nullptr;
  const MovementTooltipConfig* _config = nullptr;
  Subscriptions _conditionDisposable;
  Subscription _openedPanelsDisposable;
  Subscription _showTooltipTrackerDisposable;
  Subscription _hideTooltipTrackerDisposable;
};

}  // namespace Tidewell
