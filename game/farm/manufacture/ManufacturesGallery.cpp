/*
 * Watches the farm's purchase areas and starts the manufacture of each area once it is bought.
 * Construct must run first, since it stores the services that Initialize and StartManufacture use.
 * Dispose cancels the shared lifetime, drops the subscriptions and then releases the manufactures
 * and areas.
 */
#include "game/farm/manufacture/ManufacturesGallery.h"

#include "framework/core/util/CoreLogger.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/manufacture/Manufacture.h"
#include "game/farm/manufacture/ManufacturePurchaseArea.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

void ManufacturesGallery::DescribeFields(FieldList<ManufacturesGallery>& f) { FIELD(_purchaseAreas); }

void ManufacturesGallery::Construct(StorageProviderHelper& storageProvider,
                                    PurchaseAreaServicesLocator& servicesLocator,
                                    FarmLevelsConfigProviderService& levelConfigs, InGameTimer& timer,
                                    CurrencyStorage& currencyStorage, GameConditionsController& conditionsController,
                                    PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader) {
  _storageProvider = &storageProvider;
  _servicesLocator = &servicesLocator;
  // The addresses of both configs are kept, so they must stay valid for as long as the gallery is
  // used.
  _config = &levelConfigs.ManufacturesGroupConfig();
  _productsConfig = &levelConfigs.ProductsConfig();
  _timer = &timer;
  _currencyStorage = &currencyStorage;
  _conditionsController = &conditionsController;
  _upgradesPopupLoader = &upgradesPopupLoader;
}

void ManufacturesGallery::Initialize() {
  // Must precede the subscriptions below, because StartManufacture hands this source to the
  // manufacture it starts.
  _lifecycleCts.Renew();
  for (auto& area : _purchaseAreas) {
    area->Initialize(*_servicesLocator, 1, GalleryType::Manufacture);
    _purchaseAreaDisposables += WhenTrue(area->IsPurchased(), [this, area = area.Get()] { StartManufacture(*area); });
  }
}

void ManufacturesGallery::StartManufacture(ManufacturePurchaseArea& area) {
  // The area's purchasable id doubles as the configuration id, so the two must match exactly.
  const ManufactureConfigData* config = _config->GetManufactureConfigById(area.PurchasableObjectId());
  if (!config)
    return CoreLogger::LogError("ManufacturesGroupConfig",
                                "Cannot get manufacture config for id " + area.PurchasableObjectId());
  area.Manufacture().Initialize(*config, *_servicesLocator->ProgressProfile, *_storageProvider, *_productsConfig,
                                *_timer, *_currencyStorage, *_conditionsController, *_upgradesPopupLoader,
                                _lifecycleCts);
  _buffsManager->RegisterPoints(area.Manufacture().BuffSpawnPoints());
}

void ManufacturesGallery::Dispose() {
  _lifecycleCts.Cancel();
  // Cleared before the areas are disposed, so that no purchase can start a manufacture during the
  // teardown.
  _purchaseAreaDisposables.Clear();
  for (auto& area : _purchaseAreas) {
    // Being bought is the only condition, so this also reaches a manufacture whose configuration
    // was not found. Manufacture::Dispose therefore has to accept one that was never initialized.
    if (area->IsPurchased()) area->Manufacture().Dispose();
    area->Dispose();
  }
}

}  // namespace Tidewell
