#include "game/farm/animals/AnimalYardAnimalsUpgradesManager.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/animals/AnimalsConfig.h"
#include "game/farm/animals/FarmAnimalYardConfigData.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/interactive/purchase/GrowInAnimation.h"

namespace Tidewell {
namespace {

constexpr const char* Tag = "AnimalYardAnimalsUpgradesManager";

}  // namespace

AnimalYardAnimalsUpgradesManager::AnimalYardAnimalsUpgradesManager(Settings settings,
                                                                   std::vector<AnimalContainer*> slots)
    : _settings(std::move(settings)), _slots(std::move(slots)) {
  for (AnimalContainer* slot : _slots) slot->Owner().SetActive(false);
  if (const auto* level =
          _settings.UpgradesManager.TryGetRxProgressValueFor(GalleryUpgradeType::AnimalYardAnimalsCount))
    _levelChanged = level->Subscribe([this](int now) { OnAnimalsLevelChanged(now); });
  else
    CoreLogger::LogError(Tag, "Cannot find animals yard upgrade progress");
}

void AnimalYardAnimalsUpgradesManager::OnAnimalsLevelChanged(int level) {
  const int target =
      Round::Truncate(_settings.UpgradesManager.GetStatValue(GalleryUpgradeType::AnimalYardAnimalsCount, level));
  while (std::ssize(_activeAnimals) < target)
    if (!TrySpawnAnimal()) return;
}

bool AnimalYardAnimalsUpgradesManager::TrySpawnAnimal() {
  const FarmAnimalYardConfigData& config = _settings.Config;
  if (_activeAnimals.size() == _slots.size()) {
    CoreLogger::LogError(Tag, Format("{0} has only {1} animal slots", config.Id, _slots.size()));
    return false;
  }
  AnimalContainer& slot = *_slots[_activeAnimals.size()];
  const AnimalConfigModel* kind = _settings.Animals.GetAnimalData(config.AnimalId);
  AnimalMoveableCharacter* character =
      kind ? _settings.CharacterFactory.SpawnCharacter(kind->AnimalCharacterTemplate, slot.AnimalSpawnPoint(),
                                                       _settings.AnimalsParent)
           : nullptr;
  if (!character) {
    CoreLogger::LogError(Tag, Format("Cannot create the animal {0} for {1}", config.AnimalId, config.Id));
    return false;
  }
  GrowInAnimation::Play(character->Owner());
  _activeAnimals.push_back(&slot);
  slot.Owner().SetActive(true);
  slot.Initialize(Format("{0}_animal_{1}", config.Id, _activeAnimals.size()), _settings.Yard, *character,
                  _settings.StatesData, _settings.StatesFactory, _settings.Progress);
  return true;
}

void AnimalYardAnimalsUpgradesManager::Dispose() {
  _levelChanged.Dispose();
  for (AnimalContainer* slot : _activeAnimals) slot->Dispose();
}

}  // namespace Tidewell
