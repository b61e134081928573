/*
 * Finds the caption of a bundle for one mall by scanning ShopNames in order, so the first of two
 * entries with the same LevelNumber wins.
 */
#include "game/store/bundles/InAppBundlesConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

const InAppBundleConfigModel::ShopNameModel* InAppBundleConfigModel::GetShopNameModelByLevelNumber(
    int levelNumber) const {
  const auto found = std::ranges::find(ShopNames, levelNumber, &ShopNameModel::LevelNumber);
  // The pointer leads into ShopNames and becomes invalid once that vector changes.
  if (found != ShopNames.end()) return &*found;
  CoreLogger::LogError("InAppBundleConfigModel", Format("Level {0} not configured in config", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
