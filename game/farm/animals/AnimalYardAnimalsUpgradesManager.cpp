/*
 * Turns each unlocked animal slot into a living animal. The slot helper calls back into
 * TrySpawnAnimal with a slot and its number. That method looks up the yard's animal kind, spawns
 * its character and hands it to the slot together with the shared states data, factory and
 * progress. Disposal goes through the same helper.
 */
#include "game/farm/animals/AnimalYardAnimalsUpgradesManager.h"

#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/animals/AnimalsConfig.h"
#include "game/farm/animals/FarmAnimalYardConfigData.h"
#include "game/interactive/purchase/GrowInAnimation.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "AnimalYardAnimalsUpgradesManager";

}  // namespace

// The helper's arguments read _settings, so _settings must stay declared before _slots. The
// callback captures this, so the manager must keep its address while the helper can call it.
AnimalYardAnimalsUpgradesManager::AnimalYardAnimalsUpgradesManager(Settings settings,
                                                                   std::vector<AnimalContainer*> slots)
    : _settings(std::move(settings)),
      _slots({.CountType = GalleryUpgradeType::AnimalYardAnimalsCount,
              .LogTag = Tag,
              .NoLevelError = "Cannot find animals yard upgrade progress",
              .TooFewError = "{0} has only {1} animal slots"},
             _settings.UpgradesManager, std::move(slots),
             [this](AnimalContainer& slot, std::size_t number) { return TrySpawnAnimal(slot, number); }) {}

bool AnimalYardAnimalsUpgradesManager::TrySpawnAnimal(AnimalContainer& slot, std::size_t number) {
  const FarmAnimalYardConfigData& config = _settings.Config;
  const AnimalConfigModel* kind = _settings.Animals.GetAnimalData(config.AnimalId);
  AnimalMoveableCharacter* character =
      kind ? _settings.CharacterFactory.SpawnCharacter(kind->AnimalCharacterTemplate, slot.AnimalSpawnPoint(),
                                                       _settings.AnimalsParent)
           : nullptr;
  // An unknown animal id and a failed spawn both end here, before the slot is touched, so a false
  // return leaves it as it was.
  if (!character) {
    CoreLogger::LogError(Tag, Format("Cannot create the animal {0} for {1}", config.AnimalId, config.Id));
    return false;
  }
  GrowInAnimation::Play(character->Owner());
  slot.Owner().SetActive(true);
  // The number makes ids differ within a yard: id "yard" and number 2 give "yard_animal_2".
  slot.Initialize(Format("{0}_animal_{1}", config.Id, number), _settings.Yard, *character, _settings.StatesData,
                  _settings.StatesFactory, _settings.Progress);
  return true;
}

void AnimalYardAnimalsUpgradesManager::Dispose() { _slots.Dispose(); }

}  // namespace Tidewell
