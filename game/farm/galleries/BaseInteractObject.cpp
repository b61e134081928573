/*
 * Serves a visitor by starting the animation without awaiting it and letting a timed wait decide
 * when the visit ends.
 */
#include "game/farm/galleries/BaseInteractObject.h"

#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/npc/VisitorCharacter.h"

namespace Tidewell {

Task<> BaseInteractObject::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  visitor->InteractionsAnimationController().PlayFixedTimeInteraction(VisitorInteractionData(), token).Forget();
  try {
    co_await Seconds(VisitorInteractionTime().TotalSeconds(), token);
  } catch (const Cancelled&) {
    // A Cancelled raised while `token` is still live did not come from this caller's token, so it
    // is passed on.
    if (!token.IsCancelled()) throw;
  }
}

}  // namespace Tidewell
