/*
 * Sets up a yard's water and food troughs with one shared capacity and keeps that capacity in step
 * with the upgrade level. The constructor initializes both troughs, then subscribes to the level.
 * Each change rereads the stat and passes it to both.
 */
#include "game/farm/animals/AnimalYardFoodContainersUpgradesManager.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/animals/FarmAnimalYardConfigData.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"

namespace Tidewell {

AnimalYardFoodContainersUpgradesManager::AnimalYardFoodContainersUpgradesManager(
    const std::string& waterProductId, const std::string& waterFilledMesh, const FarmAnimalYardConfigData& config,
    AnimalYardProductContainer& waterContainer, AnimalYardProductContainer& foodContainer,
    const GalleryUpgradesManager& upgradesManager, PlayerProgressProfile& progress,
    const ProductsConfig& productsConfig)
    : _waterContainer(waterContainer), _foodContainer(foodContainer), _upgradesManager(upgradesManager) {
  // The suffixes keep the two saved fills apart. Changing one, or the yard's id, makes that trough
  // read a different saved entry.
  _waterContainer.Initialize(config.Id + "_water_container", waterProductId, Capacity(), waterFilledMesh, progress,
                             productsConfig);
  _foodContainer.Initialize(config.Id + "_food_container", config.RequireFoodProductId, Capacity(),
                            config.FoodContainerFilledMesh, progress, productsConfig);
  const auto* level = upgradesManager.TryGetRxProgressValueFor(GalleryUpgradeType::AnimalYardFoodContainersCapacity);
  // The troughs are already initialized here, so without a level they keep their starting capacity
  // and just don't follow upgrades.
  if (!level) {
    CoreLogger::LogError("AnimalYardFoodContainersUpgradesManager", "Cannot get animal yard capacity upgrade progress");
    return;
  }
  // The level number is ignored because the capacity comes from the stat, not from the level
  // itself.
  _levelChanged = level->SubscribeToChanges([this](int) {
    _waterContainer.UpdateMaxCapacity(Capacity());
    _foodContainer.UpdateMaxCapacity(Capacity());
  });
}

int AnimalYardFoodContainersUpgradesManager::Capacity() const {
  // The fraction is dropped, so a stat of 7.9 gives room for 7 products.
  return Round::Truncate(_upgradesManager.GetStatValue(GalleryUpgradeType::AnimalYardFoodContainersCapacity));
}

void AnimalYardFoodContainersUpgradesManager::Dispose() {
  // The subscription ends first, so a level change can't reach a trough that is already disposed.
  _levelChanged.Dispose();
  _waterContainer.Dispose();
  _foodContainer.Dispose();
}

}  // namespace Tidewell
