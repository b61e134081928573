#include "game/farm/gardens/FarmGardenZoneGardensUpgradeManager.h"

#include "game/farm/gardens/FarmGarden.h"

namespace Tidewell {

FarmGardenZoneGardensUpgradeManager::FarmGardenZoneGardensUpgradeManager(Settings settings,
                                                                         std::vector<FarmGarden*> gardens)
    : _settings(std::move(settings)),
      _gardens({.CountType = GalleryUpgradeType::FarmGardensCount,
                .LogTag = "FarmGardenZoneGardensUpgradeManager",
                .NoLevelError = "Cannot farm gardens upgrade progress",
                .TooFewError = "{0} has only {1} of {2} gardens"},
               _settings.UpgradesManager, std::move(gardens),
               [this](FarmGarden& garden, std::size_t number) { return StartGarden(garden, number); }) {}

bool FarmGardenZoneGardensUpgradeManager::StartGarden(FarmGarden& garden, std::size_t number) {
  garden.Owner().SetActive(true);
  garden.Initialize(Engine::Format("{0}_garden_{1}", _settings.UpgradesManager.GalleryId(), number),
                    _settings.GardenProductId, _settings.WaterProductId, _settings.OutcomeStorage, _settings.StatesData,
                    _settings.StatesFactory, _settings.UpgradesManager, _settings.Progress, _settings.LifecycleToken);
  return true;
}

void FarmGardenZoneGardensUpgradeManager::Dispose() { _gardens.Dispose(); }

}  // namespace Tidewell
