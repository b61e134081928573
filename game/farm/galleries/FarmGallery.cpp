/*
 * Opens the farm's purchase areas and starts the object behind each one when it is bought.
 * Initialize subscribes to every area, and the subscription calls the StartObject overload for
 * that area's type, which looks up the config and passes on the services stored by Construct.
 * Started objects share the _lifecycle token, which Dispose cancels before it takes anything
 * apart. The GetPurchased queries walk the areas afresh on each call, so they follow new purchases
 * without any bookkeeping.
 */
#include "game/farm/galleries/FarmGallery.h"

#include "game/economy/boosts/BuffsManager.h"
#include "game/farm/animals/AnimalStatesFactory.h"
#include "game/farm/animals/AnimalYard.h"
#include "game/farm/animals/AnimalYardPurchaseArea.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/galleries/GalleryType.h"
#include "game/farm/gardens/FarmGardenStatesFactory.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/visitors/FarmTouristsManipulatorProvider.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/farm/water/FarmWaterGeneratorPurchaseArea.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {
namespace {

// Concatenates `objectsOf(area)` over the bought areas.
template <class TArea, class ObjectsOf>
auto CollectPurchased(const std::vector<Link<TArea>>& areas, ObjectsOf objectsOf) {
  // The container type is the one `objectsOf` returns, so one template serves all three queries.
  // `objectsOf` must return by value, because a reference could not be declared here without an
  // initializer.
  std::invoke_result_t<ObjectsOf, TArea&> all;
  // Keeps the order of the areas: if the first and third of three are bought and hold 2 and 3
  // objects, the result has 5, those of the first area in front.
  for (auto& area : areas)
    if (area->IsPurchased()) std::ranges::copy(objectsOf(*area), std::back_inserter(all));
  return all;
}

}  // namespace

// None of the lists is marked as required. An empty one just makes its loops in Initialize,
// Dispose and the queries do nothing.
void FarmGallery::DescribeFields(FieldList<FarmGallery>& f) {
  FIELD(_waterGeneratorAreas);
  FIELD(_gardenZoneAreas);
  FIELD(_animalYardAreas);
}

void FarmGallery::Construct(FarmLevelsConfigProviderService& levelConfigs, FarmGardenStatesFactory& gardenStatesFactory,
                            PurchaseAreaServicesLocator& purchaseAreaServices, StorageProviderHelper& storageProvider,
                            PanelLoader<GalleryUpgradesPopup>& upgradesPopup, CurrencyStorage& currencies,
                            GameConditionsController& conditions, PlayerProgressProfile& progress,
                            AdsService& adsService, AnimalStatesFactory& animalStatesFactory,
                            AnimalMoveableCharacter::Factory& animalsFactory,
                            FarmTouristsManipulatorProvider& touristsManipulatorProvider) {
  // Both configs are fetched once and kept as pointers into the provider's data, so that data must
  // stay in place as long as the gallery uses it.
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
  _animalStatesFactory = &animalStatesFactory;
  _animalsFactory = &animalsFactory;
  _touristsManipulatorProvider = &touristsManipulatorProvider;
}

void FarmGallery::Initialize() {
  // Has to come before the areas are opened, since objects that are already bought start during
  // this call and take their token from _lifecycle.
  _lifecycle.Renew();
  _visitorsAiManager = New<FarmVisitorsAiManager>(*this, *_storageProvider, _config->AIConfigData);
  _touristsManipulatorProvider->RegisterExternalManipulator(*_visitorsAiManager);
  for (auto& area : _waterGeneratorAreas) Open(*area);
  for (auto& area : _gardenZoneAreas) Open(*area);
  for (auto& area : _animalYardAreas) Open(*area);
}

template <class TArea>
void FarmGallery::Open(TArea& area) {
  area.Initialize(*_purchaseAreaServices, 1, GalleryType::Farm);
  // The area is initialized first because the callback may run inside this very call. It captures
  // `this` and `area` by reference, so the subscription must not outlive either; Dispose clears
  // it.
  _purchases += WhenTrue(area.IsPurchased(), [this, &area] { StartObject(area); });
}

