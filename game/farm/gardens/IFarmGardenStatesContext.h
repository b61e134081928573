#pragma once
#include "game/farm/states/IState.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Engine {
class ModelView;
}

namespace Tidewell {

class BaseBubbleView;
class ProductsStorage;
class StateMachine;

// The part of FarmGarden that its states use.
struct IFarmGardenStatesContext : IStatesContext {
  virtual ModelView& MeshFilter() const = 0;
  virtual BaseBubbleView& BubbleView() const = 0;
  virtual ProductsStorage& OutcomeStorage() const = 0;
  // World position to which the water product flies.
  virtual glm::vec3 GardenWaterPoint() const = 0;
  virtual const std::string& WaterProductId() const = 0;
  virtual const std::string& GardenProductId() const = 0;
  virtual std::optional<DateTime> LastStateChangeDate() const = 0;
  virtual CancellationToken LifecycleToken() const = 0;
  virtual float GetStatValue(GalleryUpgradeType type) const = 0;
};

struct ITutorialFarmGarden {
  virtual ~ITutorialFarmGarden() = default;
  virtual bool IsInitialized() const = 0;
  // Requires IsInitialized().
  virtual const Tidewell::StateMachine& StateMachine() const = 0;
};

}  // namespace Tidewell
