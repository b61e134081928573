/*
 * Pairs a PanelMotion with its show and hide settings and reports when either animation has
 * finished. PlayShow and PlayHide only start the motion; PanelAnimationController then polls
 * IsShowed or IsHidden each frame. The delay isn't applied here either: the controller waits for
 * it before calling.
 */
#pragma once
#include "framework/ui/PanelMotion.h"

namespace Zolt::Core {

// Drives one PanelMotion with a show and a hide configuration. A missing PanelMotion counts as finished.
class PanelAnimator {
 public:
  FIELDS(PanelAnimator) {
    FIELD(_animator);
    FIELD(_showConfig);
    FIELD(_hideConfig);
  }

  PanelAnimator() = default;
  explicit PanelAnimator(PanelMotion* animator, AnimationConfig showConfig = {}, AnimationConfig hideConfig = {})
      : _showConfig(std::move(showConfig)), _hideConfig(std::move(hideConfig)) {
    _animator.Connect(animator);
  }

  // Both directions share Play and differ in the configuration and in which trigger is set and
  // which is reset.
  void PlayShow(bool instant) { Play(_showConfig, instant, PanelMotion::PlayShow, PanelMotion::PlayHide); }
  void PlayHide(bool instant) { Play(_hideConfig, instant, PanelMotion::PlayHide, PanelMotion::PlayShow); }
  bool IsShowed() const { return !_animator || _animator->State() == PanelMotion::ShownState; }
  bool IsHidden() const { return !_animator || _animator->State() == PanelMotion::HiddenState; }

  AnimationConfig& ShowConfig() { return _showConfig; }
  AnimationConfig& HideConfig() { return _hideConfig; }

 private:
  void Play(const AnimationConfig& config, bool instant, std::string_view trigger, std::string_view opposite);

  // May be empty or lose its target, so it is checked at each use.
  Link<PanelMotion> _animator;
  AnimationConfig _showConfig, _hideConfig;
};

}  // namespace Zolt::Core
