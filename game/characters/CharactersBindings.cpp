/*
 * Connects the character code to the rest of the program through three entry points: one registers
 * component types, one binds plain objects and factories into a container, and one lists the
 * config that the animation code reads. The three depend on each other.
 * CharacterInteractionAnimationController is registered as a component, its Construct takes the
 * CharacterInteractionsAnimationSystem bound here, and that system's Construct takes the
 * CharacterInteractionAnimationsConfig listed here. A new character type belongs in the function
 * that matches its kind.
 */
#include "game/characters/CharactersBindings.h"

#include "framework/core/saves/ProfileSaverService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelHelper.h"
#include "game/characters/animation/CharacterInteractionAnimationController.h"
#include "game/characters/animation/CharacterInteractionAnimationsConfig.h"
#include "game/characters/animation/CharacterInteractionsAnimationSystem.h"
#include "game/characters/animation/LegacyAnimationClipsRandomizer.h"
#include "game/characters/animation/SimpleMovementAnimationController.h"
#include "game/characters/animation/VfxPlaytimeModifier.h"
#include "game/characters/carrying/CarriedProductsReturner.h"
#include "game/characters/carrying/CarryingFrame.h"
#include "game/characters/carrying/ProductsHolderController.h"
#include "game/characters/carrying/ProductsStack.h"
#include "game/characters/carrying/ProductsStackWithBounce.h"
#include "game/characters/carrying/ProductsTray.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/characters/movement/MoveToTargetDebugger.h"
#include "game/characters/movement/SimpleInputCharacterMover.h"
#include "game/characters/movement/TurnLean.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "game/characters/npc/VisitorNeedsIndicatorController.h"
#include "game/characters/npc/VisitorStandAccessoriesController.h"
#include "game/characters/npc/VisitorStandAccessoryObject.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/player/CollectedCurrencyShow.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/player/PlayerSpawner.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/CancellablePlayerTriggerZoneIndicator.h"
#include "game/characters/triggers/TriggerTransmitter.h"
#include "game/characters/triggers/TriggerTransmitterZoneIndicator.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/JoystickInputConfig.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/session/Navigator.h"

namespace Tidewell {

// The calls are grouped by the folder a type comes from: animation, carrying, movement, npc,
// player and triggers. A type is passed as a template argument, so its header has to be included
// above, and a type left out of the groups is not registered by this function.
void AddCharactersComponents() {
  ComponentRegister::Add<CharacterInteractionAnimationController, LegacyAnimationClipsRandomizer,
                         SimpleMovementAnimationController, VfxPlaytimeModifier>();
  ComponentRegister::Add<CarryingFrame, ProductsHolderController, ProductsStack, ProductsStackWithBounce,
                         ProductsTray>();
  ComponentRegister::Add<AutoNavigationCharacterMover, MoveToTargetDebugger, SimpleInputCharacterMover, TurnLean>();
  ComponentRegister::Add<VisitorCharacter, VisitorNeedsIndicatorController, VisitorStandAccessoriesController,
                         VisitorStandAccessoryObject, WorkerCharacter, VisitorsSpawner>();
  ComponentRegister::Add<CollectedCurrencyShow, PlayerCharacter>();
  ComponentRegister::Add<CancellablePlayerTrigger, TriggerTransmitter, CancellablePlayerTriggerZoneIndicator,
                         TriggerTransmitterZoneIndicator>();
}

// None of the types bound here is in the component lists above. VisitorCharacter and
// WorkerCharacter appear through their nested factories, while the characters themselves are
// registered as components.
void InstallCharacters(Container& container) {
  container.Bind<VisitorCharacter::Factory>();
  container.Bind<VisitorCharacterPositionManager>();
  container.Bind<WorkerCharacter::Factory>();
  // CharacterInteractionAnimationController::Construct takes this system by reference. The system
  // tracks running interactions by animator, so one instance can serve many characters at once.
  container.Bind<CharacterInteractionsAnimationSystem>();
  container.Bind<PlayerSpawner>();
  container.Bind<CarriedProductsReturner>();
}

// CharacterInteractionsAnimationSystem keeps the address of this config from Construct onwards, so
// the config must outlive the system.
void ListCharactersConfigs(ConfigAssets assets) { assets.Add<CharacterInteractionAnimationsConfig>(); }

}  // namespace Tidewell
