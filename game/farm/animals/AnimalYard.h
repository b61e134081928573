/*
 * Declares the yard as the meeting point of authored scene parts and the managers that run them.
 * Construct must come before Initialize, which uses the configs stored there, and Dispose ends
 * what Initialize set up. Animals see the yard through IAnimalParentYard, which gives them
 * troughs, storage, paths, walk time and the lifetime token. The slot count and walk paths are
 * authored data, so a data check can read them from a yard that was never initialized.
 */
#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/farm/animals/AnimalMoveableCharacter.h"
#include "game/farm/animals/AnimalYardUpgradeElementViewProvider.h"
#include "game/farm/animals/IAnimalParentYard.h"
#include "game/farm/states/IState.h"

namespace Tidewell {

// Forward declarations are enough for types held by link, pointer or reference. The view provider
// is stored by value in an optional, so its header is included above.
class AnimalContainer;
class AnimalsConfig;
class AnimalYardAnimalsUpgradesManager;
class AnimalYardFoodContainersUpgradesManager;
class BaseStatesFactory;
class BuffSpawnPoint;
class CurrencyStorage;
class DefaultGalleryUpgradeElementViewProvider;
struct FarmAnimalYardConfigData;
class GalleryUpgradesIndicatorView;
class GalleryUpgradesManager;
class GalleryUpgradesParticlesView;
class GalleryUpgradesPopup;
class GameConditionsController;
class OpenPopupZone;
class PlayerProgressProfile;
class ProductsConfig;
class StorageProviderHelper;

// A pen with animal slots, a food and a water trough, a storage for the animals' product, and its own upgrades.
// Inert until Initialize.
class AnimalYard : public Component, public IAnimalParentYard, public IDisposable {
 public:
  struct AnimalWalkPath {
    FIELDS(AnimalWalkPath) {
      FIELD(PathPoints).Required().Tip("in walking order; at each point the animal turns to its forward direction");
    }
    Path PathPoints;
  };

  // Dependencies passed in by FarmGallery. They must outlive the yard.
  struct Services {
    // The members are references, so a Services value cannot be built with one of them left out.
    // The yard doesn't keep the struct; Initialize passes its members on.
    const AnimalMoveableCharacter::Factory& CharacterFactory;
    const BaseStatesFactory& StatesFactory;
    StorageProviderHelper& StorageProvider;
    CurrencyStorage& Currencies;
    GameConditionsController& Conditions;
    PanelLoader<GalleryUpgradesPopup>& UpgradesPopup;
    PlayerProgressProfile& Progress;
    const ProductsConfig& Products;
  };

  DECLARE_FIELDS(AnimalYard);
  AnimalYard();
  ~AnimalYard() override;
  void Construct(DefaultGalleryUpgradeElementViewProvider& defaultViewProvider,
                 AnimalCountUpgradeTypeViewsConfig& animalViewsConfig, AnimalsConfig& animalsConfig);

  // Called once, when the yard is bought or loaded as bought. `lifecycleToken` ends the animals' tasks.
  void Initialize(const std::string& waterProductId, const std::string& waterFilledMesh,
                  const FarmAnimalYardConfigData& config, const std::vector<const IStateData*>& statesData,
                  const Services& services, CancellationToken lifecycleToken);
  void Dispose() override;

  // Both are empty before Initialize. The water trough comes first.
  std::vector<AnimalContainer*> ActiveAnimals() const;
  std::vector<AnimalYardProductContainer*> GetProductContainers() const;
  std::vector<BuffSpawnPoint*> BuffSpawnPoints() const;
  // Counts all authored slots, including those whose animal is not unlocked yet. ActiveAnimals
  // gives the animals in use.
  std::size_t AnimalSlotsCount() const { return _animalContainers.size(); }
  const std::vector<AnimalWalkPath>& WalkPaths() const { return _walkPaths; }

  // ---- IAnimalParentYard
  AnimalYardProductContainer& FoodContainer() const override { return *_foodContainer; }
  AnimalYardProductContainer& WaterContainer() const override { return *_waterContainer; }
  ProductsStorage& OutcomeStorage() const override { return *_outcomeStorage; }
  // Before Initialize this is a default token, not one tied to the yard's lifetime.
  CancellationToken LifecycleToken() const override { return _lifecycleToken; }
  Path GetRandomAnimalPath() override;
  float GetAnimalWalkTime() const override;

 private:
  Link<AnimalYardProductContainer> _waterContainer;
  Link<AnimalYardProductContainer> _foodContainer;
  Link<ProductsStorage> _outcomeStorage;
  Link<SceneObject> _animalsParent;
  // The number of slots is the upper limit for the animal count upgrade, which CheckAnimals
  // compares with the config.
  std::vector<Link<AnimalContainer>> _animalContainers;
  std::vector<AnimalWalkPath> _walkPaths;
  Link<OpenPopupZone> _openPopupZone;
  Link<GalleryUpgradesIndicatorView> _upgradesIndicatorView;
  std::vector<Link<GalleryUpgradesParticlesView>> _upgradesParticlesViews;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;

  // Not owned, and null until Initialize. The config must outlive the yard because its id is still
  // read for error messages.
  const FarmAnimalYardConfigData* _config = nullptr;
  Ref<GalleryUpgradesManager> _upgradesManager;
  std::unique_ptr<AnimalYardFoodContainersUpgradesManager> _containersManager;
  // Also serves as the mark of an initialized yard in ActiveAnimals and Dispose. Members are
  // destroyed in reverse order, so this manager goes before the troughs' manager and before the
  // yard's reference to the upgrades manager.
  std::unique_ptr<AnimalYardAnimalsUpgradesManager> _animalsManager;
  // Empty until Initialize supplies the animal kind. The popup is given a reference to the value
  // inside, so it must not be replaced while the popup can open.
  std::optional<AnimalYardUpgradeElementViewProvider> _viewProvider;
  Subscription _openPopup;
  // Index of the path to hand out next, kept below the number of paths. It isn't saved, so each
  // new yard object starts with the first path.
  std::size_t _nextWalkPath = 0;
  // The yard only passes this token on. Dispose doesn't cancel it; that is up to the owner of its
  // source.
  CancellationToken _lifecycleToken;

  // Set by Construct and not owned. Initialize dereferences all three without a check.
  const DefaultGalleryUpgradeElementViewProvider* _defaultViewProvider = nullptr;
  const AnimalCountUpgradeTypeViewsConfig* _animalViewsConfig = nullptr;
  const AnimalsConfig* _animalsConfig = nullptr;
};

}  // namespace Tidewell
