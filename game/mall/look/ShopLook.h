#pragma once
#include "engine/core/Color.h"
#include "game/characters/carrying/ProductsStack.h"

namespace Tidewell {

// The colour of a shop, which every ShopColorTint below this object takes.
class ShopColor : public Component {
 public:
  FIELDS(ShopColor);
  Color Value() const { return _color; }

 private:
  Color _color;
};

// Tints the ModelView of the same object with the nearest ShopColor above it. Without one, the authored tint stays.
class ShopColorTint : public Component {
 public:
  FIELDS(ShopColorTint);
  void Enabled() override;
};

// A stack that lays its products out on authored places, as on a shelf, and starts a new layer when all are taken.
// For holders of one kind of product, which give up their products in the reverse order of adding.
class ProductsRack : public ProductsStack {
 public:
  FIELDS(ProductsRack);

 protected:
  glm::vec3 GetSpawnedProductPosition() const override;

 private:
  std::vector<glm::vec3> _places;
  float _layerHeight = 0.4f;
};

void AddShopLookComponents();

}  // namespace Tidewell
