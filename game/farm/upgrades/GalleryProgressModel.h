#pragma once
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

// How far each upgrade of one place has come.
class GalleryProgressModel {
 public:
  FIELDS(GalleryProgressModel);
  GalleryProgressModel() = default;  // to be filled from a file
  explicit GalleryProgressModel(const std::vector<GalleryUpgradeType>& types) {
    for (const GalleryUpgradeType type : types) UpgradesProgress[type];
  }

  OrderedMap<GalleryUpgradeType, Property<int>> UpgradesProgress;

  // Null for an upgrade that the place didn't have yet when this was saved.
  Property<int>* TryGetRxProgressValueFor(GalleryUpgradeType type) { return UpgradesProgress.Find(type); }
  int GetProgressValueFor(GalleryUpgradeType type) const {
    const Property<int>* level = UpgradesProgress.Find(type);
    return level ? level->Get() : 0;
  }
  void Clear() { UpgradesProgress.Clear(); }
};

}  // namespace Tidewell