void FarmGallery::StartObject(FarmWaterGeneratorPurchaseArea& area) {
  // All water generators share one config, so unlike zones and yards there is no lookup that can
  // fail. The purchasable object id tells them apart.
  area.WaterGenerator().Initialize(area.PurchasableObjectId(), _config->WaterGeneratorConfigData, *_storageProvider,
                                   *_progress, *_productsConfig, *_adsService, _lifecycle);
}

void FarmGallery::StartObject(FarmGardenZonePurchaseArea& area) {
  const FarmGardenZoneConfigData* zoneConfig = _config->GetGardenZoneConfigData(area.PurchasableObjectId());
  if (!zoneConfig) return;  // already logged; the other zones still start
  // Filled by position, so the order must match the members of Services. It differs from the
  // yard's: the upgrades popup is third here and sixth there.
  const FarmGardenZone::Services services{*_gardenStatesFactory, *_storageProvider, *_upgradesPopup, *_currencies,
                                          *_conditions,          *_progress,        *_productsConfig};
  FarmGardenZone& zone = area.GardenZone();
  // The product that the generators make is handed on as the water product, which keeps both sides
  // on the same id.
  zone.Initialize(_config->WaterGeneratorConfigData.OutcomeProductId, *zoneConfig,
                  _config->GetGardenStatesData(zoneConfig->Id), services, _lifecycle);
  // Done here rather than in Initialize, so that zones not yet bought contribute no buff points.
  _buffsManager->RegisterPoints(zone.BuffSpawnPoints());
}

void FarmGallery::StartObject(AnimalYardPurchaseArea& area) {
  const FarmAnimalYardConfigData* yardConfig = _config->GetAnimalYardConfigData(area.PurchasableObjectId());
  if (!yardConfig) return;  // already logged; the other yards still start
  const AnimalYard::Services services{*_animalsFactory, *_animalStatesFactory, *_storageProvider, *_currencies,
                                      *_conditions,     *_upgradesPopup,       *_progress,        *_productsConfig};
  AnimalYard& yard = area.AnimalYard();
  // Every yard gets the same list of animal states; what sets yards apart is `yardConfig`.
  yard.Initialize(_config->WaterGeneratorConfigData.OutcomeProductId, _config->WaterContainerFilledMesh, *yardConfig,
                  _config->AnimalStatesData(), services, _lifecycle);
  _buffsManager->RegisterPoints(yard.BuffSpawnPoints());
}

// The result is a snapshot: a zone bought later appears only in the next call.
std::vector<FarmGarden*> FarmGallery::GetPurchasedGardens() const {
  return CollectPurchased(_gardenZoneAreas, [](auto& area) { return area.GardenZone().ActiveGardens(); });
}

std::vector<AnimalContainer*> FarmGallery::GetPurchasedAnimals() const {
  return CollectPurchased(_animalYardAreas, [](auto& area) { return area.AnimalYard().ActiveAnimals(); });
}

std::vector<AnimalYardProductContainer*> FarmGallery::GetPurchasedAnimalYardProductContainers() const {
  return CollectPurchased(_animalYardAreas, [](auto& area) { return area.AnimalYard().GetProductContainers(); });
}

void FarmGallery::Dispose() {
  // Comes first so that work holding the token is told to stop before the objects it uses are
  // disposed.
  _lifecycle.Cancel();
  // From here on a purchase can no longer start an object in a gallery that is being taken apart.
  _purchases.Clear();
  // The manager is null if Initialize never ran, and then nothing was registered.
  if (_visitorsAiManager) _touristsManipulatorProvider->UnregisterExternalManipulator(*_visitorsAiManager);
  for (auto& area : _waterGeneratorAreas) {
    // The object is reached through its area, so it is disposed before the area. An area that was
    // not bought never started its object and has only itself to dispose.
    if (area->IsPurchased()) area->WaterGenerator().Dispose();
    area->Dispose();
  }
  for (auto& area : _gardenZoneAreas) {
    if (area->IsPurchased()) area->GardenZone().Dispose();
    area->Dispose();
  }
  for (auto& area : _animalYardAreas) {
    if (area->IsPurchased()) area->AnimalYard().Dispose();
    area->Dispose();
  }
}

}  // namespace Tidewell
