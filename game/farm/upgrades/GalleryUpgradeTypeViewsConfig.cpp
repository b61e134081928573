#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

const GalleryUpgradeTypeViewData* GalleryUpgradeTypeViewsConfig::GetViewDataFor(GalleryUpgradeType type) const {
  for (auto& view : _upgradeTypeViewsData)
    if (view.UpgradeType() == type) return &view;
  CoreLogger::LogError("GalleryUpgradeTypeViewsConfig",
                       Format("Cannot get view data for {0} gallery upgrade type", type));
  return nullptr;
}

}  // namespace Tidewell
