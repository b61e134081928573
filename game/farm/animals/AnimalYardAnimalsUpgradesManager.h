#pragma once
#include "game/farm/animals/AnimalMoveableCharacter.h"
#include "game/farm/states/IState.h"
#include "game/farm/upgrades/UpgradedPlaces.h"

namespace Tidewell {

class AnimalContainer;
class AnimalsConfig;
class BaseStatesFactory;
struct FarmAnimalYardConfigData;
struct IAnimalParentYard;
class PlayerProgressProfile;

// Spawns a yard's animals into its slots, in order, as AnimalYardAnimalsCount rises. Disposes the active slots.
class AnimalYardAnimalsUpgradesManager : public IDisposable {
 public:
  // All references must outlive the manager.
  struct Settings {
    IAnimalParentYard& Yard;
    SceneObject& AnimalsParent;
    const FarmAnimalYardConfigData& Config;
    const GalleryUpgradesManager& UpgradesManager;
    std::vector<const IStateData*> StatesData;
    const AnimalMoveableCharacter::Factory& CharacterFactory;
    const BaseStatesFactory& StatesFactory;
    PlayerProgressProfile& Progress;
    const AnimalsConfig& Animals;
  };

  AnimalYardAnimalsUpgradesManager(Settings settings, std::vector<AnimalContainer*> slots);
  void Dispose() override;

  std::span<AnimalContainer* const> ActiveAnimals() const { return _slots.Active(); }

 private:
  // Logs an error and returns false if the animal's template is missing.
  bool TrySpawnAnimal(AnimalContainer& slot, std::size_t number);

  Settings _settings;
  UpgradedPlaces<AnimalContainer> _slots;
};

}  // namespace Tidewell
