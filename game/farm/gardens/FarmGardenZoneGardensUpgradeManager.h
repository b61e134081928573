#pragma once
#include "game/farm/states/IState.h"
#include "game/farm/upgrades/UpgradedPlaces.h"

namespace Tidewell {

class BaseStatesFactory;
class FarmGarden;
class PlayerProgressProfile;
class ProductsStorage;

// Activates and initializes a zone's gardens, in order, as FarmGardensCount rises. Disposes the active ones.
class FarmGardenZoneGardensUpgradeManager : public IDisposable {
 public:
  // Arguments for FarmGarden::Initialize.
  struct Settings {
    std::string GardenProductId;
    std::string WaterProductId;
    ProductsStorage& OutcomeStorage;
    std::vector<const IStateData*> StatesData;
    const BaseStatesFactory& StatesFactory;
    GalleryUpgradesManager& UpgradesManager;
    PlayerProgressProfile& Progress;
    CancellationToken LifecycleToken;
  };
  FarmGardenZoneGardensUpgradeManager(Settings settings, std::vector<FarmGarden*> gardens);
  void Dispose() override;

  std::span<FarmGarden* const> ActiveGardens() const { return _gardens.Active(); }

 private:
  bool StartGarden(FarmGarden& garden, std::size_t number);

  Settings _settings;
  UpgradedPlaces<FarmGarden> _gardens;
};

}  // namespace Tidewell
