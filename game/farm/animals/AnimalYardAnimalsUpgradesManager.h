#pragma once
#include "game/farm/animals/AnimalMoveableCharacter.h"
#include "game/farm/states/IState.h"

namespace Tidewell {

class AnimalContainer;
class AnimalsConfig;
class BaseStatesFactory;
struct FarmAnimalYardConfigData;
class GalleryUpgradesManager;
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

  const std::vector<AnimalContainer*>& ActiveAnimals() const { return _activeAnimals; }

 private:
  void OnAnimalsLevelChanged(int level);
  // Logs an error and returns false if the next slot or the animal's template is missing.
  bool TrySpawnAnimal();

  Settings _settings;
  std::vector<AnimalContainer*> _slots;
  std::vector<AnimalContainer*> _activeAnimals;
  Subscription _levelChanged;
};

}  // namespace Tidewell
