/*
 * Runs queued tutorials in one coroutine. Adding a tutorial starts it if none is running;
 * otherwise the running loop picks the newcomer up. The playing flag is both the published state
 * and the guard against a second loop.
 */
#include "game/tutorials/TutorialsIterator.h"

#include "framework/core/util/CoreLogger.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {

void TutorialsIterator::Construct(TutorialPlayStateProxy& playState) {
  _isTutorialPlaying = &playState.IsTutorialPlaying;
}

void TutorialsIterator::Dispose() {
  _lifeCycleCancellationTokenSource.Cancel();
  _linearTutorials.clear();
  _currentDoLinearTutorial = nullptr;
}

void TutorialsIterator::AddLinearTutorialToQueue(Ref<ILinearTutorial> tutorial) {
  // Queued before the loop starts, which would otherwise find nothing and end.
  _linearTutorials.push_back(std::move(tutorial));
  if (!_isTutorialPlaying->Get()) PlayStepsSequenceAsync().Forget();
}

Task<> TutorialsIterator::PlayStepsSequenceAsync() {
  *_isTutorialPlaying = true;
  const CancellationToken token = _lifeCycleCancellationTokenSource;
  while (!_linearTutorials.empty() && !token.IsCancelled()) {
    try {
      _currentDoLinearTutorial = Dequeue();
      // The flag changes only for a first-shop-only tutorial: the first one plays, later ones are
      // dropped.
      if (_currentDoLinearTutorial->IsFirstShopOnly() && std::exchange(_isFirstShopOnlyPlayed, true)) continue;
      co_await _currentDoLinearTutorial->PlayAsync(token);
    } catch (const Cancelled&) {
      break;  // the module is closing
    } catch (const std::exception& error) {
      CoreLogger::LogError("TutorialsIterator", std::string("A tutorial failed: ") + error.what());
    }
  }
  *_isTutorialPlaying = false;
}

// The queue must not be empty; both callers check that.
Ref<ILinearTutorial> TutorialsIterator::Dequeue() {
  Ref<ILinearTutorial> next = std::move(_linearTutorials.front());
  _linearTutorials.pop_front();
  return next;
}

void TutorialsIterator::CompletedThisLinearTutorial() {
  if (_currentDoLinearTutorial) _currentDoLinearTutorial->CheatCompleted();
}

void TutorialsIterator::CompletedAllDetectedLinearTutorial() {
  // The current tutorial goes first. The waiting ones are then completed without being played.
  CompletedThisLinearTutorial();
  while (!_linearTutorials.empty()) Dequeue()->CheatCompleted();
}

}  // namespace Tidewell
