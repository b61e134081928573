#pragma once
#include "engine/motion/Easing.h"
#include "engine/ui/RectTransform.h"
#include "framework/ui/AnimationConfig.h"

namespace Zolt::Core {

// Durations and easing of panel animations. The default is data/ui/PanelMotion.json.
struct PanelMotionConfig {
  FIELDS(PanelMotionConfig) {
    CONFIG_FIELD(ShowSeconds).Range(0, 5);
    CONFIG_FIELD(HideSeconds).Range(0, 5);
    CONFIG_FIELD(ShowEase);
    CONFIG_FIELD(HideEase);
    CONFIG_FIELD(GrowsFrom).Range(0, 2).Tip("initial scale of parts that use scaling");
    CONFIG_FIELD(GrowEase);
    CONFIG_FIELD(SlideMargin).Tip("distance beyond its own size at which a sliding part starts");
  }
  float ShowSeconds = 0.28f, HideSeconds = 0.16f;
  Ease ShowEase = Ease::OutCubic, HideEase = Ease::InQuad;
  float GrowsFrom = 0.8f;
  Ease GrowEase = Ease::OutBack;
  float SlideMargin = 300;
};

// Animates one part of a panel: fade, scale, or slide from a screen edge. PanelAnimator controls it through the six
// named parameters below and polls `State()`. Uses unscaled time.
class PanelMotion : public Component {
 public:
  static constexpr std::string_view PlayHide = "play_hide", PlayShow = "play_show";  // triggers
  static constexpr std::string_view UseScale = "use_scale", UseInstance = "use_instance";
  static constexpr std::string_view VerticalAlign = "vertical_align", HorizontalAlign = "horizontal_align";
  static constexpr std::string_view ShownState = "ui_panel_anim_show", HiddenState = "ui_panel_anim_hide";

  FIELDS(PanelMotion) {
    FIELD(_show).Tip("show animation; ignored if the panel lists its own animators");
    FIELD(_hide).Tip("hide animation");
    FIELD(_config).Tip("address of a PanelMotionConfig");
  }
  const AnimationConfig& ShowConfig() const { return _show; }
  const AnimationConfig& HideConfig() const { return _hide; }

  void SetTrigger(std::string_view name) { Parameter(name) = 1; }
  void ResetTrigger(std::string_view name) { Parameter(name) = 0; }
  void SetBool(std::string_view name, bool value) { Parameter(name) = value; }
  void SetInteger(std::string_view name, int value) { Parameter(name) = value; }
  int GetInteger(std::string_view name) const;
  void SetSpeed(float speed) { _speed = speed; }
  void SetConfig(std::string address) { _config = std::move(address); }
  // Applies pending triggers and advances the animation by `seconds`.
  void Evaluate(float seconds);
  // `ShownState` or `HiddenState`; empty during a transition.
  std::string_view State() const;

  void Created() override;
  void Update();

 private:
  int& Parameter(std::string_view name);
  bool TakeTrigger(std::string_view name) { return std::exchange(Parameter(name), 0) != 0; }
  void Begin(bool isShown);
  void Pose();
  glm::vec2 SlideFrom() const;

  AnimationConfig _show, _hide;
  std::string _config = "data/ui/PanelMotion.json";
  std::map<std::string, int, std::less<>> _parameters;
  float _speed = 1;

  bool _isShown = false;
  float _time = 1;               // progress of the transition, 0 to 1
  float _start = 0, _shown = 0;  // visibility (0 to 1) at the start of the transition, and now
  bool _grows = false;
  glm::vec2 _slide{0}, _offset{0};
  RectTransform* _rect = nullptr;
};

}  // namespace Zolt::Core
