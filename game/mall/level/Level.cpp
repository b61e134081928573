/*
 * Builds a mall's environment from its template and takes it down again. Level::Factory::Create()
 * instantiates the level, makes its Navigator available in the container, creates the thief and
 * then initializes the spawners and the thief. Level::Dispose() disposes the spawners and the
 * entrance, which in turn disposes its purchase area and its money.
 */
#include "game/mall/level/Level.h"

#include <stdexcept>

#include "game/foundation/session/Navigator.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/activities/ThiefCharacter.h"
#include "game/mall/purchase/OldPurchaseArea.h"

namespace Tidewell {

void MallEntrance::DescribeFields(FieldList<MallEntrance>& f) {
  FIELD(_entrancePurchaseArea).Required();
  FIELD(_entranceMoneyStack).Required();
  FIELD(_entranceUnlockedVfx).Required().Tip("activated when the player has paid");
}

void MallEntrance::Dispose() {
  if (_entrancePurchaseArea) _entrancePurchaseArea->Dispose();
  if (_entranceMoneyStack) _entranceMoneyStack->Dispose();
}

namespace Mall {

void Level::DescribeFields(FieldList<Level>& f) {
  FIELD(_playerCharacterPrefab).Required();
  FIELD(_defaultPlayerSpawnPos).Required();
  FIELD(_navigator).Required();
  FIELD(_spawners).Required().Tip("each plot needs one");
  FIELD(_mallZonesParent).Required();
  FIELD(_mallEntrance).Required();
  FIELD(_defaultExitPoint).Required();
  FIELD(_thiefCharacterPrefab).Required();
  FIELD(_thiefRoot);
  FIELD(_thiefStartPoints).Required();
}

Level& Level::Factory::Create() {
  Level* level = _level.Instantiate(*_container);
  if (!level) throw std::runtime_error("There is no mall in " + _level.Address());
  // Bound before the thief is instantiated from the same container, so that the thief can receive
  // the Navigator.
  _container->BindInstance(*level->_navigator);
  level->_thiefCharacter = level->_thiefCharacterPrefab.Instantiate(*_container, level->_thiefRoot.Get());
  if (!level->_thiefCharacter) throw std::runtime_error("There is no thief in " + _level.Address());
  // Has to follow the creation of the thief, which Initialize() uses without a test.
  level->Initialize();
  for (SpawnerModel& spawner : level->_spawners) _container->BindInstance(spawner);
  return *level;
}

void Level::Initialize() {
  // An entry without a spawner is skipped, as in Dispose().
  for (const SpawnerModel& model : _spawners)
    if (model.Spawner) model.Spawner->Initialize();
  _thiefCharacter->Initialize();
}

ThiefCharacter& Level::ThiefCharacter() const { return *_thiefCharacter; }

void Level::Dispose() {
  for (const SpawnerModel& model : _spawners)
    if (model.Spawner) model.Spawner->Dispose();
  if (_mallEntrance) _mallEntrance->Dispose();
}

}  // namespace Mall
}  // namespace Tidewell
