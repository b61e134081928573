/*
 * Holds the purchase areas together with the services that a bought manufacture needs at its
 * start. Construct fills the service pointers, Initialize subscribes to the areas, and Dispose
 * ends what Initialize began.
 */
#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/farm/galleries/BaseGallery.h"

namespace Tidewell {

// These types appear here only in pointers, references and template arguments, so their headers
// are needed just in the .cpp.
class CurrencyStorage;
class FarmLevelsConfigProviderService;
class GalleryUpgradesPopup;
class GameConditionsController;
class InGameTimer;
class ManufacturePurchaseArea;
struct ManufacturesGroupConfig;
class ProductsConfig;
class PurchaseAreaServicesLocator;
class StorageProviderHelper;

// Owns the manufactures of a farm and starts each when its purchase area is bought. A manufacture without a
// configuration is logged and stays idle.
class ManufacturesGallery : public BaseGallery {
 public:
  using Super = BaseGallery;
  DECLARE_FIELDS(ManufacturesGallery);
  void Construct(StorageProviderHelper& storageProvider, PurchaseAreaServicesLocator& servicesLocator,
                 FarmLevelsConfigProviderService& levelConfigs, InGameTimer& timer, CurrencyStorage& currencyStorage,
                 GameConditionsController& conditionsController,
                 PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader);

  void Initialize() override;
  void Dispose() override;

 private:
  // Called from the purchase subscriptions, possibly long after Initialize.
  void StartManufacture(ManufacturePurchaseArea& area);

  std::vector<Link<ManufacturePurchaseArea>> _purchaseAreas;

  // Borrowed from the caller of Construct and null before it; these pointers are used without a
  // null check.
  StorageProviderHelper* _storageProvider = nullptr;
  PurchaseAreaServicesLocator* _servicesLocator = nullptr;
  const ManufacturesGroupConfig* _config = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
  InGameTimer* _timer = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  PanelLoader<GalleryUpgradesPopup>* _upgradesPopupLoader = nullptr;
  // One lifetime for all started manufactures: renewed by Initialize, cancelled by Dispose.
  CancellationSource _lifecycleCts;
  Subscriptions _purchaseAreaDisposables;
};

}  // namespace Tidewell
