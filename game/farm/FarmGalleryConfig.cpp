/*
 * Finds a garden zone's config, and the state data of its plant, by the zone's id. Both searches
 * go through a list in order and take the first match; an id without a match is logged.
 */
#include "game/farm/FarmGalleryConfig.h"

#include "framework/core/CoreLogger.h"

namespace Tidewell {
namespace {

void ReportMissing(const std::string& id) {
  CoreLogger::LogError("FarmGalleryConfig", "Cannot get " + id + " garden zone config");
}

}  // namespace

// The result points into _gardenZones, so it is good only while that list stays unchanged. Null if
// the id is unknown.
const FarmGardenZoneConfigData* FarmGalleryConfig::GetGardenZoneConfigData(const std::string& id) const {
  for (auto& zone : _gardenZones)
    if (zone.Id() == id) return &zone;
  ReportMissing(id);
  return nullptr;
}

std::vector<const IStateData*> FarmGalleryConfig::GetGardenStatesData(const std::string& gardenZoneId) const {
  std::vector<const IStateData*> states;
  for (auto& plant : _plantConfigs) {
    // Only the first plant of a garden counts. If it has no states, the list comes back empty
    // without an error.
    if (plant.GardenId() != gardenZoneId) continue;
    for (auto& state : plant.PlantConfig().GardenStatesData()) states.push_back(state.get());
    return states;
  }
  ReportMissing(gardenZoneId);
  return states;
}

}  // namespace Tidewell
