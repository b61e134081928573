/*
 * Looks up the name and icon of the animal-count upgrade by animal id and wraps them as view data
 * for the upgrade UI. The scan is linear and the first match wins, so a later entry with the same
 * id is never reached.
 */
#include "game/farm/animals/AnimalCountUpgradeTypeViewsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

const AnimalCountUpgradeTypeViewData* AnimalCountUpgradeTypeViewsConfig::Find(const std::string& animalId) const {
  for (const auto& view : UpgradeTypeViewsData)
    if (view.ID == animalId) return &view;
  return nullptr;
}

std::optional<GalleryUpgradeTypeViewData> AnimalCountUpgradeTypeViewsConfig::GetViewDataFor(
    const std::string& animalId) const {
  if (const auto* view = Find(animalId))
    return GalleryUpgradeTypeViewData(GalleryUpgradeType::AnimalYardAnimalsCount, view->DisplayName, view->UpgradeIcon);
  CoreLogger::LogError("AnimalCountUpgradeTypeViewsConfig", "Cannot get view data for " + animalId + " animal config");
  return std::nullopt;
}

}  // namespace Tidewell
