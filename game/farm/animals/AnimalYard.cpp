/*
 * Assembles a yard from its scene parts and its config, and takes it apart again. Construct stores
 * the shared configs, and Initialize then builds the storage, the upgrades manager, the managers
 * of troughs and animals, and the upgrade popup. The upgrades manager is the hub: the other
 * managers and views receive it, and the walk time is read from it. Before Initialize the list
 * getters return nothing and Dispose does nothing.
 */
#include "game/farm/animals/AnimalYard.h"

#include "framework/core/util/CoreLogger.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/animals/AnimalYardAnimalsUpgradesManager.h"
#include "game/farm/animals/AnimalYardFoodContainersUpgradesManager.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/animals/FarmAnimalYardConfigData.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/util/TargetsOf.h"
#include "game/interactive/zones/OpenPopupZone.h"

namespace Tidewell {

void AnimalYard::DescribeFields(FieldList<AnimalYard>& f) {
  FIELD(_waterContainer).Required();
  FIELD(_foodContainer).Required();
  FIELD(_outcomeStorage).Required();
  FIELD(_animalsParent).Required();
  FIELD(_animalContainers).Required().Tip("in unlock order; at least the highest AnimalYardAnimalsCount value");
  FIELD(_walkPaths).Tip("assigned to the animals round-robin");
  FIELD(_openPopupZone).Required();
  FIELD(_upgradesIndicatorView).Required();
  FIELD(_upgradesParticlesViews);
  FIELD(_buffSpawnPoints);
}

// Defined here because the header only forward-declares the managers held by unique_ptr, and
// creating or destroying those members needs the complete types.
AnimalYard::AnimalYard() = default;
AnimalYard::~AnimalYard() = default;

void AnimalYard::Construct(DefaultGalleryUpgradeElementViewProvider& defaultViewProvider,
                           AnimalCountUpgradeTypeViewsConfig& animalViewsConfig, AnimalsConfig& animalsConfig) {
  _defaultViewProvider = &defaultViewProvider;
  _animalViewsConfig = &animalViewsConfig;
  _animalsConfig = &animalsConfig;
}

void AnimalYard::Initialize(const std::string& waterProductId, const std::string& waterFilledMesh,
                            const FarmAnimalYardConfigData& config, const std::vector<const IStateData*>& statesData,
                            const Services& services, CancellationToken lifecycleToken) {
  // Stored before the animals are created, since they get the token from the yard.
  _lifecycleToken = std::move(lifecycleToken);
  _config = &config;
  // The storage id is derived from the yard's id, so a yard "cows" uses "cows_storage". Changing
  // the suffix changes the id under which the storage is set up.
  _outcomeStorage->Initialize(config.Id + "_storage", config.ProducedProductId, services.StorageProvider,
                              services.Progress, services.Products);
  // Must come before the two managers and the views below, which all take a reference to it.
  _upgradesManager = New<GalleryUpgradesManager>(config.Id, config.UpgradesConfigData, services.Currencies,
                                                 services.Conditions, services.Progress);
  _containersManager = std::make_unique<AnimalYardFoodContainersUpgradesManager>(
      waterProductId, waterFilledMesh, config, *_waterContainer, *_foodContainer, *_upgradesManager, services.Progress,
      services.Products);

  // Comes after the storage, the upgrades and the troughs because the animals reach all of these
  // through the yard passed here.
  _animalsManager = std::make_unique<AnimalYardAnimalsUpgradesManager>(
      AnimalYardAnimalsUpgradesManager::Settings{
          .Yard = *this,
          .AnimalsParent = *_animalsParent,
          .Config = config,
          .UpgradesManager = *_upgradesManager,
          .StatesData = statesData,
          .CharacterFactory = services.CharacterFactory,
          .StatesFactory = services.StatesFactory,
          .Progress = services.Progress,
          .Animals = *_animalsConfig,
      },
      TargetsOf(_animalContainers));

  // Built only now because it depends on the animal kind in the config. It is a member, not a
  // local, because the popup opens long after this method has returned.
  _viewProvider.emplace(*_defaultViewProvider, *_animalViewsConfig, config.AnimalId);
  _openPopupZone->Initialize();
  _upgradesIndicatorView->Initialize(*_upgradesManager);
  for (auto& view : _upgradesParticlesViews) view->Initialize(*_upgradesManager);
  // The subscription is kept so that Dispose can stop the zone from opening the popup.
  _openPopup = GalleryUpgradesPopup::ShowOn(&_openPopupZone->RxOpenPopup(), *this, *_upgradesManager,
                                            services.UpgradesPopup, *_viewProvider);
}

void AnimalYard::Dispose() {
  // The animals manager is the last manager to be created, so its presence shows that the parts
  // below were set up. A yard that was never bought stops here.
  if (!_animalsManager) return;  // never initialized
  _outcomeStorage->Dispose();
  _upgradesManager->Dispose();
  _containersManager->Dispose();
  _animalsManager->Dispose();
  _openPopupZone->Dispose();
  _upgradesIndicatorView->Dispose();
  _openPopup.Dispose();
  for (auto& view : _upgradesParticlesViews) view->Dispose();
}

std::vector<AnimalContainer*> AnimalYard::ActiveAnimals() const {
  if (!_animalsManager) return {};
  const auto animals = _animalsManager->ActiveAnimals();
  // Copies the pointers into a new vector, so the caller's list doesn't change when another animal
  // is unlocked.
  return {animals.begin(), animals.end()};
}

std::vector<AnimalYardProductContainer*> AnimalYard::GetProductContainers() const {
  if (!_containersManager) return {};
  return {&WaterContainer(), &FoodContainer()};
}

std::vector<BuffSpawnPoint*> AnimalYard::BuffSpawnPoints() const { return TargetsOf(_buffSpawnPoints); }

// Hands out the paths in turn, not at random, which spreads the animals evenly over them.
IAnimalParentYard::Path AnimalYard::GetRandomAnimalPath() {
  if (_walkPaths.empty()) {
    CoreLogger::LogError("AnimalYard", _config->Id + " has no walk path");
    // An empty path is returned after the error; going on would take the remainder of a division
    // by zero.
    return {};
  }
  // The exchange returns the current index and stores the next one. With 3 paths the calls give 0,
  // 1, 2 and then 0 again.
  return _walkPaths[std::exchange(_nextWalkPath, (_nextWalkPath + 1) % _walkPaths.size())].PathPoints;
}

// Read from the upgrades manager on each call instead of being cached, so a caller gets the value
// that holds at that moment. Needs Initialize to have run.
float AnimalYard::GetAnimalWalkTime() const {
  return _upgradesManager->GetStatValue(GalleryUpgradeType::AnimalYardAnimalsWalkTime);
}

}  // namespace Tidewell
