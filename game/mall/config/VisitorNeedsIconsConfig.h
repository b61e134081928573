#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// The icon for a shop type. Sprites are model names.
struct SpriteModel {
  FIELDS(SpriteModel) {
    CONFIG_FIELD(ShopType);
    CONFIG_FIELD(Sprite).Required();
  }
  ShopTypes ShopType{};
  std::string Sprite;
};

struct SpriteByProductIdModel {
  FIELDS(SpriteByProductIdModel) {
    CONFIG_FIELD(ProductId).Required();
    CONFIG_FIELD(Sprite).Required();
  }
  std::string ProductId;
  std::string Sprite;
};

// Icons for the needs indicator of mall visitors.
struct VisitorNeedsIconsConfig {
  FIELDS(VisitorNeedsIconsConfig) {
    CONFIG_FIELD(NeedIconsByShopType);
    CONFIG_FIELD(NeedIconsByProductId);
  }
  std::vector<SpriteModel> NeedIconsByShopType;
  std::vector<SpriteByProductIdModel> NeedIconsByProductId;

  // Both log an error and return null if no icon is configured.
  const std::string* GetNeedIconByShopType(ShopTypes shopType) const;
  const std::string* GetNeedIconByProductId(const std::string& productId) const;
};

}  // namespace Tidewell
