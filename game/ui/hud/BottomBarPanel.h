#pragma once
#include "engine/motion/Sequence.h"
#include "game/Game.h"

namespace Engine {
class Label;
}
namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class BaseStaticConditionData;
class BottomBarButtonController;
struct ILockHints;

// The row of square buttons at the bottom of a HUD screen.
class BottomBarPanel : public Component {
 public:
  DECLARE_FIELDS(BottomBarPanel);
  // Both may be null.
  void Construct(ILockHints* lockHints, AudioService* audioService);
  // Call when the screen is shown and hidden.
  void Initialize();
  void DeInitialize();
  // Briefly shows the "locked" tooltip at `pos`, with `text`, or else with how to meet `condition`.
  void ShowLockedTooltip(glm::vec3 pos, const BaseStaticConditionData* condition = nullptr, std::string text = {});

 private:
  void KeepLockedLabelOverBar();

  Link<SceneObject> _lockedTooltip;
  Link<Label> _lockedLabel;
  std::string _defaultLockedText;
  float _tooltipStartScale = 0;
  float _tooltipTargetScale = 1;
  float _tooltipScaleDuration = 0.2f;
  float _tooltipIdleShowTime = 1.2f;
  Ease _tooltipShowScaleEase = Ease::OutBack;
  Ease _tooltipHideScaleEase = Ease::InBack;
  std::vector<Link<BottomBarButtonController>> _buttonsControllers;
  const ILockHints* _lockHints = nullptr;
  AudioService* _audioService = nullptr;
  Sequence _tooltipTween;
};

}  // namespace Tidewell
