#include "game/farm/gardens/FarmGardenStatesData.h"

#include "engine/data/Assets.h"

namespace Tidewell {

const KindList<BaseFarmGardenStateData>& BaseFarmGardenStateData::Kinds() {
  static const auto kinds =
      KindList<BaseFarmGardenStateData>::Of<FarmGardenSeedStateData, FarmGardenWaterStateData,
                                            FarmGardenGrowthStateData, FarmGardenHarvestStateData>();
  return kinds;
}

std::string BaseFarmGardenStateData::FindModelMistake(const std::string& model) {
  return Assets::Exists("models/" + model + ".glb") ? std::string() : "there is no model \"" + model + "\"";
}

std::string BaseFarmGardenStateData::FindMistake() const {
  const std::string mistake = FindModelMistake(_stateMesh);
  return mistake.empty() ? FindModelMistake(_stateIcon) : mistake;
}

}  // namespace Tidewell
