#pragma once
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"

namespace Tidewell {

// Name and icon of the AnimalYardAnimalsCount upgrade for one kind of animal.
struct AnimalCountUpgradeTypeViewData {
  FIELDS(AnimalCountUpgradeTypeViewData) {
    FIELD(ID).Name("_id").Required().Tip("id in AnimalsConfig");
    CONFIG_FIELD(DisplayName).Required();
    CONFIG_FIELD(UpgradeIcon).Model();
  }
  std::string ID;
  std::string DisplayName;
  std::string UpgradeIcon;
};

struct AnimalCountUpgradeTypeViewsConfig {
  FIELDS(AnimalCountUpgradeTypeViewsConfig) { CONFIG_FIELD(UpgradeTypeViewsData); }
  std::vector<AnimalCountUpgradeTypeViewData> UpgradeTypeViewsData;

  // Null if the kind has no entry.
  const AnimalCountUpgradeTypeViewData* Find(const std::string& animalId) const;
  // Logs an error and returns nothing if the kind has no entry.
  std::optional<GalleryUpgradeTypeViewData> GetViewDataFor(const std::string& animalId) const;
};

}  // namespace Tidewell
