#pragma once
#include "game/farm/states/IState.h"

namespace Tidewell {

class BaseStatesFactory;
class FarmGarden;
class GalleryUpgradesManager;
class PlayerProgressProfile;
class ProductsStorage;

// Activates and initializes a zone's gardens, in order, as FarmGardensCount rises. Disposes the active ones.
class FarmGardenZoneGardensUpgradeManager : public IDisposable {
 public:
  // Arguments for FarmGarden::Initialize.
  struct Settings {
    std::string ZoneId;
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

  std::vector<FarmGarden*> ActiveGardens() const;

 private:
  void OnGardensLevelChanged(int level);

  Settings _settings;
  std::vector<FarmGarden*> _gardens;
  std::size_t _activeGardensCount = 0;
  Subscription _levelChanged;
};

}  // namespace Tidewell
