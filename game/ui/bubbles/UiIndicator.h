#pragma once
#include "game/ui/animation/TweenAnimationMonos.h"

namespace Tidewell {

// An indicator that is shown with an animation and hidden immediately.
class UiIndicator : public Component {
 public:
  FIELDS(UiIndicator) { FIELD(tweenAnimation).Tip("defaults to the one on this object"); }
  void Created() override;
  void Show(std::function<void()> onComplete = nullptr);
  void Hide() { Owner().SetActive(false); }
  void Disabled() override;

 private:
  Link<BaseTweenAnimationMono> tweenAnimation;
};

}  // namespace Tidewell
