#include "game/farm/BaseInteractObject.h"

#include "game/characters/IInteractionsAnimationController.h"
#include "game/characters/VisitorCharacter.h"

namespace Tidewell {

Task<> BaseInteractObject::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  visitor->InteractionsAnimationController().PlayFixedTimeInteraction(VisitorInteractionData(), token).Forget();
  const double end = Time::Now() + VisitorInteractionTime().TotalSeconds();
  while (Time::Now() < end && !token.IsCancelled()) co_await NextFrame();
}

}  // namespace Tidewell
