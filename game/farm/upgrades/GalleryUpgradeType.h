#pragma once
#include "engine/core/EnumNames.h"

namespace Tidewell {

// Upgradable stats of galleries and zones. Serialized by name.
enum class GalleryUpgradeType {
  WorkersSpeed = 0,
  WorkersCapacity = 1,
  WorkersCount = 2,
  ManufactureConvertersCount = 3,
  FarmGardensCount = 4,
  FarmGardenGrowthTime = 5,
  FarmGardenInteractionTime = 6,
  HotelHomesWorkerDurationCleaning = 7,
  HotelHomeLevelIndex = 8,
  AnimalYardAnimalsCount = 9,
  AnimalYardFoodContainersCapacity = 10,
  AnimalYardAnimalsWalkTime = 11,
};
ENUM_NAMES(GalleryUpgradeType, WorkersSpeed, WorkersCapacity, WorkersCount, ManufactureConvertersCount,
           FarmGardensCount, FarmGardenGrowthTime, FarmGardenInteractionTime, HotelHomesWorkerDurationCleaning,
           HotelHomeLevelIndex, AnimalYardAnimalsCount, AnimalYardFoodContainersCapacity, AnimalYardAnimalsWalkTime)

}  // namespace Tidewell
