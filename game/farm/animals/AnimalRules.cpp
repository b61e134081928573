/*
 * Compares each animal yard in a farm with its gallery data and reports what would leave animals
 * stuck or unnamed. CheckAnimals starts from the purchase areas, finds the config by the
 * purchasable id, and passes it to the helpers for the animal kind, the troughs and the walk
 * paths. Problems are collected in the shared FarmCheck, so one mistake doesn't hide the next.
 */
#include "game/farm/animals/AnimalCountUpgradeTypeViewsConfig.h"
#include "game/farm/animals/AnimalStatesData.h"
#include "game/farm/animals/AnimalYard.h"
#include "game/farm/animals/AnimalYardPurchaseArea.h"
#include "game/farm/animals/AnimalsConfig.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/level/FarmCheck.h"

#include <algorithm>

namespace Tidewell {
namespace {

using enum GalleryUpgradeType;

// Reports at most one problem: the view entry is looked up only when the animal itself is known.
void CheckKind(FarmCheck& check, const FarmAnimalYardConfigData& config) {
  const std::string& kind = config.AnimalId;
  if (!Assets::Load<AnimalsConfig>("data/AnimalsConfig.json").GetAnimalData(kind))
    check.Report(config.Id + " keeps the unknown animal " + kind);
  else if (!Assets::Load<AnimalCountUpgradeTypeViewsConfig>("data/AnimalCountUpgradeTypeViewsConfig.json").Find(kind))
    check.Report(config.Id + " keeps " + kind + ", whose count upgrade has no name and icon");
}

// An animal waits until the trough holds its whole meal.
void CheckTroughs(FarmCheck& check, const FarmAnimalYardConfigData& config) {
  const IGalleryUpgradesConfigData& upgrades = config.UpgradesConfigData;
  // The scene sets no limit on trough places, so the largest int is passed where the animal count
  // passes its number of slots.
  check.CheckCountUpgrade(upgrades, AnimalYardFoodContainersCapacity, std::numeric_limits<int>::max(), config.Id,
                          "trough places");
  // The start value counts, because a meal must fit before any upgrade is bought. With a capacity
  // of 4, a meal of 4 passes and a meal of 5 is reported.
  const int capacity = static_cast<int>(upgrades.GetStartValueFor(AnimalYardFoodContainersCapacity));
  for (const IStateData* state : check.Configs().FarmGalleryConfig->AnimalStatesData()) {
    // Drinking data derives from eating data, so this cast finds both kinds of meal and gives null
    // for walking and collecting.
    const auto* meal = dynamic_cast<const AnimalEatingStateData*>(state);
    if (meal && meal->RequiredProductCount > capacity)
      check.Report(Format("the troughs of {0} hold {1}, but {2} takes {3}", config.Id, capacity, meal->StateName(),
                          meal->RequiredProductCount));
  }
}

void CheckWalkPaths(FarmCheck& check, const AnimalYard& yard, const std::string& id) {
  if (yard.WalkPaths().empty()) check.Report(id + " has no walk path");
  for (const AnimalYard::AnimalWalkPath& path : yard.WalkPaths()) {
    // Comparing with the first point is enough: if no point differs from it, all are at one place.
    // Positions are compared, so two objects at the same spot count as one. A, A, B passes, while
    // A, A is reported. An empty path is reported too, and front() is never called on it.
    const auto isApartFromFirst = [&](const Link<SceneObject>& point) {
      return point->Position() != path.PathPoints.front()->Position();
    };
    if (std::ranges::none_of(path.PathPoints, isApartFromFirst))
      check.Report(id + " has a walk path without two distinct points");
  }
}

}  // namespace

void CheckAnimals(FarmCheck& check) {
  const FarmGalleryConfig& gallery = *check.Configs().FarmGalleryConfig;
  const auto areas = check.Components<AnimalYardPurchaseArea>();
  // A farm without yards needs no animal states or water model, so the gallery checks below don't
  // apply to it.
  if (areas.empty()) return;
  if (gallery.AnimalStatesData().empty()) check.Report("it has a yard, but its gallery has no animal states");
  if (gallery.WaterContainerFilledMesh.empty()) check.Report("it has a yard, but no model for a filled water trough");

  for (const auto* area : areas) {
    const std::string& id = area->PurchasableObjectId();
    const FarmAnimalYardConfigData* config = gallery.GetAnimalYardConfigData(id);
    if (!config) {
      check.Report(id + " isn't described in the farm's gallery");
      // The remaining checks read the config, so this area is skipped and the next one is still
      // checked.
      continue;
    }
    check.ExpectProduct(config->RequireFoodProductId, id);
    check.AddProduct(config->ProducedProductId, id);
    check.AddUpgrades(id, config->UpgradesConfigData);
    check.CheckStartValues(config->UpgradesConfigData, {AnimalYardAnimalsWalkTime}, id);
    CheckKind(check, *config);
    CheckTroughs(check, *config);
    for (const auto* yard : area->Owner().GetAllInChildren<AnimalYard>()) {
      // The slots are counted in the scene and the upgrade values come from the config, so this
      // catches a change made on one side only.
      check.CheckCountUpgrade(config->UpgradesConfigData, AnimalYardAnimalsCount, yard->AnimalSlotsCount(), id,
                              "animal slots");
      CheckWalkPaths(check, *yard, id);
    }
  }
}

}  // namespace Tidewell
