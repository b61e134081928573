#pragma once
#include "game/Game.h"

namespace Engine {
class Image;
class ModelView;
}  // namespace Engine

namespace Tidewell {

class ProductsConfig;

// Helpers for the pre-placed product models that show the fill state of a storage.
struct ShownProducts {
  using Places = std::vector<Link<ModelView>>;
  // Sets the models and the icon to those of the product. Does nothing for an unknown product.
  static void InitProductMeshesAndIcons(const Places& places, Image& icon, const std::string& productId,
                                        const ProductsConfig& productsConfig);
  // Shows the first min(count, places.size()) models.
  static void Show(const Places& places, int count);
  // World position of the model at `index` (clamped), or of `elsewhere` if there are no models.
  static glm::vec3 PositionOf(const Places& places, int index, const SceneObject& elsewhere);
};

}  // namespace Tidewell
