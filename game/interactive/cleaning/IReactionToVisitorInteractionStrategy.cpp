/*
 * Lists the concrete reactions that authored data can choose from. A new strategy has to be added
 * to this list as well.
 */
#include "game/interactive/cleaning/IReactionToVisitorInteractionStrategy.h"

#include "game/interactive/cleaning/PlayAnimationReactionToVisitorInteraction.h"
#include "game/interactive/cleaning/SwitchSingleObjectReactionToVisitorInteraction.h"

namespace Tidewell {

const KindList<IReactionToVisitorInteractionStrategy>& IReactionToVisitorInteractionStrategy::Kinds() {
  // Built on the first call and kept for the whole run, so the returned reference stays valid.
  static const auto kinds =
      KindList<IReactionToVisitorInteractionStrategy>::Of<PlayAnimationReactionToVisitorInteraction,
                                                          SwitchSingleObjectReactionToVisitorInteraction>();
  return kinds;
}

}  // namespace Tidewell
