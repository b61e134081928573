#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

enum class MoveHorizontalAlign { Center = 0, Left = 1, Right = 2 };
ENUM_NAMES(MoveHorizontalAlign, Center, Left, Right)
enum class MoveVerticalAlign { Center = 0, Top = 1, Bottom = 2 };
ENUM_NAMES(MoveVerticalAlign, Center, Top, Bottom)

// Settings for the show or the hide animation of one part of a panel.
class AnimationConfig {
 public:
  FIELDS(AnimationConfig) {
    FIELD(_delay).Range(0, 60).Tip("seconds from the start of the panel's animation");
    FIELD(_speed).Range(0.01, 100);
    FIELD(_useScale).Tip("also animates the scale");
    FIELD(_instant);
    FIELD(_horizontalAlign).Tip("the edge from which it slides in");
    FIELD(_verticalAlign).Tip("the edge from which it slides in");
    FIELD(_overrideAnimatorController).Tip("address of a PanelMotionConfig to use instead of the default");
  }

  AnimationConfig() = default;
  AnimationConfig(float speed, float delay, bool useScale, bool instant, MoveHorizontalAlign horizontalAlign,
                  MoveVerticalAlign verticalAlign, std::string overrideAnimatorController = {})
      : _delay(delay),
        _speed(speed),
        _useScale(useScale),
        _instant(instant),
        _horizontalAlign(horizontalAlign),
        _verticalAlign(verticalAlign),
        _overrideAnimatorController(std::move(overrideAnimatorController)) {}

  float Delay() const { return _delay; }
  float Speed() const { return _speed; }
  bool UseScale() const { return _useScale; }
  bool UseInstance() const { return _instant; }
  void SetUseInstance(bool instant) { _instant = instant; }
  MoveHorizontalAlign HorizontalAlign() const { return _horizontalAlign; }
  void SetHorizontalAlign(MoveHorizontalAlign align) { _horizontalAlign = align; }
  MoveVerticalAlign VerticalAlign() const { return _verticalAlign; }
  void SetVerticalAlign(MoveVerticalAlign align) { _verticalAlign = align; }
  const std::string& OverrideAnimatorController() const { return _overrideAnimatorController; }

 private:
  float _delay = 0;
  float _speed = 1;
  bool _useScale = false;
  bool _instant = false;
  MoveHorizontalAlign _horizontalAlign = MoveHorizontalAlign::Center;
  MoveVerticalAlign _verticalAlign = MoveVerticalAlign::Center;
  std::string _overrideAnimatorController;
};

}  // namespace Zolt::Core
