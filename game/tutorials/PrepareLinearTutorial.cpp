/*
 * Plays every step from the first on each run, with no replay of saved ones.
 */
#include "game/tutorials/PrepareLinearTutorial.h"

namespace Tidewell {

void PrepareLinearTutorial::Created() {
  _prepareTutorialSteps = CollectTutorialSteps(*_prepareTutorialStepsRoot);
  _iterator->AddLinearTutorialToQueue(this);
}

Task<> PrepareLinearTutorial::PlayAsync(CancellationToken token) {
  if (!IsAlive()) co_return;
  _playingCts = CancellationSource(token, DestroyToken());
  for (const auto& step : _prepareTutorialSteps) {
    co_await step->DoAndWaitAsync(_playingCts);
    // A cancelled wait also returns normally, and its step must not count as completed.
    if (_playingCts.IsCancelled()) co_return;
    step->OnCompletedTutorial(false);
    step->Dispose();
  }
}

}  // namespace Tidewell
