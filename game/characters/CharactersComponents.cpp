/*
 * Registers the character components with ComponentRegister in a single call that takes the types
 * as template arguments. The types span animation, carrying, movement, visitors, workers and the
 * player. Objects that these components ask for when they are constructed are included here but
 * not registered.
 */
#include "game/characters/CharactersComponents.h"

// Whoever makes a component must know what it asks for.
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/AnimalAnimationController.h"
#include "game/characters/animation/CharacterInteractionAnimationController.h"
#include "game/characters/animation/CharacterInteractionsAnimationSystem.h"
#include "game/characters/animation/LegacyAnimationClipsRandomizer.h"
#include "game/characters/animation/SimpleMovementAnimationController.h"
#include "game/characters/animation/VfxPlaytimeModifier.h"
#include "game/characters/carrying/CarryingFrame.h"
#include "game/characters/carrying/ProductsHolderController.h"
#include "game/characters/carrying/ProductsStackWithBounce.h"
#include "game/characters/carrying/ProductsTray.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/characters/movement/MoveToTargetDebugger.h"
#include "game/characters/movement/SimpleInputCharacterMover.h"
#include "game/characters/movement/TurnLean.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/VisitorStandAccessoriesController.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/npc/WorkerSpawnPoint.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/stats/IPlayerStatsInfoProvider.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/JoystickInputConfig.h"
#include "game/foundation/session/Navigator.h"

namespace Tidewell {

// The list is in alphabetical order, which makes a missing or doubled entry easy to spot.
// ProductsStack and VisitorStandAccessoryObject have no include line of their own, so their
// definitions arrive through other headers, and removing an include that seems unrelated can break
// this list. CharacterInteractionsAnimationSystem is included but not listed, because it is an
// Object and not a Component.
void AddCharactersComponents() {
  ComponentRegister::Add<AnimalAnimationController, AutoNavigationCharacterMover, CarryingFrame,
                         CharacterInteractionAnimationController, LegacyAnimationClipsRandomizer, MoveToTargetDebugger,
                         PlayerCharacter, ProductsHolderController, ProductsStack, ProductsStackWithBounce,
                         ProductsTray, SimpleInputCharacterMover, SimpleMovementAnimationController, TurnLean,
                         VfxPlaytimeModifier, VisitorCharacter, VisitorStandAccessoriesController,
                         VisitorStandAccessoryObject, WorkerCharacter, WorkerSpawnPoint>();
}

}  // namespace Tidewell
