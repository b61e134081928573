/*
 * Serves a visitor by starting the animation without awaiting it and then waiting out the
 * interaction time, both under the same token.
 */
#include "game/farm/BaseInteractObject.h"

#include "game/characters/IInteractionsAnimationController.h"
#include "game/characters/VisitorCharacter.h"

namespace Tidewell {

Task<> BaseInteractObject::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  visitor->InteractionsAnimationController().PlayFixedTimeInteraction(VisitorInteractionData(), token).Forget();
  try {
    co_await Seconds(VisitorInteractionTime().TotalSeconds(), token);
  } catch (const Cancelled&) {
    // A cancellation that did not come from this token is passed on.
    if (!token.IsCancelled()) throw;
  }
}

}  // namespace Tidewell
