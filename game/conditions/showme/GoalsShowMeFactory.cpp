/*
 * Fills the table that pairs condition data types with the strategies that handle them: one
 * pairing is made here, the others are added by the injected contributors.
 */
#include "game/conditions/showme/GoalsShowMeFactory.h"

#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/conditions/showme/CollectBuffsShowMeStrategy.h"
#include "game/conditions/showme/GoalsShowMeConfig.h"
#include "game/conditions/showme/HighlightObjectShowMeFacade.h"
#include "game/economy/boosts/BuffsManager.h"

namespace Tidewell {

void GoalsShowMeFactory::Construct(Container& container, All<IGoalShowMeKinds> kinds) {
  _strategies.emplace(container);
  Map<CollectBuffsConditionData, CollectBuffsShowMeStrategy>();
  // Each contributor gets the factory itself and adds its own pairings.
  for (const IGoalShowMeKinds* ofMode : kinds) ofMode->AddTo(*this);
}

}  // namespace Tidewell
