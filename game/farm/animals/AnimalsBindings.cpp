/*
 * Connects the animals feature to the game through three separate lists: scene components,
 * container bindings and config assets. A type is added to the list that matches how it is created
 * or loaded.
 */
#include "game/farm/animals/AnimalsBindings.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "game/farm/animals/AnimalAnimationController.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/animals/AnimalCountUpgradeTypeViewsConfig.h"
#include "game/farm/animals/AnimalMovementStrategies.h"
#include "game/farm/animals/AnimalStatesFactory.h"
#include "game/farm/animals/AnimalYard.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/animals/AnimalYardPurchaseArea.h"
#include "game/farm/animals/AnimalsConfig.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/foundation/config/ConfigAssets.h"

namespace Tidewell {

void AddAnimalsComponents() {
  // These types are components, so they are registered by type here and not bound in the container
  // below.
  ComponentRegister::Add<AnimalContainer, AnimalMoveableCharacter, AnimalYard, AnimalYardProductContainer,
                         AnimalYardPurchaseArea, AnimalAnimationController>();
}

// Binds the states factory, the character factory that yards use to spawn animals, and the two
// movement strategies.
void InstallAnimals(Container& container) {
  container.Bind<AnimalStatesFactory>();
  container.Bind<AnimalMoveableCharacter::Factory>();
  container.Bind<AnimalMoveStrategy>();
  container.Bind<AnimalStandAndMoveStrategy>();
}

void ListAnimalsConfigs(ConfigAssets assets) {
  assets.Add<AnimalCountUpgradeTypeViewsConfig>();
  assets.Add<AnimalsConfig>();
}

}  // namespace Tidewell
