#pragma once
#include "engine/motion/Sequence.h"
#include "game/Game.h"

namespace Tidewell {

class BottomBarButtonController;

// The row of square buttons at the bottom of a HUD screen.
class BottomBarPanel : public Component {
 public:
  FIELDS(BottomBarPanel);
  // Call when the screen is shown and hidden.
  void Initialize();
  void DeInitialize();
  // Briefly shows the "locked" tooltip at `pos`.
  void ShowLockedTooltip(glm::vec3 pos);

 private:
  Link<SceneObject> _lockedTooltip;
  float _tooltipStartScale = 0;
  float _tooltipTargetScale = 1;
  float _tooltipScaleDuration = 0.2f;
  float _tooltipIdleShowTime = 1.2f;
  Ease _tooltipShowScaleEase = Ease::OutBack;
  Ease _tooltipHideScaleEase = Ease::InBack;
  std::vector<Link<BottomBarButtonController>> _buttonsControllers;
  Sequence _tooltipTween;
};

}  // namespace Tidewell
