#include "game/farm/gardens/FarmGardenStatesData.h"

#include "engine/data/Assets.h"

namespace Tidewell {

void BaseFarmGardenStateData::DescribeFields(FieldList<BaseFarmGardenStateData>& f) {
  FIELD(_stateName).Required().Tip("also appears in analytics events");
  FIELD(_stateMesh).Required().Tip("model of the whole garden in this state");
  FIELD(_stateIcon).Required().Tip("model shown as the icon in the bubble");
  f.Check(&BaseFarmGardenStateData::FindMistake);
}

void FarmGardenGrowthStateData::DescribeFields(FieldList<FarmGardenGrowthStateData>& f) {
  f.Base<BaseFarmGardenStateData>();
  CONFIG_FIELD(YoungMesh).Tip("model for the first half of the growth time");
  f.Check(&FarmGardenGrowthStateData::FindMistake);
}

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
