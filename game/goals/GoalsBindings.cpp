/*
 * Makes the goals feature available in two separate steps. AddGoalsComponents registers the
 * component types, while the install functions bind the services and the row factory in a
 * container.
 */
#include "game/goals/GoalsBindings.h"

#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/goals/ActiveGoalItemView.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/GoalListenerChangeCurrency.h"
#include "game/goals/GoalsHudButtonController.h"
#include "game/goals/GoalsPopup.h"
#include "game/goals/GoalsPopupEffects.h"
#include "game/goals/ReadyRewardGoalItemView.h"
#include "game/goals/showme/GoalsShowMeFactory.h"

namespace Tidewell {

void AddGoalsComponents() {
  ComponentRegister::Add<GoalsPopupEffects, ActiveGoalItemView, ReadyRewardGoalItemView, GoalsPopup,
                         GoalsHudButtonController>();
}

void InstallGoalCounters(Container& container) { container.Bind<GoalListenerChangeCurrency>(); }

void InstallGoals(Container& container) {
  // Brings the currency counter along, so a module calls either this or InstallGoalCounters;
  // calling both would bind the listener twice.
  InstallGoalCounters(container);
  container.Bind<GameGoalsController>();
  // GoalsPopup takes this factory in its Construct to create the rows for completed goals.
  container.Bind<GoalsPopup::CompletedGoalViewFactory>();
}

}  // namespace Tidewell
