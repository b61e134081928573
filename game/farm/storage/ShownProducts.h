#pragma once
#include "game/Game.h"

namespace Engine {
class Image;
class ModelView;
}  // namespace Engine

namespace Tidewell {

class ProductsConfig;

// The goods that one sees on a pile or a shelf: things placed beforehand, shown from the first one on.
struct ShownProducts {
  using Places = std::vector<Link<ModelView>>;
  // Makes them, and the icon over them, look like that product.
  static void Dress(const Places& places, Image& icon, const std::string& productId,
                    const ProductsConfig& productsConfig);
  // As many as there are, and as there is room for.
  static void Show(const Places& places, int count);
  // Of the place with that index, or of the nearest one that there is.
  static glm::vec3 PositionOf(const Places& places, int index, const SceneObject& elsewhere);
};

}  // namespace Tidewell
