/*
 * Searches the configured animals in their listed order, by a plain scan.
 */
#include "game/farm/animals/AnimalsConfig.h"

namespace Tidewell {

const AnimalConfigModel* AnimalsConfig::GetAnimalData(const std::string& id) const {
  for (const auto& animal : _animals)
    if (animal.ID == id) return &animal;
  return nullptr;
}

std::vector<std::string> AnimalsConfig::GetKeys() const {
  std::vector<std::string> keys;
  // Keys keep the config's order, and a repeated id appears repeatedly.
  for (const auto& animal : _animals) keys.push_back(animal.ID);
  return keys;
}

}  // namespace Tidewell
