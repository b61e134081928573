/*
 * Lists the kinds of state data a garden can have, and checks that the models named by a state
 * exist.
 */
#include "game/farm/FarmGardenStatesData.h"

#include "engine/data/Assets.h"

namespace Tidewell {

const KindList<BaseFarmGardenStateData>& BaseFarmGardenStateData::Kinds() {
  static const auto kinds = KindList<BaseFarmGardenStateData>::Of<FarmGardenSeedStateData, FarmGardenWaterStateData,
                                                                  FarmGardenGrowthStateData, FarmGardenHarvestStateData>();
  return kinds;
}

// An empty text means no mistake. The mesh is checked before the icon: "Carrot" needs
// models/Carrot.glb.
std::string BaseFarmGardenStateData::FindMistake() const {
  for (const std::string& model : {_stateMesh, _stateIcon})
    if (!Assets::Exists("models/" + model + ".glb")) return "there is no model \"" + model + "\"";
  return {};
}

}  // namespace Tidewell
