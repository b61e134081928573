/*
 * Hands one configuration to a PanelMotion and fires the show or hide trigger.
 */
#include "framework/ui/PanelAnimator.h"

namespace Zolt::Core {

void PanelAnimator::Play(const AnimationConfig& config, bool instant, std::string_view trigger,
                         std::string_view opposite) {
  PanelMotion* animator = _animator.Get();
  if (!animator) return;
  // Without an override, the PanelMotion keeps the config it has.
  if (!config.OverrideAnimatorController.empty()) animator->SetConfig(config.OverrideAnimatorController);
  animator->SetSpeed(config.Speed);
  animator->SetBool(PanelMotion::UseInstance, instant || config.UseInstance);
  animator->SetInteger(PanelMotion::HorizontalAlign, static_cast<int>(config.HorizontalAlign));
  animator->SetInteger(PanelMotion::VerticalAlign, static_cast<int>(config.VerticalAlign));
  animator->SetBool(PanelMotion::UseScale, config.UseScale);
  // A trigger left over from the opposite direction must not compete with the new one when a
  // transition is interrupted.
  animator->ResetTrigger(opposite);
  animator->SetTrigger(trigger);
  // Evaluates without advancing time, after all parameters are in place.
  animator->Evaluate(0);
}

}  // namespace Zolt::Core
