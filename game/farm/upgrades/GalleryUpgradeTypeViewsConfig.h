#pragma once
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

class GalleryUpgradeTypeViewData {
 public:
  FIELDS(GalleryUpgradeTypeViewData);
  GalleryUpgradeTypeViewData() = default;
  GalleryUpgradeTypeViewData(GalleryUpgradeType upgradeType, std::string upgradeDisplayName, std::string upgradeIcon)
      : _upgradeType(upgradeType),
        _upgradeDisplayName(std::move(upgradeDisplayName)),
        _upgradeIcon(std::move(upgradeIcon)) {}
  GalleryUpgradeType UpgradeType() const { return _upgradeType; }
  const std::string& UpgradeDisplayName() const { return _upgradeDisplayName; }
  const std::string& UpgradeIcon() const { return _upgradeIcon; }
  // The text for a value of the stat.
  std::string FormatValue(float statValue) const;
  // For a stat that is an index: its values are shown as the elements of this table.
  void SetValuesByIndex(std::vector<float> values) { _valuesByIndex = std::move(values); }

 private:
  GalleryUpgradeType _upgradeType = GalleryUpgradeType::WorkersSpeed;
  std::string _upgradeDisplayName;
  std::string _upgradeIcon;
  std::string _valueFormat = "{0:0.#}";
  std::vector<float> _valuesByIndex;
};

// Default name, icon and value format of each upgrade type.
class GalleryUpgradeTypeViewsConfig {
 public:
  FIELDS(GalleryUpgradeTypeViewsConfig);
  // Logs an error and returns null if the type has no entry.
  const GalleryUpgradeTypeViewData* GetViewDataFor(GalleryUpgradeType type) const;

 private:
  std::vector<GalleryUpgradeTypeViewData> _upgradeTypeViewsData;
};

}  // namespace Tidewell
