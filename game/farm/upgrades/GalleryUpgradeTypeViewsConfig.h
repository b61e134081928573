#pragma once
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Tidewell {

struct GalleryUpgradeTypeViewData {
  FIELDS(GalleryUpgradeTypeViewData) {
    CONFIG_FIELD(UpgradeType).Required();
    CONFIG_FIELD(UpgradeDisplayName).Required();
    CONFIG_FIELD(UpgradeIcon).Model();
    CONFIG_FIELD(ValueFormat).Tip("format of the stat's value");
  }
  GalleryUpgradeType UpgradeType = GalleryUpgradeType::WorkersSpeed;
  std::string UpgradeDisplayName;
  std::string UpgradeIcon;
  std::string ValueFormat = "{0:0.#}";
  std::vector<float> ValuesByIndex;

  GalleryUpgradeTypeViewData() = default;
  GalleryUpgradeTypeViewData(GalleryUpgradeType upgradeType, std::string upgradeDisplayName, std::string upgradeIcon)
      : UpgradeType(upgradeType),
        UpgradeDisplayName(std::move(upgradeDisplayName)),
        UpgradeIcon(std::move(upgradeIcon)) {}
  // The text for a value of the stat.
  std::string FormatValue(float statValue) const;
  // For a stat that is an index: its values are shown as the elements of this table.
  void SetValuesByIndex(std::vector<float> values) { ValuesByIndex = std::move(values); }
};

// Default name, icon and value format of each upgrade type.
struct GalleryUpgradeTypeViewsConfig {
  FIELDS(GalleryUpgradeTypeViewsConfig) { CONFIG_FIELD(UpgradeTypeViewsData).Required(); }
  std::vector<GalleryUpgradeTypeViewData> UpgradeTypeViewsData;

  // Logs an error and returns null if the type has no entry.
  const GalleryUpgradeTypeViewData* GetViewDataFor(GalleryUpgradeType type) const;
};

}  // namespace Tidewell
