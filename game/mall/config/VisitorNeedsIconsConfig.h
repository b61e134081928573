#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// The icon for a shop type. Sprites are model names.
class SpriteModel {
 public:
  FIELDS(SpriteModel);
  ShopTypes ShopType() const { return _shopType; }
  const std::string& Sprite() const { return _sprite; }

 private:
  ShopTypes _shopType{};
  std::string _sprite;
};

class SpriteByProductIdModel {
 public:
  FIELDS(SpriteByProductIdModel);
  const std::string& ProductId() const { return _productId; }
  const std::string& Sprite() const { return _sprite; }

 private:
  std::string _productId;
  std::string _sprite;
};

// Icons for the needs indicator of mall visitors.
class VisitorNeedsIconsConfig {
 public:
  FIELDS(VisitorNeedsIconsConfig);
  // Both log an error and return null if no icon is configured.
  const std::string* GetNeedIconByShopType(ShopTypes shopType) const;
  const std::string* GetNeedIconByProductId(const std::string& productId) const;

 private:
  std::vector<SpriteModel> _needIconsByShopType;
  std::vector<SpriteByProductIdModel> _needIconsByProductId;
};

}  // namespace Tidewell
