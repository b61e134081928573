#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/IKeysProviderConfig.h"

namespace Tidewell {

class AnimalMoveableCharacter;

// One kind of animal.
struct AnimalConfigModel {
  FIELDS(AnimalConfigModel) {
    FIELD(ID).Name("_id").Required();
    CONFIG_FIELD(AnimalCharacterTemplate).Required();
  }
  std::string ID;
  TemplateRef<AnimalMoveableCharacter> AnimalCharacterTemplate;
};

// The kinds of animals of all farms.
class AnimalsConfig : public IKeysProviderConfig {
 public:
  FIELDS(AnimalsConfig) { FIELD(_animals); }
  // The first entry with that id, or null.
  const AnimalConfigModel* GetAnimalData(const std::string& id) const;
  std::vector<std::string> GetKeys() const override;

 private:
  std::vector<AnimalConfigModel> _animals;
};

}  // namespace Tidewell
