/*
 * Plays a tutorial's steps in order and keeps its progress in the profile. The iterator calls
 * PlayAsync, which replays the saved steps and waits for each of the others;
 * OnStepTutorialCompleted then applies, reports and saves the result. The cheat completes steps
 * through that same method and then cancels the wait.
 */
#include "game/tutorials/LinearTutorial.h"

#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/FrameworkEvents.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "game/tutorials/TutorialIdCheckers.h"

namespace Tidewell {

void LinearTutorial::DescribeFields(FieldList<LinearTutorial>& f) {
  FIELD(_rootSteps);
  FIELD(_isFirstShopOnly).Tip("of all such tutorials in a module only the first is played");
  FIELD(_analyticAndSaveId).Required().Tip("unique over all levels; saved games refer to it");
}

void LinearTutorial::Construct(ITutorialsIterator& iterator, TutorialLinearIdCheckerRegister& idChecker,
                               StepsCompletedProfile& profile, AnalyticsService& analyticsService,
                               PlayedTimeProvider& playedTimeProvider, ProfilesMediator& profilesMediator) {
  _iterator = &iterator;
  _idChecker = &idChecker;
  _profile = &profile;
  _analyticsService = &analyticsService;
  _playedTimeProvider = &playedTimeProvider;
  _profilesMediator = &profilesMediator;
  // The saved value is the index of the last completed save step: 1 means that play resumes at
  // index 2. Without an entry it starts at 0.
  if (const int* saved = profile.SaveIdAndCompletedSteps().Find(SaveId())) _startFromSaveSteps = *saved + 1;
}

// The steps must be collected before Started, because queueing may begin to play at once.
void LinearTutorial::Created() { _tutorialSteps = CollectTutorialSteps(*_rootSteps); }

void LinearTutorial::Started() {
  if (!_iterator)
    return CoreLogger::LogError("LinearTutorial",
                                "Object has not been injected. Try throw link in tutorial injection list");
  _idChecker->RegisterId(*this);
  _iterator->AddLinearTutorialToQueue(this);
}

Task<> LinearTutorial::PlayAsync(CancellationToken token) {
  // The object may have been destroyed while it waited in the queue.
  if (!IsAlive()) co_return;
  // The start is recorded once per SaveId, so a resumed tutorial sends no second start event and
  // its total time counts from the first start.
  if (!_profile->TutorialsStartTime.Contains(SaveId())) {
    _profile->TutorialsStartTime.Set(SaveId(), _playedTimeProvider->GetPlayedTime());
    _analyticsService->LogEvent(TutorialStartEvent(SaveId()));
  }
  // Ends with the caller's token, the destruction of this object or CheatCompleted.
  _playingCts = CancellationSource(token, DestroyToken());
  const CancellationToken playing = _playingCts;

  // The tutorial may have lost steps since the index was saved.
  const int first = std::min(_startFromSaveSteps, StepCount());
  // With 1 saved and four steps, steps 0 and 1 are replayed, and 2 and 3 are played.
  for (int i = 0; i < first; ++i) _tutorialSteps[i]->OnCompletedTutorial(true);
  for (int i = first; i < StepCount(); ++i) {
    co_await _tutorialSteps[i]->DoAndWaitAsync(playing);
    // DoAndWaitAsync also returns normally when cancelled. Without this check an interrupted step
    // would count as completed.
    if (playing.IsCancelled()) co_return;
    OnStepTutorialCompleted(i);
  }
}

void LinearTutorial::OnStepTutorialCompleted(int index) {
  _lastCompletedStep = index;
  BaseTutorialStep& step = *_tutorialSteps[index];
  // Must come before the event, which reads the duration that this call computes.
  step.OnCompletedTutorial(false);
  if (step.IsSendAnalytic())
    _analyticsService->LogEvent(
        TutorialStepCompleteEvent(SaveId(), step.AnalyticEventId(), step.StepCompletionDurationInSeconds));
  if (step.IsSaveStep()) {
    _profile->SetCompletedStep(*this, index);
    SaveProfiles().Forget();
  }
  if (index + 1 == StepCount()) Finish();
  step.Dispose();
}

// All sections, because a step mostly completes with something else that is saved, such as a purchase. That may still
// be going on, so the save waits for its end.
Task<> LinearTutorial::SaveProfiles() {
  // Several save steps completed in one update share a single save: the first call sets the flag,
  // and the others return.
  if (std::exchange(_isSavePlanned, true)) co_return;
  co_await EndOfUpdate();
  // Cleared before saving, so a step that completes from now on plans a new save.
  _isSavePlanned = false;
  _profilesMediator->Save();
}

void LinearTutorial::Finish() {
  // The insertion fails for a tutorial already finished, so the finish event is not repeated.
  if (!_profile->CompletedTutorials.insert(SaveId()).second) return;
  const std::int64_t now = _playedTimeProvider->GetPlayedTime();
  // A tutorial that the cheat completes while it is still queued has never started.
  const std::int64_t* start = _profile->TutorialsStartTime.Find(SaveId());
  // Played time is in milliseconds: a start at 10000 and an end at 75000 report 65 seconds.
  _analyticsService->LogEvent(TutorialFinishEvent(SaveId(), start ? (now - *start) / 1000 : 0));
}

void LinearTutorial::CheatCompleted() {
  CoreLogger::Log("Tutorial.Cheat", "Start skip LinearTutorial, '" + Owner().Name() + "'");
  // A tutorial of one step must complete too, although the counter starts at its only index.
  const bool isOnlyStepOpen = StepCount() == 1 && !_profile->CompletedTutorials.contains(SaveId());
  for (int i = isOnlyStepOpen ? 0 : _lastCompletedStep + 1; i < StepCount(); ++i) OnStepTutorialCompleted(i);
  CoreLogger::Log("Tutorial.Cheat", "Completed skip LinearTutorial, '" + Owner().Name() + "'");
  // Ends the step that PlayAsync still waits for; its check then returns without completing that
  // step again.
  _playingCts.Cancel();
}

}  // namespace Tidewell
