#include "game/tutorials/LinearTutorial.h"

#include "engine/core/FrameLoop.h"
#include "engine/core/ScopeExit.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/FrameworkEvents.h"
#include "game/characters/triggers/TriggerTransmitter.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "game/tutorials/TutorialHandsRule.h"
#include "game/tutorials/TutorialIdCheckers.h"
#include "game/tutorials/TutorialTask.h"

namespace Tidewell {

void LinearTutorial::DescribeFields(FieldList<LinearTutorial>& f) {
  FIELD(_rootSteps);
  FIELD(_isFirstShopOnly).Tip("of all such tutorials in a module only the first is played");
  FIELD(_isAfterOthers).Tip("lets every other queued tutorial play first");
  FIELD(_analyticAndSaveId).Required().Tip("unique over all levels; saved games refer to it");
  FIELD(_area).Tip("if set, the tutorial is suspended while the player is outside this trigger");
}

void LinearTutorial::Construct(ITutorialsIterator& iterator, TutorialLinearIdCheckerRegister& idChecker,
                               StepsCompletedProfile& profile, AnalyticsService& analyticsService,
                               PlayedTimeProvider& playedTimeProvider, TutorialPlayStateProxy& playState,
                               ProfilesMediator& profilesMediator) {
  _iterator = &iterator;
  _idChecker = &idChecker;
  _profile = &profile;
  _analyticsService = &analyticsService;
  _playedTimeProvider = &playedTimeProvider;
  _playState = &playState;
  _profilesMediator = &profilesMediator;
  if (const int* saved = profile.SaveIdAndCompletedSteps().Find(SaveId())) _startFromSaveSteps = *saved + 1;
}

void LinearTutorial::Created() {
  _tutorialSteps = CollectTutorialSteps(*_rootSteps);
  if (!_area) return;
  _isPlayerOutsideArea = true;
  _areaSubscriptions += _area->TriggerEntered().Subscribe([this] { _isPlayerOutsideArea = false; });
  _areaSubscriptions += _area->TriggerExited().Subscribe([this] { _isPlayerOutsideArea = true; });
}

void LinearTutorial::Started() {
  if (!_iterator)
    return CoreLogger::LogError("LinearTutorial",
                                "Object has not been injected. Try throw link in tutorial injection list");
  _idChecker->RegisterId(*this);
  _iterator->AddLinearTutorialToQueue(this);
}

Task<> LinearTutorial::PlayAsync(CancellationToken token) {
  if (!IsAlive()) co_return;
  if (!_profile->TutorialsStartTime.Contains(SaveId())) {
    _profile->TutorialsStartTime.Set(SaveId(), _playedTimeProvider->GetPlayedTime());
    _analyticsService->LogEvent(TutorialStartEvent(SaveId()));
  }
  _playingCts = CancellationSource(token, DestroyToken());
  const CancellationToken playing = _playingCts;
  const Weak<TutorialPlayStateProxy> playState = _playState;
  const auto suspend = [playState](bool isSuspended) {
    if (playState) playState->IsTutorialSuspended = isSuspended;
  };
  const auto follow = [this, suspend](bool) { suspend(_isPlayerOutsideArea || _isTooDear); };
  const Subscription followArea = _isPlayerOutsideArea.Subscribe(follow);
  const Subscription followBalance = _isTooDear.Subscribe(follow);
  const ScopeExit endSuspension([&] { suspend(false); });

  // The tutorial may have lost steps since the index was saved.
  const int first = std::min(_startFromSaveSteps, StepCount());
  for (int i = 0; i < first; ++i) _tutorialSteps[i]->OnCompletedTutorial(true);
  for (int i = first; i < StepCount();) {
    const int next = co_await PlayStepAsync(i, playing);
    if (playing.IsCancelled()) co_return;
    if (next > i) OnStepTutorialCompleted(i);
    i = next;
  }
}

Task<int> LinearTutorial::PlayStepAsync(int index, CancellationToken playing) {
  const Ref<BaseTutorialStep> step = _tutorialSteps[index];
  const Ref<TutorialTask> task = step->Owner().GetInParents<TutorialTask>();
  const Ref<TutorialHandsRule> hands = step->Owner().Get<TutorialHandsRule>();

  const auto untilDone = std::make_shared<CancellationSource>(playing);
  const auto look = [task, untilDone, self = Weak<LinearTutorial>(this)] {
    if (!task || !task->IsAlive() || !self) return;
    if (task->IsDone()) untilDone->Cancel();
    self->_isTooDear = !untilDone->IsCancelled() && task->IsTooDear();
  };
  look();
  const Subscription looking = FrameLoop::Get().EveryUpdate.Subscribe(look);
  const ScopeExit stopHolding([self = Weak<LinearTutorial>(this)] {
    if (self) self->_isTooDear = false;
  });
  while (_isTooDear && !untilDone->IsCancelled()) co_await NextFrame();
  if (untilDone->IsCancelled()) co_return index + 1;

  const auto untilHandsAreWrong = std::make_shared<CancellationSource>(untilDone->Token());
  Subscription lookingAtHands;
  if (hands) {
    lookingAtHands =
        FrameLoop::Get().EveryUpdate.Subscribe([hands, untilHandsAreWrong, self = Weak<LinearTutorial>(this)] {
          if (self && !self->_isPlayerOutsideArea && hands->IsBroken()) untilHandsAreWrong->Cancel();
        });
  }
  co_await step->DoAndWaitAsync(*untilHandsAreWrong);
  lookingAtHands.Dispose();
  if (untilDone->IsCancelled() || !untilHandsAreWrong->IsCancelled()) co_return index + 1;

  if (const int earlier = FindFirstStepOn(hands->Otherwise()); earlier < index) co_return earlier;
  co_await PlayAside(hands->Otherwise(), *untilDone);
  if (playing.IsCancelled()) co_return index;
  co_return FindFirstStepOn(step->Owner());
}

int LinearTutorial::FindFirstStepOn(const SceneObject& object) const {
  const auto isOnIt = [&object](const Ref<BaseTutorialStep>& step) { return &step->Owner() == &object; };
  return static_cast<int>(std::ranges::find_if(_tutorialSteps, isOnIt) - _tutorialSteps.begin());
}

void LinearTutorial::OnStepTutorialCompleted(int index) {
  _lastCompletedStep = index;
  BaseTutorialStep& step = *_tutorialSteps[index];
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
  if (std::exchange(_isSavePlanned, true)) co_return;
  co_await EndOfUpdate();
  _isSavePlanned = false;
  _profilesMediator->Save();
}

void LinearTutorial::Finish() {
  if (!_profile->CompletedTutorials.insert(SaveId()).second) return;
  const std::int64_t now = _playedTimeProvider->GetPlayedTime();
  // A tutorial that the cheat completes while it is still queued has never started.
  const std::int64_t* start = _profile->TutorialsStartTime.Find(SaveId());
  _analyticsService->LogEvent(TutorialFinishEvent(SaveId(), start ? (now - *start) / 1000 : 0));
}

void LinearTutorial::CheatCompleted() {
  CoreLogger::Log("Tutorial.Cheat", "Start skip LinearTutorial, '" + Owner().Name() + "'");
  // A tutorial of one step must complete too, although the counter starts at its only index.
  const bool isOnlyStepOpen = StepCount() == 1 && !_profile->CompletedTutorials.contains(SaveId());
  for (int i = isOnlyStepOpen ? 0 : _lastCompletedStep + 1; i < StepCount(); ++i) OnStepTutorialCompleted(i);
  CoreLogger::Log("Tutorial.Cheat", "Completed skip LinearTutorial, '" + Owner().Name() + "'");
  _playingCts.Cancel();
}

}  // namespace Tidewell
