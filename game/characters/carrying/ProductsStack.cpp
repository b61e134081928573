/*
 * Tracks the height of a stack as products come and go, and uses it to place the next product and
 * the max indicator.
 */
#include "game/characters/carrying/ProductsStack.h"

#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

// Products 0.3 and 0.2 high put the next one 0.5 above the root, along the root's own up axis.
glm::vec3 ProductsStack::GetSpawnedProductPosition() const {
  return ProductsRoot().Position() + ProductsRoot().Up() * _currentStackHeight;
}

void ProductsStack::UpdateMaxIndicatorPosition(SceneObject& maxIndicator) {
  maxIndicator.SetPosition(GetSpawnedProductPosition() + ProductsRoot().Up() * _indicatorOffsetFromLastProduct);
}

void ProductsStack::OnProductAdded(const std::string& productId) { _currentStackHeight += HeightOf(productId); }

void ProductsStack::OnProductRemoved(const std::string& productId) {
  // Reset an empty stack to exactly 0, so that rounding errors do not accumulate.
  _currentStackHeight = ProductsCount() > 0 ? std::max(0.0f, _currentStackHeight - HeightOf(productId)) : 0;
}

// The override comes first, then the product's own height, then the configured default for an
// unknown ID.
float ProductsStack::HeightOf(const std::string& productId) const {
  if (_isOverrideProductsHeight) return _overridenProductHeight;
  const ProductInfo* info = ProductsConfig().TryGetProductInfoById(productId);
  return info ? info->Height : ProductsConfig().DefaultProductHeightOffset();
}

}  // namespace Tidewell
