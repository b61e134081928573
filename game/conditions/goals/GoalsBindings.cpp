/*
 * Sets up the goals feature in two separate steps. AddGoalsComponents registers the view types
 * globally and needs no container, while InstallGoals binds the controller and the factory for
 * completed-goal views in the container it is given. The condition controller and the goals
 * profile are not bound here.
 */
#include "game/conditions/goals/GoalsBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/conditions/goals/ActiveGoalItemView.h"
#include "game/conditions/goals/GameGoalsController.h"
#include "game/conditions/goals/GoalsHudButtonController.h"
#include "game/conditions/goals/GoalsPopup.h"
#include "game/conditions/goals/GoalsPopupEffects.h"
#include "game/conditions/goals/GoalsProfile.h"
#include "game/conditions/goals/ReadyRewardGoalItemView.h"
#include "game/conditions/showme/GoalsShowMeFactory.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/stats/IPlayerStatsSource.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/session/FarmFinisher.h"

namespace Tidewell {

void AddGoalsComponents() {
  // A new view class of this feature has to be added to this list to be registered with the
  // others.
  ComponentRegister::Add<GoalsPopupEffects, ActiveGoalItemView, ReadyRewardGoalItemView, GoalsPopup,
                         GoalsHudButtonController>();
}

void InstallGoals(Container& container) {
  container.Bind<GameGoalsController>();
  // The factory is a nested type of GoalsPopup and needs a binding of its own; registering the
  // popup as a component doesn't provide it.
  container.Bind<GoalsPopup::CompletedGoalViewFactory>();
}

}  // namespace Tidewell
