#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/IKeysProviderConfig.h"

namespace Tidewell {

class AnimalMoveableCharacter;

// One kind of animal.
class AnimalConfigModel {
 public:
  FIELDS(AnimalConfigModel);
  const std::string& ID() const { return _id; }
  const TemplateRef<AnimalMoveableCharacter>& AnimalCharacterTemplate() const { return _animalCharacterTemplate; }

 private:
  std::string _id;
  TemplateRef<AnimalMoveableCharacter> _animalCharacterTemplate;
};

// The kinds of animals of all farms.
class AnimalsConfig : public IKeysProviderConfig {
 public:
  FIELDS(AnimalsConfig);
  // The first entry with that id, or null.
  const AnimalConfigModel* GetAnimalData(const std::string& id) const;
  std::vector<std::string> GetKeys() const override;

 private:
  std::vector<AnimalConfigModel> _animals;
};

}  // namespace Tidewell
