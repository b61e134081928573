#pragma once
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

// Saved upgrade levels of one gallery or zone.
struct GalleryProgressModel {
  FIELDS(GalleryProgressModel) { FIELD(UpgradesProgress).NonNegative(); }
  // False for a loaded model until AddMissingTypes has been called.
  Property<bool> HasAllTypes;

  GalleryProgressModel() = default;  // for deserialization
  explicit GalleryProgressModel(const std::vector<GalleryUpgradeType>& types) { AddMissingTypes(types); }

  // Starts each of the offered `types` at level 0 unless it has a level. A save may predate an upgrade.
  void AddMissingTypes(const std::vector<GalleryUpgradeType>& types) {
    for (const GalleryUpgradeType type : types) UpgradesProgress[type];
    HasAllTypes = true;
  }

  OrderedMap<GalleryUpgradeType, Property<int>> UpgradesProgress;

  // Null for an upgrade that was neither saved nor passed to AddMissingTypes.
  Property<int>* TryGetRxProgressValueFor(GalleryUpgradeType type) { return UpgradesProgress.Find(type); }
  int GetProgressValueFor(GalleryUpgradeType type) const {
    const Property<int>* level = UpgradesProgress.Find(type);
    return level ? level->Get() : 0;
  }
  void Clear() { UpgradesProgress.Clear(); }
};

}  // namespace Tidewell
