#include "game/farm/gardens/FarmGardenZoneGardensUpgradeManager.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"

namespace Tidewell {

FarmGardenZoneGardensUpgradeManager::FarmGardenZoneGardensUpgradeManager(Settings settings,
                                                                         std::vector<FarmGarden*> gardens)
    : _settings(std::move(settings)), _gardens(std::move(gardens)) {
  for (FarmGarden* garden : _gardens) garden->Owner().SetActive(false);
  const Property<int>* level = _settings.UpgradesManager.TryGetRxProgressValueFor(GalleryUpgradeType::FarmGardensCount);
  if (level)
    _levelChanged = level->Subscribe([this](int now) { OnGardensLevelChanged(now); });
  else
    CoreLogger::LogError("FarmGardenZoneGardensUpgradeManager", "Cannot farm gardens upgrade progress");
}

void FarmGardenZoneGardensUpgradeManager::OnGardensLevelChanged(int level) {
  const int wanted =
      Round::Truncate(_settings.UpgradesManager.GetStatValue(GalleryUpgradeType::FarmGardensCount, level));
  const auto count = std::min(static_cast<std::size_t>(std::max(wanted, 0)), _gardens.size());
  if (wanted > static_cast<int>(_gardens.size()))
    CoreLogger::LogError("FarmGardenZoneGardensUpgradeManager",
                         Engine::Format("{0} has only {1} of {2} gardens", _settings.ZoneId, _gardens.size(), wanted));
  while (_activeGardensCount < count) {
    FarmGarden& garden = *_gardens[_activeGardensCount++];
    garden.Owner().SetActive(true);
    garden.Initialize(Engine::Format("{0}_garden_{1}", _settings.ZoneId, _activeGardensCount),
                      _settings.GardenProductId, _settings.WaterProductId, _settings.OutcomeStorage,
                      _settings.StatesData, _settings.StatesFactory, _settings.UpgradesManager, _settings.Progress,
                      _settings.LifecycleToken);
  }
}

std::vector<FarmGarden*> FarmGardenZoneGardensUpgradeManager::ActiveGardens() const {
  return {_gardens.begin(), _gardens.begin() + static_cast<std::ptrdiff_t>(_activeGardensCount)};
}

void FarmGardenZoneGardensUpgradeManager::Dispose() {
  _levelChanged.Dispose();
  for (FarmGarden* garden : ActiveGardens()) garden->Dispose();
}

}  // namespace Tidewell
