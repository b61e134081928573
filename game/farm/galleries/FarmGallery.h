#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/farm/galleries/BaseGallery.h"

namespace Zolt::Core {
class AdsService;
}

namespace Tidewell {

class CurrencyStorage;
class FarmGalleryConfig;
class FarmGardenStatesFactory;
class FarmGardenZonePurchaseArea;
class FarmLevelsConfigProviderService;
class FarmWaterGeneratorPurchaseArea;
class GalleryUpgradesPopup;
class GameConditionsController;
class PlayerProgressProfile;
class ProductsConfig;
class PurchaseAreaServicesLocator;
class StorageProviderHelper;

// Gallery of the water generators and garden zones. Initializes each one when its purchase area is bought.
class FarmGallery : public BaseGallery {
 public:
  using Super = BaseGallery;
  FIELDS(FarmGallery);
  void Construct(FarmLevelsConfigProviderService& levelConfigs, FarmGardenStatesFactory& gardenStatesFactory,
                 PurchaseAreaServicesLocator& purchaseAreaServices, StorageProviderHelper& storageProvider,
                 PanelLoader<GalleryUpgradesPopup>& upgradesPopup, CurrencyStorage& currencies,
                 GameConditionsController& conditions, PlayerProgressProfile& progress, AdsService& adsService);
  void Initialize() override;
  void Dispose() override;

 private:
  // Initializes `area` and calls StartObject once it is purchased (synchronously if it already is).
  template <class TArea>
  void Open(TArea& area);
  void StartObject(FarmWaterGeneratorPurchaseArea& area);
  void StartObject(FarmGardenZonePurchaseArea& area);

  std::vector<Link<FarmWaterGeneratorPurchaseArea>> _waterGeneratorAreas;
  std::vector<Link<FarmGardenZonePurchaseArea>> _gardenZoneAreas;

  const FarmGalleryConfig* _config = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
  FarmGardenStatesFactory* _gardenStatesFactory = nullptr;
  PurchaseAreaServicesLocator* _purchaseAreaServices = nullptr;
  StorageProviderHelper* _storageProvider = nullptr;
  PanelLoader<GalleryUpgradesPopup>* _upgradesPopup = nullptr;
  CurrencyStorage* _currencies = nullptr;
  GameConditionsController* _conditions = nullptr;
  PlayerProgressProfile* _progress = nullptr;
  AdsService* _adsService = nullptr;

  CancellationSource _lifecycle;
  Subscriptions _purchases;
};

}  // namespace Tidewell
