#pragma once
#include "engine/core/Color.h"
#include "game/characters/carrying/ProductsStack.h"

namespace Engine {
class Image;
}

namespace Tidewell {

class BaseShopObject;
struct ILevelConfigs;

// The colour of a shop, which every ShopColorTint below this object takes.
class ShopColor : public Component {
 public:
  FIELDS(ShopColor) { FIELD(_color); }
  Color Value() const { return _color; }

 private:
  Color _color;
};

// Tints the ModelView of the same object with the nearest ShopColor above it. Without one, the authored tint stays.
class ShopColorTint : public Component {
 public:
  FIELDS(ShopColorTint) {}
  void Enabled() override;
};

// A stack that lays its products out on authored places, as on a shelf, and starts a new layer when all are taken.
// For holders of one kind of product, which give up their products in the reverse order of adding.
class ProductsRack : public ProductsStack {
 public:
  FIELDS(ProductsRack) {
    f.Base<ProductsStack>();
    FIELD(_places).Required().Tip("relative to _productsRoot, in the order of filling");
    FIELD(_layerHeight).Range(0, 10).Tip("for more products than places");
  }

 protected:
  glm::vec3 GetSpawnedProductPosition() const override;

 private:
  std::vector<glm::vec3> _places;
  float _layerHeight = 0.4f;
};

// Shows which product a shop object deals in, so that a shop's template names each product only once.
class ProductDisplay : public Component {
 public:
  DECLARE_FIELDS(ProductDisplay);
  void Construct(Container& container, ILevelConfigs& configs);
  void Started() override;

 private:
  Link<BaseShopObject> _object;
  Link<Image> _icon;
  Link<SceneObject> _samplesRoot;
  std::vector<glm::vec3> _samplePlaces;

  Container* _container = nullptr;
  ILevelConfigs* _configs = nullptr;
};

// Keeps a mark hidden until its shop object can be used, as a source can once there is a shelf for its product.
class ShownOnceUsable : public Component {
 public:
  DECLARE_FIELDS(ShownOnceUsable);
  void Update();

 private:
  Link<BaseShopObject> _object;
  Link<SceneObject> _mark;
};

void AddShopLookComponents();

}  // namespace Tidewell
