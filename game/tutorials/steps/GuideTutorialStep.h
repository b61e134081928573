#pragma once
#include "game/tutorials/steps/PlayerSteps.h"

namespace Tidewell {

class TutorialTargetShower;

// Base of the steps that lead the player through work that he may do in any order: they show the hint for what he can
// do next, until nothing is left to do.
class GuideTutorialStep : public BasePlayerTutorialStep {
 public:
  using Super = BasePlayerTutorialStep;
  void Construct(TutorialTargetShower& targetShower) { _targetShower = &targetShower; }

 protected:
  // An inactive object, whose steps show the hint, and a plot to point at, for steps without an arrow.
  struct Hint {
    Hint() = default;
    Hint(const SceneObject& steps, const SceneObject* plot = nullptr) : Steps(&steps), Plot(plot) {}
    bool operator==(const Hint&) const = default;

    const SceneObject* Steps = nullptr;
    const SceneObject* Plot = nullptr;
  };

  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;
  // Called in every frame. Without Steps, the guide completes.
  virtual Hint FindHint(const PlayerCharacter& player) const = 0;

 private:
  void PointAt(const SceneObject& plot);

  TutorialTargetShower* _targetShower = nullptr;
};

}  // namespace Tidewell
