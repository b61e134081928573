/*
 * Connects the tutorials to the rest of the program through three functions. The first registers
 * component classes so that scenes and templates can name them, the second binds the shared play
 * state, and the third lists the tutorial settings. A new step or screen component that templates
 * should name needs its place in a list here.
 */
#include "game/tutorials/TutorialsBindings.h"

#include "engine/ui/widgets/Joystick.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/tutorials/LinearTutorial.h"
#include "game/tutorials/PrepareLinearTutorial.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "game/tutorials/TutorialConfig.h"
#include "game/tutorials/TutorialIdCheckers.h"
#include "game/tutorials/TutorialInstaller.h"
#include "game/tutorials/TutorialProfileInstaller.h"
#include "game/tutorials/TutorialTask.h"
#include "game/tutorials/screen/JoystickHintAnimation.h"
#include "game/tutorials/screen/RaycastFilter.h"
#include "game/tutorials/screen/TutorialTargetShower.h"
#include "game/tutorials/screen/TutorialUiObject.h"
#include "game/tutorials/steps/ObjectSteps.h"
#include "game/tutorials/steps/PlayerSteps.h"
#include "game/tutorials/steps/PointingSteps.h"
#include "game/tutorials/steps/ScreenSteps.h"
#include "game/ui/popups/PlayerCharacterPopup.h"

namespace Tidewell {

void AddTutorialsComponents() {
  // These installers do their binding only where a scene or template holds them. Registering them
  // binds nothing yet.
  ComponentRegister::Add<TutorialInstaller, MetaMapTutorialInstaller, TutorialProfileInstaller, UiTutorialInstaller>();
  // TutorialTask.h only forward-declares GameConditionsController and CurrencyStorage, the
  // parameter types of its Construct. Their full headers are included above.
  ComponentRegister::Add<LinearTutorial, PrepareLinearTutorial, TutorialTask>();
  // RaycastFilter derives from EmptyClickCatcher, yet both are listed, since each can be used by
  // itself: one takes every touch on its rectangle, the other only those on one side of its mask.
  ComponentRegister::Add<TutorialScreen, ArrowPointingScreen, EmptyClickCatcher, RaycastFilter, JoystickHintAnimation,
                         TutorialUiObject>();
  ComponentRegister::Add<MapPrepareTutorialStepsTutorialStep, ShowTutorialMessageTutorialStep,
                         HideTutorialMessageTutorialStep, ShowTutorialJoystickTutorialStep,
                         HideTutorialJoystickTutorialStep, WaitClickByUiObject, WaitPutBackTutorialStep>();
  ComponentRegister::Add<ShopPrepareTutorialStepsTutorialStep, PrepareTutorialStepsTutorialStep,
                         ShowTargetArrowTutorialStep, HideTargetArrowTutorialStep, OldShowTargetArrowTutorialStep,
                         MoveCameraToObjectTutorialStep>();
  ComponentRegister::Add<DisableReturningObjectByPlayerCharacterTutorialStep,
                         EnableReturningObjectByPlayerCharacterTutorialStep, WaitMoveJoystick,
                         WaitPlayerCharacterHasObjectInHand>();
  ComponentRegister::Add<PutCurrencyIncomeTutorialStep, WaitCurrencyStackChangeStateTutorialStep,
                         ChangeEnablingVisitorSpawnerTutorialStep, WaitChangeCapacityProductsHolder,
                         WaitTriggerTransmitterDetectedTutorialStep, WaitEnterCancellablePlayerTriggerTutorialStep,
                         WaitOpenedPlayerCharacterUpgradePanel>();
}

// Bound apart from the tutorial engine, so code that only asks whether a tutorial is playing needs
// none of the installers. TutorialsIterator gets it in Construct and writes to it.
void InstallTutorials(Container& container) { container.Bind<TutorialPlayStateProxy>(); }

void ListTutorialsConfigs(ConfigAssets assets) { assets.Add<TutorialConfig>(); }

}  // namespace Tidewell
