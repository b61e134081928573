/*
 * Describes the fields of the farm configuration, checks that its parts fit together and finds
 * entries by id. Zones and plants are separate lists joined by a string, since a plant's GardenId
 * names the Id of its zone. Lookups scan a list and return the first match. The pointers they
 * return lead into the config's own data, which must therefore outlive its users and keep its
 * lists unchanged.
 */
#include "game/farm/galleries/FarmGalleryConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

// Serves the zone lookup and the plant lookup alike, as both are keyed by the garden zone id.
void ReportMissing(const std::string& id) {
  CoreLogger::LogError("FarmGalleryConfig", "Cannot get " + id + " garden zone config");
}

}  // namespace

void FarmGalleryConfig::DescribeFields(FieldList<FarmGalleryConfig>& f) {
  CONFIG_FIELD(WaterGeneratorConfigData).Required();
  FIELD(AIConfigData).Name("_aiConfigData").Tip("the farm work of hotel visitors");
  CONFIG_FIELD(PlantConfigs).Required();
  CONFIG_FIELD(GardenZones).Required();
  CONFIG_FIELD(WaterContainerFilledMesh).Model().Tip("shown in a water trough while it is not empty");
  FIELD(AnimalStates).Name("_animalStatesData");
  // Not required, unlike the garden lists, so a farm may have no yards.
  CONFIG_FIELD(AnimalYards);
  f.Check(&FarmGalleryConfig::FindMistake);
}

// Gardens are activated by observing the FarmGardensCount level, which exists only if that upgrade is offered.
std::string FarmGardenZoneConfigData::FindMistake() const {
  using enum GalleryUpgradeType;
  // Zero is rejected like a negative value: a FarmGardensCount that starts at 0 is reported, while
  // 1 passes.
  for (const GalleryUpgradeType type : {FarmGardensCount, FarmGardenGrowthTime, FarmGardenInteractionTime})
    if (UpgradesConfigData.GetStartValueFor(type) <= 0) return Id + " needs a start value for " + EnumName(type);
  const auto offered = UpgradesConfigData.GetUpgradableTypes();
  if (std::find(offered.begin(), offered.end(), FarmGardensCount) == offered.end())
    return Id + " has no plots as long as " + EnumName(FarmGardensCount) + " isn't offered";
  return {};
}

std::string FarmGalleryConfig::FindMistake() const {
  // With zones A and B and a single plant whose GardenId is A, the result is "nothing grows on B".
  // The search stops at the first such zone.
  for (auto& zone : GardenZones) {
    const auto isHere = [&](const FarmPlantConfigData& plant) { return plant.GardenId == zone.Id; };
    if (std::none_of(PlantConfigs.begin(), PlantConfigs.end(), isHere)) return "nothing grows on " + zone.Id;
  }
  return {};
}

const FarmGardenZoneConfigData* FarmGalleryConfig::GetGardenZoneConfigData(const std::string& id) const {
  for (auto& zone : GardenZones)
    if (zone.Id == id) return &zone;
  ReportMissing(id);
  return nullptr;
}

std::vector<const IStateData*> FarmGalleryConfig::GetGardenStatesData(const std::string& gardenZoneId) const {
  std::vector<const IStateData*> states;
  for (auto& plant : PlantConfigs) {
    // Only the first plant of a zone counts, because the function returns after copying its
    // states. A later plant with the same GardenId is ignored.
    if (plant.GardenId != gardenZoneId) continue;
    for (auto& state : plant.PlantConfig->GardenStatesData) states.push_back(state.get());
    return states;
  }
  ReportMissing(gardenZoneId);
  return states;
}

std::vector<const IStateData*> FarmGalleryConfig::AnimalStatesData() const {
  std::vector<const IStateData*> states;
  // Null entries are skipped: three entries with a null in the middle give two states, in their
  // original order.
  for (auto& state : AnimalStates)
    if (state) states.push_back(state.get());
  return states;
}

// The id is the purchasable object id of the yard's area. On null, FarmGallery leaves that yard
// unstarted and goes on with the others.
const FarmAnimalYardConfigData* FarmGalleryConfig::GetAnimalYardConfigData(const std::string& id) const {
  for (auto& yard : AnimalYards)
    if (yard.Id == id) return &yard;
  CoreLogger::LogError("FarmGalleryConfig", "Cannot get " + id + " animal yard config");
  return nullptr;
}

}  // namespace Tidewell
