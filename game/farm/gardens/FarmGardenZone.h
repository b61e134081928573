#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/farm/states/IState.h"

namespace Tidewell {

class BaseStatesFactory;
class BuffSpawnPoint;
class CurrencyStorage;
class FarmGarden;
struct FarmGardenZoneConfigData;
class FarmGardenZoneGardensUpgradeManager;
class GalleryUpgradesIndicatorView;
class GalleryUpgradesManager;
class GalleryUpgradesParticlesView;
class GalleryUpgradesPopup;
class GameConditionsController;
struct IGalleryUpgradeElementViewProvider;
class OpenPopupZone;
class PlayerProgressProfile;
class ProductsConfig;
class ProductsStorage;
class StorageProviderHelper;

// A group of FarmGardens that share one plant, one outcome storage and one set of upgrades.
class FarmGardenZone : public Component, public IDisposable {
 public:
  // Dependencies passed in by FarmGallery. They must outlive the zone.
  struct Services {
    const BaseStatesFactory& StatesFactory;
    StorageProviderHelper& StorageProvider;
    PanelLoader<GalleryUpgradesPopup>& UpgradesPopup;
    CurrencyStorage& Currencies;
    GameConditionsController& Conditions;
    PlayerProgressProfile& Progress;
    const ProductsConfig& ProductsConfig;
  };

  DECLARE_FIELDS(FarmGardenZone);
  FarmGardenZone();
  ~FarmGardenZone() override;
  void Construct(IGalleryUpgradeElementViewProvider& elementViewProvider) {
    _elementViewProvider = &elementViewProvider;
  }
  // Called once, when the zone is bought or loaded as bought.
  void Initialize(const std::string& waterProductId, const FarmGardenZoneConfigData& zoneConfig,
                  const std::vector<const IStateData*>& statesData, const Services& services,
                  CancellationToken lifecycleToken);
  void Dispose() override;

  // The gardens unlocked by the current FarmGardensCount level.
  std::vector<FarmGarden*> ActiveGardens() const;
  std::vector<BuffSpawnPoint*> BuffSpawnPoints() const;

 private:
  std::vector<Link<FarmGarden>> _gardens;
  Link<ProductsStorage> _outcomeStorage;
  Link<OpenPopupZone> _openPopupZone;
  Link<GalleryUpgradesIndicatorView> _upgradesIndicatorView;
  std::vector<Link<GalleryUpgradesParticlesView>> _upgradesParticlesViews;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;

  Ref<GalleryUpgradesManager> _upgradesManager;
  std::unique_ptr<FarmGardenZoneGardensUpgradeManager> _gardensUpgradeManager;
  Subscription _openPopup;
  IGalleryUpgradeElementViewProvider* _elementViewProvider = nullptr;
};

}  // namespace Tidewell
