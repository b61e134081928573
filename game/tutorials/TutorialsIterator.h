#pragma once
#include <deque>

#include "game/tutorials/ILinearTutorial.h"

namespace Tidewell {

class TutorialPlayStateProxy;

// Plays the tutorials of a module one at a time, in the order they were queued. A tutorial that throws is logged,
// and the next one plays.
class TutorialsIterator : public Object,
                          public ITutorialsIterator,
                          public ITutorialsIteratorCheats,
                          public IDisposable {
 public:
  void Construct(TutorialPlayStateProxy& playState);
  void Dispose() override;

  void AddLinearTutorialToQueue(Ref<ILinearTutorial> tutorial) override;
  void CompletedThisLinearTutorial() override;
  void CompletedAllDetectedLinearTutorial() override;

 private:
  Task<> PlayStepsSequenceAsync();
  Ref<ILinearTutorial> Dequeue();

  CancellationSource _lifeCycleCancellationTokenSource;
  std::deque<Ref<ILinearTutorial>> _linearTutorials;
  Ref<ILinearTutorial> _currentDoLinearTutorial;
  Property<bool>* _isTutorialPlaying = nullptr;
  bool _isFirstShopOnlyPlayed = false;
};

}  // namespace Tidewell
