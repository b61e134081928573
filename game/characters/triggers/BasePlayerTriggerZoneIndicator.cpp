/*
 * Scales the marker between its size at creation and a multiple of that size, as derived classes
 * report the start and end of the player's visits.
 */
#include "game/characters/triggers/BasePlayerTriggerZoneIndicator.h"

namespace Tidewell {

// Not in Started: a marker that grows in has the scale 0 by then.
void BasePlayerTriggerZoneIndicator::Created() { _originScale = Root().LocalScale().x; }

void BasePlayerTriggerZoneIndicator::Enabled() { SubscribeToTrigger(); }

void BasePlayerTriggerZoneIndicator::Disabled() {
  UnSubscribeFromTrigger();
  _indicatorTween.Kill();
}

void BasePlayerTriggerZoneIndicator::OnPlayerEnteredZone() {
  PlayTween(_originScale * _animationConfig->ScaleMultiplier);
}
void BasePlayerTriggerZoneIndicator::OnPlayerExitedZone() { PlayTween(_originScale); }

void BasePlayerTriggerZoneIndicator::PlayTween(float endScale) {
  // If he leaves while the marker still grows, two tweens would otherwise write its scale at once.
  _indicatorTween.Kill();
  _indicatorTween = Tween::Scale(Root(), endScale, _animationConfig->Duration).SetEase(_animationConfig->Ease);
}

}  // namespace Tidewell
