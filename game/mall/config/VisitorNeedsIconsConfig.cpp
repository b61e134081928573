/*
 * Finds the sprite name for a shop type or a product by scanning the list for that kind of key; if
 * a key occurs twice, the first entry wins.
 */
#include "game/mall/config/VisitorNeedsIconsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

const std::string* VisitorNeedsIconsConfig::GetNeedIconByShopType(ShopTypes shopType) const {
  for (auto& icon : NeedIconsByShopType) {
    // The pointer leads into the vector, so it must not outlive the config.
    if (icon.ShopType == shopType) return &icon.Sprite;
  }
  CoreLogger::LogError("VisitorNeedsIconsConfig", "Cannot get visitor need icon for shop type " + EnumName(shopType));
  return nullptr;
}

const std::string* VisitorNeedsIconsConfig::GetNeedIconByProductId(const std::string& productId) const {
  for (auto& icon : NeedIconsByProductId) {
    if (icon.ProductId == productId) return &icon.Sprite;
  }
  CoreLogger::LogError("VisitorNeedsIconsConfig", "Cannot get visitor need icon for product " + productId);
  return nullptr;
}

}  // namespace Tidewell
