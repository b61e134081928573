/*
 * Makes the mall's tutorial parts known to the game. One function registers the component types of
 * the steps and of the movement tooltip, and the other binds the tooltip's panel and its
 * controller in a container.
 */
#include "game/mall/tutorial/MallTutorialBindings.h"

#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/ui/PanelBindings.h"
#include "framework/ui/PanelHelper.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/MovementTooltipConfig.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/mall/tutorial/FillTruckTutorialStep.h"
#include "game/mall/tutorial/GuideToShopSaleTutorialStep.h"
#include "game/mall/tutorial/MallSteps.h"
#include "game/mall/tutorial/MovementReminderTooltipController.h"
#include "game/tutorials/screen/TutorialTargetShower.h"

namespace Tidewell {

// The list is kept by hand, so a new step type of the mall has to be added here too.
// MovementTooltip is the one entry that is not a step.
void AddMallTutorialComponents() {
  ComponentRegister::Add<
      GuideToShopSaleTutorialStep, OverrideConverterObjectProductionTime, ResetConverterObjectProductionTimeOverride,
      WaitConverterCompletelyLoadTutorialStep, WaitChangeCapacityConverterProductSource, FillTruckTutorialStep,
      WaitCashBoxInteractedWithVisitor, WaitChangedDirtableObject, WaitOpenedStaffPanel, WaitClosedStaffPanel,
      WaitPurchaseStockElement, OldWaitPurchasedPurchaseAreaTutorialStep, WaitPurchasedPurchaseStockTutorialStep,
      WaitPurchasedPurchaseShopTutorialStep, WaitBuiltShopTutorialStep, MovementTooltip>();
}

// Binds the panel that MovementReminderTooltipController takes a loader for. The controller's
// other needs, such as the player provider and the conditions controller, must come from the
// container as well.
void InstallMallGuidance(Container& container) {
  BindPanel(container, TemplateRef<MovementTooltip>("templates/mall/ui/MovementTooltip"));
  container.Bind<MovementReminderTooltipController>();
}

}  // namespace Tidewell
