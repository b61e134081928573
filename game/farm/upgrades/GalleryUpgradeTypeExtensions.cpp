/*
 * Sorts upgrade types into three groups that do not overlap: workers, staff zone and the gallery
 * itself. Two predicates define the first two groups, and Choose applies them to a list.
 */
#include "game/farm/upgrades/GalleryUpgradeTypeExtensions.h"

namespace Tidewell {
namespace {

bool ActsOnWorkers(GalleryUpgradeType type) {
  return type == GalleryUpgradeType::WorkersSpeed || type == GalleryUpgradeType::WorkersCapacity ||
         type == GalleryUpgradeType::HotelHomesWorkerDurationCleaning;
}
bool ActsOnStaffZone(GalleryUpgradeType type) { return type == GalleryUpgradeType::WorkersCount; }

// The search in the result drops repeats: WorkersCount, WorkersSpeed, WorkersCount gives just one
// WorkersCount for the staff zone.
template <class Fits>
GalleryUpgradeTypeExtensions::Types Choose(const GalleryUpgradeTypeExtensions::Types& types, Fits fits) {
  GalleryUpgradeTypeExtensions::Types chosen;
  for (const GalleryUpgradeType type : types)
    if (fits(type) && std::find(chosen.begin(), chosen.end(), type) == chosen.end()) chosen.push_back(type);
  return chosen;
}

}  // namespace

GalleryUpgradeTypeExtensions::Types GalleryUpgradeTypeExtensions::GetWorkersUpgradeTypes(const Types& types) {
  return Choose(types, ActsOnWorkers);
}

GalleryUpgradeTypeExtensions::Types GalleryUpgradeTypeExtensions::GetStaffZoneUpgradeTypes(const Types& types) {
  return Choose(types, ActsOnStaffZone);
}

GalleryUpgradeTypeExtensions::Types GalleryUpgradeTypeExtensions::GetGalleryUpgradeTypes(const Types& types) {
  // Being the remainder, this group also receives a newly added type until a predicate claims it.
  return Choose(types, [](GalleryUpgradeType type) { return !ActsOnWorkers(type) && !ActsOnStaffZone(type); });
}

std::string GalleryUpgradeTypeExtensions::GetUniqueUpgradeId(GalleryUpgradeType type, const std::string& galleryId) {
  // Contains the enumerator's name, so renaming an enumerator changes the id.
  return galleryId + "_" + EnumName(type);
}

}  // namespace Tidewell
