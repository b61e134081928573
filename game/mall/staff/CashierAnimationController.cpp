/*
 * Translates a cashier's interactions into Animator parameters: a speed and a trigger when the
 * length is known, a bool when it is not.
 */
#include "game/mall/staff/CashierAnimationController.h"

#include "engine/motion/Animator.h"

namespace Tidewell {

void CashierAnimationController::DescribeFields(FieldList<CashierAnimationController>& f) {
  FIELD(_animator).Required();
  FIELD(_interactionClipSpeedModifierAnimParam);
  FIELD(_interactionTriggerAnimParam);
  FIELD(_nonFixedTimeInteractionBoolAnimParam);
  FIELD(_interactionClipReferenceTimeSeconds).Range(0.01, 60).Tip("length of the interaction clip at speed 1");
}

void CashierAnimationController::PlayFixedTimeInteraction(float interactionTimeSeconds) {
  if (interactionTimeSeconds <= 0) return;
  // With a reference time of 1 second, an interaction of 4 seconds gives 0.25, a quarter of normal
  // speed. It is set before the trigger so that the clip starts with it.
  _animator->SetFloat(_interactionClipSpeedModifierAnimParam,
                      _interactionClipReferenceTimeSeconds / interactionTimeSeconds);
  _animator->SetTrigger(_interactionTriggerAnimParam);
}

void CashierAnimationController::PlayNonFixedTimeInteraction() {
  _animator->SetBool(_nonFixedTimeInteractionBoolAnimParam, true);
}

void CashierAnimationController::StopNonFixedTimeInteraction() {
  _animator->SetBool(_nonFixedTimeInteractionBoolAnimParam, false);
}

}  // namespace Tidewell
