/*
 * Links the farm's purchase areas to the gardens, animals and water generators they sell, and
 * tells its callers which of these are available for work. The order of use is Construct,
 * Initialize, Dispose. Construct stores borrowed services, Initialize opens the areas and creates
 * the visitors manager, and Dispose undoes that. The gallery itself holds just the cancellation
 * source, the purchase subscriptions and a reference to the manager.
 */
#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/farm/animals/AnimalMoveableCharacter.h"
#include "game/farm/galleries/BaseGallery.h"
#include "game/farm/visitors/FarmVisitorsAiManager.h"
#include "game/farm/visitors/IFarmObjectsProvider.h"

namespace Zolt::Core {
class AdsService;
}

namespace Tidewell {

class AnimalStatesFactory;
class AnimalYardPurchaseArea;
class CurrencyStorage;
struct FarmGalleryConfig;
class FarmGardenStatesFactory;
class FarmGardenZonePurchaseArea;
class FarmLevelsConfigProviderService;
class FarmTouristsManipulatorProvider;
class FarmWaterGeneratorPurchaseArea;
class GalleryUpgradesPopup;
class GameConditionsController;
class PlayerProgressProfile;
class ProductsConfig;
class PurchaseAreaServicesLocator;
class StorageProviderHelper;

// Gallery of the water generators, garden zones and animal yards. Initializes each one when its purchase area is
// bought, and offers their jobs to hotel visitors.
class FarmGallery : public BaseGallery, public IFarmObjectsProvider {
 public:
  using Super = BaseGallery;
  DECLARE_FIELDS(FarmGallery);
  // Keeps the address of each service, so they must all outlive the gallery.
  void Construct(FarmLevelsConfigProviderService& levelConfigs, FarmGardenStatesFactory& gardenStatesFactory,
                 PurchaseAreaServicesLocator& purchaseAreaServices, StorageProviderHelper& storageProvider,
                 PanelLoader<GalleryUpgradesPopup>& upgradesPopup, CurrencyStorage& currencies,
                 GameConditionsController& conditions, PlayerProgressProfile& progress, AdsService& adsService,
                 AnimalStatesFactory& animalStatesFactory, AnimalMoveableCharacter::Factory& animalsFactory,
                 FarmTouristsManipulatorProvider& touristsManipulatorProvider);
  // Objects in areas that are already bought are started before this returns.
  void Initialize() override;
  void Dispose() override;

  // This and the next two queries cover bought areas only and return an empty list if there are
  // none. The caller does not own the objects.
  std::vector<FarmGarden*> GetPurchasedGardens() const override;
  std::vector<AnimalContainer*> GetPurchasedAnimals() const override;
  std::vector<AnimalYardProductContainer*> GetPurchasedAnimalYardProductContainers() const override;

 private:
  // Initializes `area` and calls StartObject once it is purchased (synchronously if it already is).
  template <class TArea>
  void Open(TArea& area);
  // Open picks the overload from the area's type at compile time. A new kind of area needs its own
  // overload, a list, and a loop in both Initialize and Dispose.
  void StartObject(FarmWaterGeneratorPurchaseArea& area);
  // Starts nothing if the config has no zone with the area's purchasable object id. The yard
  // overload follows the same rule.
  void StartObject(FarmGardenZonePurchaseArea& area);
  void StartObject(AnimalYardPurchaseArea& area);

  std::vector<Link<FarmWaterGeneratorPurchaseArea>> _waterGeneratorAreas;
  std::vector<Link<FarmGardenZonePurchaseArea>> _gardenZoneAreas;
  std::vector<Link<AnimalYardPurchaseArea>> _animalYardAreas;

  // The pointers from here to _touristsManipulatorProvider are borrowed, and null until Construct.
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
  AnimalStatesFactory* _animalStatesFactory = nullptr;
  AnimalMoveableCharacter::Factory* _animalsFactory = nullptr;
  FarmTouristsManipulatorProvider* _touristsManipulatorProvider = nullptr;

  // Passed to each started object, so a single Cancel reaches them all. Initialize renews it.
  CancellationSource _lifecycle;
  // Holds the subscription of each opened area. Their callbacks use this gallery and must end with
  // it.
  Subscriptions _purchases;
  // Null until Initialize, which also registers it with _touristsManipulatorProvider.
  Ref<FarmVisitorsAiManager> _visitorsAiManager;
};

}  // namespace Tidewell
