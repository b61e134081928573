#include "game/farm/galleries/BaseInteractObject.h"

#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/npc/VisitorCharacter.h"

namespace Tidewell {

void BaseInteractObject::DescribeFields(FieldList<BaseInteractObject>& f) {
  FIELD(_visitorInteractionPoint).Required().Tip("where a visitor stands while being served");
}

Task<> BaseInteractObject::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  visitor->InteractionsAnimationController().PlayFixedTimeInteraction(VisitorInteractionData(), token).Forget();
  try {
    co_await Seconds(VisitorInteractionTime().TotalSeconds(), token);
  } catch (const Cancelled&) {
    if (!token.IsCancelled()) throw;
  }
}

}  // namespace Tidewell
