#pragma once
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"

namespace Tidewell {

// Name and icon of the AnimalYardAnimalsCount upgrade for one kind of animal.
class AnimalCountUpgradeTypeViewData {
 public:
  FIELDS(AnimalCountUpgradeTypeViewData);
  const std::string& ID() const { return _id; }
  const std::string& DisplayName() const { return _displayName; }
  const std::string& UpgradeIcon() const { return _upgradeIcon; }

 private:
  std::string _id;
  std::string _displayName;
  std::string _upgradeIcon;
};

class AnimalCountUpgradeTypeViewsConfig {
 public:
  FIELDS(AnimalCountUpgradeTypeViewsConfig);
  // Null if the kind has no entry.
  const AnimalCountUpgradeTypeViewData* Find(const std::string& animalId) const;
  // Logs an error and returns nothing if the kind has no entry.
  std::optional<GalleryUpgradeTypeViewData> GetViewDataFor(const std::string& animalId) const;

 private:
  std::vector<AnimalCountUpgradeTypeViewData> _upgradeTypeViewsData;
};

}  // namespace Tidewell
