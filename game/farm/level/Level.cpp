/*
 * Creates a farm from its template, then starts and stops the galleries that it links to.
 */
#include "game/farm/level/Level.h"

#include <stdexcept>

#include "game/foundation/session/Navigator.h"

namespace Tidewell {

void Level::DescribeFields(FieldList<Level>& f) {
  FIELD(_playerCharacterPrefab).Required();
  FIELD(_defaultPlayerSpawnPos).Required();
  FIELD(_navigator).Required();
  FIELD(_galleries).Tip("galleries that need no purchase, in initialization order");
}

Level& Level::Factory::Create() {
  Level* level = _level.Instantiate(*_container);
  if (!level) throw std::runtime_error("There is no farm in " + _level.Address());
  // Bound before Initialize(), so the Navigator can already be resolved from the container while
  // the galleries start.
  _container->BindInstance(*level->_navigator);
  level->Initialize();
  return *level;
}

void Level::Initialize() {
  for (auto& gallery : _galleries) gallery->Initialize();
}

void Level::Dispose() {
  // Empty links are skipped here, whereas Initialize() expects each one to be set.
  for (auto& gallery : _galleries)
    if (gallery) gallery->Dispose();
}

}  // namespace Tidewell
