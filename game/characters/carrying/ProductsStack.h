#pragma once
#include "game/characters/carrying/BaseProductsHolder.h"

namespace Tidewell {

// A products holder that stacks its products vertically.
class ProductsStack : public BaseProductsHolder {
 public:
  FIELDS(ProductsStack);

  int DefaultMaxProductsCapacity() const override { return _defaultMaxProductsCapacity; }

 protected:
  glm::vec3 GetSpawnedProductPosition() const override;
  void UpdateMaxIndicatorPosition(SceneObject& maxIndicator) override;
  void OnProductAdded(const std::string& productId) override;
  void OnProductRemoved(const std::string& productId) override;
  void OnProductsCleared() override { _currentStackHeight = 0; }

 private:
  float HeightOf(const std::string& productId) const;

  int _defaultMaxProductsCapacity = 2;
  float _indicatorOffsetFromLastProduct = 0.5f;
  bool _isOverrideProductsHeight = false;
  float _overridenProductHeight = 0.5f;
  float _currentStackHeight = 0;
};

}  // namespace Tidewell
