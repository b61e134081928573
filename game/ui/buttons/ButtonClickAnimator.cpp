/*
 * Fills in the button and its own object before the base class starts, so that the base finds
 * both.
 */
#include "game/ui/buttons/ButtonClickAnimator.h"

#include "engine/ui/widgets/Button.h"

namespace Tidewell {

void ButtonClickAnimator::Started() {
  if (!_interactableTarget) _interactableTarget.Connect(Owner().Get<Button>());
  _transformsToScale.emplace_back().Connect(&Owner());
  ButtonClickScale::Started();
}

}  // namespace Tidewell
