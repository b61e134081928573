/*
 * Fills the table from condition data types to strategies, first with the shared buff strategy,
 * then with those of each bound mode.
 */
#include "game/goals/showme/GoalsShowMeFactory.h"

#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/goals/showme/CollectBuffsShowMeStrategy.h"
#include "game/goals/showme/GoalsShowMeConfig.h"
#include "game/goals/showme/HighlightObjectShowMeFacade.h"

namespace Tidewell {

void GoalsShowMeFactory::Construct(Container& container, All<IGoalShowMeKinds> kinds) {
  // Must come first: Map dereferences this optional, also when called from AddTo.
  _strategies.emplace(container);
  Map<CollectBuffsConditionData, CollectBuffsShowMeStrategy>();
  for (const IGoalShowMeKinds* ofMode : kinds) ofMode->AddTo(*this);
}

}  // namespace Tidewell
