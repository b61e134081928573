/*
 * Registers the farm's tutorial steps as components, grouped by garden, hotel and trade. The steps
 * are independent of each other here, so the order of the calls carries no meaning.
 */
#include "game/farm/tutorial/FarmTutorialBindings.h"

#include "framework/core/saves/PlayedTimeProvider.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/tutorial/GardenSteps.h"
#include "game/farm/tutorial/GuideToSaleTutorialStep.h"
#include "game/farm/tutorial/HotelSteps.h"
#include "game/farm/tutorial/TradeSteps.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/tutorials/screen/TutorialTargetShower.h"
#include "game/tutorials/screen/TutorialUIObjectsRegister.h"

namespace Tidewell {

void AddFarmTutorialComponents() {
  ComponentRegister::Add<OverrideFarmGardenStatsTutorialStep, ClearOverrideFarmGardenStatsTutorialStep,
                         WaitFarmGardenStateTutorialStep, ShowWaterBubbleAdBalloonTutorialStep,
                         HideWaterBubbleAdBalloonTutorialStep>();
  // Their common base, BaseHotelRoomsTutorialStep, is left out because it is abstract: WatchRoom
  // is pure virtual, so no object of it can be created. A new room step needs its own entry here.
  ComponentRegister::Add<WaitAnyDirtyRoomInHotelHomeTutorialStep, WaitAnyCleanedRoomInHotelHomeTutorialStep>();
  ComponentRegister::Add<WaitFillMarketStorageTutorialStep, WaitFillProductsStorageTutorialStep,
                         WaitPurchasedPurchaseAreaTutorialStep, GuideToSaleTutorialStep>();
}

}  // namespace Tidewell
