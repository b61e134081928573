#pragma once
#include "game/tutorials/BaseTutorialStep.h"
#include "game/tutorials/ILinearTutorial.h"

namespace Tidewell {

// Steps that run at every start of the module, such as showing the tutorial screens. Nothing is saved or reported. It
// queues itself when it is created, and so comes before the LinearTutorials of its scene.
class PrepareLinearTutorial : public Component, public ILinearTutorial {
 public:
  FIELDS(PrepareLinearTutorial) {
    FIELD(_prepareTutorialStepsRoot);
    FIELD(_isFirstShopOnly).Name("IsFirstShopOnly");
  }
  void Construct(ITutorialsIterator& iterator) { _iterator = &iterator; }
  void Created() override;

  bool IsFirstShopOnly() const override { return _isFirstShopOnly; }
  Task<> PlayAsync(CancellationToken token) override;
  void CheatCompleted() override {}

 private:
  Link<SceneObject> _prepareTutorialStepsRoot{"."};
  bool _isFirstShopOnly = false;

  ITutorialsIterator* _iterator = nullptr;
  std::vector<Ref<BaseTutorialStep>> _prepareTutorialSteps;
  CancellationSource _playingCts;
};

}  // namespace Tidewell
