#include "game/farm/galleries/FarmGallery.h"

#include "game/economy/boosts/BuffsManager.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/galleries/GalleryType.h"
#include "game/farm/gardens/FarmGardenStatesFactory.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/farm/water/FarmWaterGeneratorPurchaseArea.h"

namespace Tidewell {

void FarmGallery::DescribeFields(FieldList<FarmGallery>& f) {
  FIELD(_waterGeneratorAreas);
  FIELD(_gardenZoneAreas);
}

void FarmGallery::Construct(FarmLevelsConfigProviderService& levelConfigs, FarmGardenStatesFactory& gardenStatesFactory,
                            PurchaseAreaServicesLocator& purchaseAreaServices, StorageProviderHelper& storageProvider,
                            PanelLoader<GalleryUpgradesPopup>& upgradesPopup, CurrencyStorage& currencies,
                            GameConditionsController& conditions, PlayerProgressProfile& progress,
                            AdsService& adsService) {
  _config = &levelConfigs.FarmGalleryConfig();
  _productsConfig = &levelConfigs.ProductsConfig();
  _gardenStatesFactory = &gardenStatesFactory;
  _purchaseAreaServices = &purchaseAreaServices;
  _storageProvider = &storageProvider;
  _upgradesPopup = &upgradesPopup;
  _currencies = &currencies;
  _conditions = &conditions;
  _progress = &progress;
  _adsService = &adsService;
}

void FarmGallery::Initialize() {
  _lifecycle.Renew();
  for (auto& area : _waterGeneratorAreas) Open(*area);
  for (auto& area : _gardenZoneAreas) Open(*area);
}

template <class TArea>
void FarmGallery::Open(TArea& area) {
  area.Initialize(*_purchaseAreaServices, 1, GalleryType::Farm);
  _purchases += area.IsPurchased()
                    .AsStream()
                    .Where([](bool isPurchased) { return isPurchased; })
                    .First()
                    .Subscribe([this, &area](bool) { StartObject(area); });
}

void FarmGallery::StartObject(FarmWaterGeneratorPurchaseArea& area) {
  area.WaterGenerator().Initialize(area.PurchasableObjectId(), _config->WaterGeneratorConfigData(), *_storageProvider,
                                   *_progress, *_productsConfig, *_adsService, _lifecycle);
}

void FarmGallery::StartObject(FarmGardenZonePurchaseArea& area) {
  const FarmGardenZoneConfigData* zoneConfig = _config->GetGardenZoneConfigData(area.PurchasableObjectId());
  if (!zoneConfig) return;  // already logged; the other zones still start
  const FarmGardenZone::Services services{*_gardenStatesFactory, *_storageProvider, *_upgradesPopup, *_currencies,
                                          *_conditions,          *_progress,        *_productsConfig};
  FarmGardenZone& zone = area.GardenZone();
  zone.Initialize(_config->WaterGeneratorConfigData().OutcomeProductId(), *zoneConfig,
                  _config->GetGardenStatesData(zoneConfig->Id()), services, _lifecycle);
  _buffsManager->RegisterPoints(zone.BuffSpawnPoints());
}

void FarmGallery::Dispose() {
  _lifecycle.Cancel();
  _purchases.Clear();
  for (auto& area : _waterGeneratorAreas) {
    if (area->IsPurchased()) area->WaterGenerator().Dispose();
    area->Dispose();
  }
  for (auto& area : _gardenZoneAreas) {
    if (area->IsPurchased()) area->GardenZone().Dispose();
    area->Dispose();
  }
}

}  // namespace Tidewell
