#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "engine/core/Rounding.h"

namespace Tidewell {

void ManufactureConverterProductRecipe::DescribeFields(FieldList<ManufactureConverterProductRecipe>& f) {
  FIELD(_requiredProduct).Required();
  FIELD(_outcomeProduct).Required();
}

void ManufactureConverterConfigData::DescribeFields(FieldList<ManufactureConverterConfigData>& f) {
  FIELD(_maxLoadCapacity).Range(1, 10000).Required();
  FIELD(_productionTimeSeconds).Range(0.1, 86400).Required();
  FIELD(_shouldCalculateOfflineConversion).Tip("catch up on the time during which the game was closed");
}

void ManufactureProductSourceConfigData::DescribeFields(FieldList<ManufactureProductSourceConfigData>& f) {
  FIELD(_maxFillCapacity).Range(1, 10000).Required();
  FIELD(_refillTimeSeconds).Range(0, 86400).Required();
  FIELD(_workerDelay).Range(0, 600).Tip("a worker's pause after each product");
  FIELD(_playerDelay).Range(0, 600).Tip("the player's pause after each product");
  FIELD(_delayBeforeChangeMesh).Range(0, 600).Tip("from the start of a step until the tool strikes");
  FIELD(_instrumentTemplate);
  FIELD(_vfxTemplate);
  FIELD(_emptyMesh).Model().Required();
  FIELD(_filledMeshes).Required().Tip("fullest first");
  FIELD(_workerInteractionData).Required();
}

const std::string& ManufactureProductSourceConfigData::GetMeshAccordingToFill(int fill) const {
  if (fill <= 0 || _filledMeshes.empty()) return _emptyMesh;
  if (fill >= _maxFillCapacity) return _filledMeshes.front();
  const int count = static_cast<int>(_filledMeshes.size());
  const float fillPerMesh = static_cast<float>(_maxFillCapacity) / static_cast<float>(count);
  const int index = count - Round::Truncate(static_cast<float>(fill) / fillPerMesh);
  return _filledMeshes[static_cast<std::size_t>(std::clamp(index, 0, count - 1))];
}

void ManufactureWorkersAiConfigData::DescribeFields(FieldList<ManufactureWorkersAiConfigData>& f) {
  FIELD(_minProductSourceInteractionCount).Range(1, 1000);
  FIELD(_maxProductSourceInteractionCount).Range(1, 1000);
  FIELD(_workerIdleTimeoutSeconds).Range(0, 600).Tip("unused: all workers pause for the same time");
  f.Check(&ManufactureWorkersAiConfigData::FindMistake);
}

std::string ManufactureWorkersAiConfigData::FindMistake() const {
  if (_minProductSourceInteractionCount > _maxProductSourceInteractionCount)
    return "the minimum count is above the maximum";
  return {};
}

void ManufactureConfigData::DescribeFields(FieldList<ManufactureConfigData>& f) {
  FIELD(_id).Required();
  FIELD(_converterRecipe).Required();
  FIELD(_converterConfigData).Required();
  FIELD(_productSourcesConfigData).Required();
  FIELD(_workersAiConfigData);
  FIELD(_upgradesConfigData).Required();
}

void ManufacturesGroupConfig::DescribeFields(FieldList<ManufacturesGroupConfig>& f) { FIELD(_manufacturesConfigData); }

const ManufactureConfigData* ManufacturesGroupConfig::GetManufactureConfigById(const std::string& id) const {
  const auto found = std::ranges::find(_manufacturesConfigData, id, &ManufactureConfigData::Id);
  return found != _manufacturesConfigData.end() ? &*found : nullptr;
}

}  // namespace Tidewell
