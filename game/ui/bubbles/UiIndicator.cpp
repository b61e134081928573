/*
 * Activates its object from the animation's start callback. Disabling completes the animation, so
 * an indicator hidden early still gets its onComplete.
 */
#include "game/ui/bubbles/UiIndicator.h"

namespace Tidewell {

void UiIndicator::Created() {
  if (!tweenAnimation) tweenAnimation.Connect(Owner().Get<BaseTweenAnimationMono>());
}

void UiIndicator::Show(std::function<void()> onComplete) {
  tweenAnimation->Play(Owner(), [this] { Owner().SetActive(true); }, std::move(onComplete));
}

void UiIndicator::Disabled() {
  if (tweenAnimation) tweenAnimation->ForceComplete(false);
}

}  // namespace Tidewell
