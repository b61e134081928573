/*
 * Formats stat values for display and finds the view data of an upgrade type.
 */
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

std::string GalleryUpgradeTypeViewData::FormatValue(float statValue) const {
  if (ValuesByIndex.empty()) return Format(ValueFormat, statValue);
  // The clamp keeps the index in the table and the cast drops the fraction: with 3 elements, 1.9
  // gives index 1 and 5 gives index 2.
  const float index = std::clamp(statValue, 0.0f, static_cast<float>(ValuesByIndex.size() - 1));
  return Format(ValueFormat, ValuesByIndex[static_cast<std::size_t>(index)]);
}

// The first entry of the type wins. The pointer leads into the vector, so changing the vector can
// invalidate it.
const GalleryUpgradeTypeViewData* GalleryUpgradeTypeViewsConfig::GetViewDataFor(GalleryUpgradeType type) const {
  for (auto& view : UpgradeTypeViewsData)
    if (view.UpgradeType == type) return &view;
  CoreLogger::LogError("GalleryUpgradeTypeViewsConfig",
                       Format("Cannot get view data for {0} gallery upgrade type", type));
  return nullptr;
}

}  // namespace Tidewell
