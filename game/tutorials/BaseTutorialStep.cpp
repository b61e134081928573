/*
 * Runs a tutorial step and does its bookkeeping. DoAndWaitAsync notes the start time and runs the
 * step's own wait; the caller then calls OnCompletedTutorial, which turns that start into a
 * duration and saves if the step asks for it.
 */
#include "game/tutorials/BaseTutorialStep.h"

#include <cstdio>

#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/tutorials/TutorialTask.h"

namespace Tidewell {

BaseTutorialStep& BaseTutorialStep::Factory::Create(BaseTutorialStep& step) {
  step.GetType().Inject(*_container, step);
  return step;
}

void BaseTutorialStep::Construct(PlayedTimeProvider& playedTimeProvider, ProfilesMediator& profilesMediator) {
  _playedTimeProvider = &playedTimeProvider;
  _profilesMediator = &profilesMediator;
}

Task<> BaseTutorialStep::DoAndWaitAsync(CancellationToken token) {
  _startTimeStep = _playedTimeProvider->GetPlayedTime();
  CoreLogger::Log("Tutorial", "Start tutorial step '" + NameForLog() + "'");
  // Cancelled by the caller's token or by the end of the task, whichever comes first. A step
  // outside a TutorialTask has just the token.
  CancellationSource untilDone(token);
  const Ref<TutorialTask> task = Owner().GetInParents<TutorialTask>();
  const Subscription taskDone = task ? task->WhenDone([&untilDone] { untilDone.Cancel(); }) : Subscription();
  try {
    while (task && task->IsTooDear()) co_await NextFrame(untilDone);
    // The task may have ended during the wait above, and then the step's own part must not begin.
    if (!untilDone.IsCancelled()) co_await DoAndWaitProtectedAsync(untilDone);
  } catch (const Cancelled&) {
    // Swallows a cancellation that came through `untilDone`. The caller sees a normal return
    // either way and must check its own token.
    if (!untilDone.IsCancelled()) throw;
  }
}

void BaseTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  const float seconds = static_cast<float>(_playedTimeProvider->GetPlayedTime() - _startTimeStep) / 1000;
  // Milliseconds become whole seconds: 12500 gives 12. The cap keeps the conversion within the
  // range of int.
  StepCompletionDurationInSeconds = static_cast<int>(std::min(seconds, 2e9f));
  if (_isWriteProfilesToDisk) {
    // LinearTutorial saves a save step itself, at the end of the update: what completes the step may still be going on.
    if (!_isSaveStep || isAfterSavedCompleted) _profilesMediator->Save();
    _profilesMediator->TryStartTimer();
  }
  if (!isAfterSavedCompleted) CoreLogger::Log("Tutorial", "OnCompletedTutorial '" + NameForLog() + "'");
}

std::string BaseTutorialStep::NameForLog() const {
  // A hash rather than the address identifies the step, so that equal runs give equal logs.
  const auto id = static_cast<unsigned>(std::hash<std::string>{}(Owner().Path() + GetType().Name) & 0xFFFFFF);
  // The mask leaves at most six hex digits, which fit with the terminator.
  char hex[8];
  std::snprintf(hex, sizeof hex, "%X", id);
  return Owner().Name() + "." + hex;
}

std::vector<Ref<BaseTutorialStep>> CollectTutorialSteps(const SceneObject& root) {
  const auto steps = root.GetAllInChildren<BaseTutorialStep>(false);
  return {steps.begin(), steps.end()};
}

}  // namespace Tidewell
