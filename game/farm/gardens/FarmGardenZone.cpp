#include "game/farm/gardens/FarmGardenZone.h"

#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZoneGardensUpgradeManager.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/util/TargetsOf.h"
#include "game/interactive/zones/OpenPopupZone.h"

namespace Tidewell {

void FarmGardenZone::DescribeFields(FieldList<FarmGardenZone>& f) {
  FIELD(_gardens).Required().Tip("in unlock order; at least the highest FarmGardensCount value");
  FIELD(_outcomeStorage).Required();
  FIELD(_openPopupZone).Required();
  FIELD(_upgradesIndicatorView).Required();
  FIELD(_upgradesParticlesViews);
  FIELD(_buffSpawnPoints);
}

FarmGardenZone::FarmGardenZone() = default;
FarmGardenZone::~FarmGardenZone() = default;

void FarmGardenZone::Initialize(const std::string& waterProductId, const FarmGardenZoneConfigData& zoneConfig,
                                const std::vector<const IStateData*>& statesData, const Services& services,
                                CancellationToken lifecycleToken) {
  _outcomeStorage->Initialize(zoneConfig.Id + "_storage", zoneConfig.GardenZoneProductId, services.StorageProvider,
                              services.Progress, services.ProductsConfig);
  _upgradesManager = New<GalleryUpgradesManager>(zoneConfig.Id, zoneConfig.UpgradesConfigData, services.Currencies,
                                                 services.Conditions, services.Progress);
  _gardensUpgradeManager = std::make_unique<FarmGardenZoneGardensUpgradeManager>(
      FarmGardenZoneGardensUpgradeManager::Settings{
          .GardenProductId = zoneConfig.GardenZoneProductId,
          .WaterProductId = waterProductId,
          .OutcomeStorage = *_outcomeStorage,
          .StatesData = statesData,
          .StatesFactory = services.StatesFactory,
          .UpgradesManager = *_upgradesManager,
          .Progress = services.Progress,
          .LifecycleToken = std::move(lifecycleToken),
      },
      TargetsOf(_gardens));

  _openPopupZone->Initialize();
  _upgradesIndicatorView->Initialize(*_upgradesManager);
  for (auto& view : _upgradesParticlesViews) view->Initialize(*_upgradesManager);
  _openPopup = GalleryUpgradesPopup::ShowOn(&_openPopupZone->RxOpenPopup(), *this, *_upgradesManager,
                                            services.UpgradesPopup, *_elementViewProvider);
}

void FarmGardenZone::Dispose() {
  if (!_upgradesManager) return;  // never initialized
  _outcomeStorage->Dispose();
  _upgradesManager->Dispose();
  _gardensUpgradeManager->Dispose();
  _openPopupZone->Dispose();
  _upgradesIndicatorView->Dispose();
  _openPopup.Dispose();
  for (auto& view : _upgradesParticlesViews) view->Dispose();
}

std::vector<FarmGarden*> FarmGardenZone::ActiveGardens() const {
  if (!_gardensUpgradeManager) return {};
  const auto gardens = _gardensUpgradeManager->ActiveGardens();
  return {gardens.begin(), gardens.end()};
}

std::vector<BuffSpawnPoint*> FarmGardenZone::BuffSpawnPoints() const { return TargetsOf(_buffSpawnPoints); }

}  // namespace Tidewell
