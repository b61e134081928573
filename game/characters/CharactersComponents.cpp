#include "game/characters/CharactersComponents.h"

// Whoever makes a component must know what it asks for.
#include "framework/services/AnalyticsService.h"
#include "framework/services/AudioService.h"
#include "game/characters/AnimalAnimationController.h"
#include "game/characters/AutoNavigationCharacterMover.h"
#include "game/characters/CarryingFrame.h"
#include "game/characters/CharacterInteractionAnimationController.h"
#include "game/characters/CharacterInteractionsAnimationSystem.h"
#include "game/characters/LegacyAnimationClipsRandomizer.h"
#include "game/characters/MoveToTargetDebugger.h"
#include "game/characters/PlayerCharacter.h"
#include "game/characters/ProductsHolderController.h"
#include "game/characters/ProductsStackWithBounce.h"
#include "game/characters/ProductsTray.h"
#include "game/characters/SimpleInputCharacterMover.h"
#include "game/characters/SimpleMovementAnimationController.h"
#include "game/characters/TurnLean.h"
#include "game/characters/VfxPlaytimeModifier.h"
#include "game/characters/VisitorCharacter.h"
#include "game/characters/VisitorStandAccessoriesController.h"
#include "game/characters/WorkerCharacter.h"
#include "game/characters/WorkerSpawnPoint.h"
#include "game/economy/IPlayerStatsInfoProvider.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/foundation/JoystickInputConfig.h"
#include "game/foundation/Navigator.h"
#include "game/foundation/VibrationBridge.h"

namespace Tidewell {

void AddCharactersComponents() {
  ComponentRegister::Add<AnimalAnimationController, AutoNavigationCharacterMover, CarryingFrame,
                         CharacterInteractionAnimationController, LegacyAnimationClipsRandomizer, MoveToTargetDebugger,
                         PlayerCharacter, ProductsHolderController, ProductsStack, ProductsStackWithBounce,
                         ProductsTray, SimpleInputCharacterMover, SimpleMovementAnimationController, TurnLean,
                         VfxPlaytimeModifier, VisitorCharacter, VisitorStandAccessoriesController,
                         VisitorStandAccessoryObject, WorkerCharacter, WorkerSpawnPoint>();
}

}  // namespace Tidewell
