/*
 * Holds actions back while a panel or the tutorial is in the way. The awaitable form is built on
 * the callback form, whereas the wait for panels alone polls. Construct must come before the
 * queries, which dereference both pointers.
 */
#include "game/ui/NoIntersectingScreensTracker.h"

#include "framework/ui/PanelHelper.h"
#include "game/foundation/session/INonBlockingPanel.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {

void NoIntersectingScreensTracker::Construct(PanelHelper& panelHelper, TutorialPlayStateProxy& tutorialPlayState) {
  _panelHelper = &panelHelper;
  _tutorialPlayState = &tutorialPlayState;
}

bool NoIntersectingScreensTracker::IsPanelOpen() const { return IsAnyWindowOpen(*_panelHelper); }

bool NoIntersectingScreensTracker::IsBlocked() const { return _tutorialPlayState->IsTutorialPlaying || IsPanelOpen(); }

void NoIntersectingScreensTracker::ExecuteActionWhenNoIntersectingScreens(std::function<void()> action) {
  if (!action) return;
  if (!IsBlocked()) return action();
  constexpr double QuietSeconds = 1;
  const auto toUnit = [](const auto&) { return Unit(); };
  // Each panel removal or tutorial change restarts the quiet second: events at 0 s and 0.6 s lead
  // to one check at 1.6 s. If something still blocks then, the action waits for a later event.
  _lifecycleDisposables += _panelHelper->Panels()
                               .Removed()
                               .AsStream()
                               .Select(toUnit)
                               .Merge(_tutorialPlayState->IsTutorialPlaying.Changes().Select(toUnit))
                               .Debounce(QuietSeconds)
                               .Where([this](Unit) { return !IsBlocked(); })
                               .First()
                               .Subscribe([action = std::move(action)](Unit) { action(); });
}

Task<> NoIntersectingScreensTracker::WaitForNoIntersectingScreens() {
  Completion<> isFree;
  ExecuteActionWhenNoIntersectingScreens([isFree]() mutable { isFree.TrySet(); });
  co_await isFree;
}

Task<> NoIntersectingScreensTracker::WaitForNoPanels() {
  co_await WaitWhile([this] { return IsPanelOpen(); });
}

}  // namespace Tidewell
