/*
 * Lists the fields of a layout and turns the configured layout into a level template on first
 * request.
 */
#include "game/metamap/level/MapLayout.h"

#include "engine/data/ProblemLog.h"
#include "game/metamap/level/MapLevelBuilder.h"

namespace Tidewell {

void MapLayout::Symbol::DescribeFields(FieldList<Symbol>& f) {
  FIELD(Hex).Required();
  FIELD(Decor).Model();
  FIELD(Title);
}

void MapLayout::DescribeFields(FieldList<MapLayout>& f) {
  FIELD(Level).Required();
  FIELD(RegionTemplate).Required();
  FIELD(Driveway).Required().Tip("joins a building to a road that lies towards +x");
  FIELD(Legend).Required();
  FIELD(Rows).Required();
  FIELD(Clusters).Required();
  FIELD(Roads);
}

const Template& MapLevelsConfig::FirstMapLevelPrefab() const {
  // Later calls return the template kept in Built, so the layout is built once and its mistakes
  // are not logged again at every request.
  if (!Built) {
    TaskScope::Enter enter(TaskScope::Program());  // the config outlives the module that asks first
    Problems problems;
    Built = BuildMapLevel(FirstMapLevelLayout, problems);
    LogAssetProblems(problems);
  }
  return *Built;
}

}  // namespace Tidewell
