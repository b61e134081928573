#pragma once
#include "engine/core/EnumNames.h"

namespace Tidewell {

// Upgradable stats of galleries and zones. Serialized by name. Each farm sets their values for each of its buildings,
// in the `_upgradesConfigData` of data/farms/farmN/: `_startValue` before the first upgrade, then `_upgradeValue`.
enum class GalleryUpgradeType {
  WorkersSpeed = 0,     // units of length per second
  WorkersCapacity = 1,  // products that a worker carries
  WorkersCount = 2,
  ManufactureConvertersCount = 3,
  FarmGardensCount = 4,
  FarmGardenGrowthTime = 5,              // seconds from watering to harvest
  FarmGardenInteractionTime = 6,         // seconds that a worker needs to sow, to water or to harvest a plot
  HotelHomesWorkerDurationCleaning = 7,  // seconds that a worker needs for a room
  HotelHomeLevelIndex = 8,               // index in the home's list of levels
  AnimalYardAnimalsCount = 9,
  AnimalYardFoodContainersCapacity = 10,  // products in each trough
  AnimalYardAnimalsWalkTime = 11,         // seconds that an animal walks before it is hungry
};
ENUM_NAMES(GalleryUpgradeType, WorkersSpeed, WorkersCapacity, WorkersCount, ManufactureConvertersCount,
           FarmGardensCount, FarmGardenGrowthTime, FarmGardenInteractionTime, HotelHomesWorkerDurationCleaning,
           HotelHomeLevelIndex, AnimalYardAnimalsCount, AnimalYardFoodContainersCapacity, AnimalYardAnimalsWalkTime)

}  // namespace Tidewell
