#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class PanelHelper;
}

namespace Tidewell {

class TutorialPlayStateProxy;

// Delays an action, typically showing an offer, until no panel is open and no tutorial plays. Panels that implement
// INonBlockingPanel do not count.
class NoIntersectingScreensTracker : public Object, public IDisposable {
 public:
  void Construct(PanelHelper& panelHelper, TutorialPlayStateProxy& tutorialPlayState);
  // Runs the action inside the call if nothing blocks. Otherwise runs it once, when nothing blocks a second (scaled)
  // after the last panel closed or the tutorial state changed. Disposing the tracker drops waiting actions.
  void ExecuteActionWhenNoIntersectingScreens(std::function<void()> action);
  // Ends when such an action would run. Show the panel without waiting in between, or another may get there first.
  Task<> WaitForNoIntersectingScreens();
  // Ends as soon as no panel is open, whether or not a tutorial plays.
  Task<> WaitForNoPanels();
  bool IsPanelOpen() const;
  void Dispose() override { _lifecycleDisposables.Dispose(); }

 private:
  bool IsBlocked() const;

  PanelHelper* _panelHelper = nullptr;
  const TutorialPlayStateProxy* _tutorialPlayState = nullptr;
  Subscriptions _lifecycleDisposables;
};

}  // namespace Tidewell
