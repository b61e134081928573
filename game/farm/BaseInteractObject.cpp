#include "game/farm/BaseInteractObject.h"

#include "game/characters/IInteractionsAnimationController.h"
#include "game/characters/VisitorCharacter.h"

namespace Tidewell {

Task<> BaseInteractObject::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  visitor->InteractionsAnimationController().PlayFixedTimeInteraction(VisitorInteractionData(), token).Forget();
<<<<<<< HEAD
  const double end = Time::Now() + VisitorInteractionTime().TotalSeconds();
  while (Time::Now() < end && !token.IsCancelled()) co_await NextFrame();
=======
  try {
    co_await Seconds(VisitorInteractionTime().TotalSeconds(), token);
  } catch (const Cancelled&) {
    if (!token.IsCancelled()) throw;
  }
>>>>>>> characters
}

}  // namespace Tidewell
