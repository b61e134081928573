#pragma once
#include "game/ui/animation/TweenAnimationMonos.h"

namespace Tidewell {

// Comes with a movement and goes at once.
class UiIndicator : public Component {
 public:
  FIELDS(UiIndicator);
  void Created() override;
  void Show(std::function<void()> onComplete = nullptr);
  void Hide() { Owner().SetActive(false); }
  void Disabled() override;

 private:
  Link<BaseTweenAnimationMono> tweenAnimation;
};

}  // namespace Tidewell
