/*
 * Sets the limits for product source settings, chooses a source's mesh from its fill, checks the
 * workers' step bounds and looks up a manufacture by id.
 */
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "engine/core/Rounding.h"

namespace Tidewell {

void ManufactureProductSourceConfigData::DescribeFields(FieldList<ManufactureProductSourceConfigData>& f) {
  CONFIG_FIELD(MaxFillCapacity).Range(1, 10000).Required();
  CONFIG_FIELD(RefillTimeSeconds).Range(0, 86400).Required();
  CONFIG_FIELD(WorkerDelay).Range(0, 600).Tip("a worker's pause after each product");
  CONFIG_FIELD(PlayerDelay).Range(0, 600).Tip("the player's pause after each product");
  CONFIG_FIELD(DelayBeforeChangeMesh).Range(0, 600).Tip("from the start of a step until the tool strikes");
  CONFIG_FIELD(InstrumentTemplate);
  CONFIG_FIELD(VfxTemplate);
  CONFIG_FIELD(EmptyMesh).Model().Required();
  CONFIG_FIELD(FilledMeshes).Required().Tip("fullest first");
  CONFIG_FIELD(WorkerInteractionData).Required();
}

const std::string& ManufactureProductSourceConfigData::GetMeshAccordingToFill(int fill) const {
  if (fill <= 0 || FilledMeshes.empty()) return EmptyMesh;
  if (fill >= MaxFillCapacity) return FilledMeshes.front();
  const int count = static_cast<int>(FilledMeshes.size());
  const float fillPerMesh = static_cast<float>(MaxFillCapacity) / static_cast<float>(count);
  // Partly filled sources share the meshes in equal bands. With capacity 9 and 3 meshes a band is
  // 3: fill 8 gives 3 - 2 = 1, fill 3 gives 2, and fill 2 gives 3, which the clamp turns into 2,
  // the last mesh.
  const int index = count - Round::Truncate(static_cast<float>(fill) / fillPerMesh);
  return FilledMeshes[static_cast<std::size_t>(std::clamp(index, 0, count - 1))];
}

// Equal bounds are accepted and give a fixed number of steps. An empty text means no mistake.
std::string ManufactureWorkersAiConfigData::FindMistake() const {
  if (MinProductSourceInteractionCount > MaxProductSourceInteractionCount)
    return "the minimum count is above the maximum";
  return {};
}

// The pointer leads into the vector, so it is valid only while the vector is unchanged.
const ManufactureConfigData* ManufacturesGroupConfig::GetManufactureConfigById(const std::string& id) const {
  const auto found = std::ranges::find(ManufacturesConfigData, id, &ManufactureConfigData::Id);
  return found != ManufacturesConfigData.end() ? &*found : nullptr;
}

}  // namespace Tidewell
