/*
 * Polls FindHint() in each frame and plays the steps of the hint that has settled, as a task
 * beside the loop. The loop, not the played steps, decides when the guide is done.
 */
#include "game/tutorials/steps/GuideTutorialStep.h"

#include "game/tutorials/screen/TutorialTargetShower.h"

namespace Tidewell {
namespace {

Task<> Play(Ref<const SceneObject> hint, CancellationToken token) {
  const std::vector<BaseTutorialStep*> found = hint->GetAllInChildren<BaseTutorialStep>();
  // Copied into Refs because the steps are used across suspensions, during which a bare pointer
  // could dangle.
  for (const Ref<BaseTutorialStep>& step : std::vector<Ref<BaseTutorialStep>>(found.begin(), found.end())) {
    co_await step->DoAndWaitAsync(token);
    if (token.IsCancelled()) co_return;
    step->OnCompletedTutorial(false);
  }
}

}  // namespace

Task<> GuideTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // A product in flight is counted neither in the hands nor at its target, so a hint must fit for this long.
  constexpr double SettlingSeconds = 0.6;
  const auto player = co_await WaitForPlayer(_lazyPlayerInstanceProvider, token);
  CancellationSource showing(token);
  Hint shown, fitting;
  double fittingSince = 0;
  for (Hint hint = FindHint(*player); hint.Steps; hint = FindHint(*player)) {
    if (std::exchange(fitting, hint) != hint) fittingSince = Time::Now();
    // A hint that first fits at second 10 is shown at 10.6. If another fits for only 0.3 seconds
    // in between, the shown one plays on without a restart. A result without Steps ends the loop
    // at once, with no such delay.
    if (hint != shown && Time::Now() >= fittingSince + SettlingSeconds) {
      shown = hint;
      StartTask(Play(hint.Steps, showing.Renew()));
      if (hint.Plot) PointAt(*hint.Plot);
    }
    co_await NextFrame(token);
  }
  showing.Cancel();
}

void GuideTutorialStep::PointAt(const SceneObject& plot) {
  constexpr glm::vec3 ArrowOffset(0, 3.2f, 0), RingOffset(0, 0.25f, 0);
  _targetShower->ShowTargetHighlight(plot.Position() + RingOffset);
  _targetShower->ShowTargetArrow(plot.Position() + ArrowOffset);
  _targetShower->ShowTargetHudArrow(plot.Position() + ArrowOffset);
}

}  // namespace Tidewell
