/*
 * Holds the timing, direction and style of one show or hide animation, as plain values.
 * PanelAnimationController reads the delay to decide when a part starts; PanelAnimator then hands
 * the other values to its PanelMotion.
 */
#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// PanelAnimator passes these values on as plain integers, so renumbering them changes what
// PanelMotion receives.
enum class MoveHorizontalAlign { Center = 0, Left = 1, Right = 2 };
ENUM_NAMES(MoveHorizontalAlign, Center, Left, Right)
enum class MoveVerticalAlign { Center = 0, Top = 1, Bottom = 2 };
ENUM_NAMES(MoveVerticalAlign, Center, Top, Bottom)

// Settings for the show or the hide animation of one part of a panel.
struct AnimationConfig {
  FIELDS(AnimationConfig) {
    CONFIG_FIELD(Delay).Range(0, 60).Tip("seconds from the start of the panel's animation");
    CONFIG_FIELD(Speed).Range(0.01, 100);
    CONFIG_FIELD(UseScale).Tip("also animates the scale");
    // The described name differs from the member's name.
    FIELD(UseInstance).Name("_instant");
    CONFIG_FIELD(HorizontalAlign).Tip("the edge from which it slides in");
    CONFIG_FIELD(VerticalAlign).Tip("the edge from which it slides in");
    CONFIG_FIELD(OverrideAnimatorController).Tip("address of a PanelMotionConfig to use instead of the default");
  }
  float Delay = 0;
  float Speed = 1;
  bool UseScale = false;
  // Combined by OR with the panel's own instant flag, so false here can't slow down an instant
  // show. It doesn't skip Delay.
  bool UseInstance = false;
  MoveHorizontalAlign HorizontalAlign = MoveHorizontalAlign::Center;
  MoveVerticalAlign VerticalAlign = MoveVerticalAlign::Center;
  std::string OverrideAnimatorController;

  AnimationConfig() = default;
  // Speed comes before delay here, the reverse of the field order: (2, 0.5, ...) means double
  // speed after half a second.
  AnimationConfig(float speed, float delay, bool useScale, bool instant, MoveHorizontalAlign horizontalAlign,
                  MoveVerticalAlign verticalAlign, std::string overrideAnimatorController = {})
      : Delay(delay),
        Speed(speed),
        UseScale(useScale),
        UseInstance(instant),
        HorizontalAlign(horizontalAlign),
        VerticalAlign(verticalAlign),
        OverrideAnimatorController(std::move(overrideAnimatorController)) {}
};

}  // namespace Zolt::Core
