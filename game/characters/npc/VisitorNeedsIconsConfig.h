#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// Icons are names of models.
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

// What visitors of the mall think of when they want something.
class VisitorNeedsIconsConfig {
 public:
  FIELDS(VisitorNeedsIconsConfig);
  // Null, with a line in the log, if there is none.
  const std::string* GetNeedIconByShopType(ShopTypes shopType) const;
  const std::string* GetNeedIconByProductId(const std::string& productId) const;

 private:
  std::vector<SpriteModel> _needIconsByShopType;
  std::vector<SpriteByProductIdModel> _needIconsByProductId;
};

}  // namespace Tidewell
