/*
 * Declares a holder whose layout rests on one running height, which the add, remove and clear
 * hooks keep up to date and the two position methods read.
 */
#pragma once
#include "game/characters/carrying/BaseProductsHolder.h"

namespace Tidewell {

// A products holder that stacks its products vertically.
class ProductsStack : public BaseProductsHolder {
 public:
  FIELDS(ProductsStack) {
    f.Base<BaseProductsHolder>();
    FIELD(_defaultMaxProductsCapacity).Range(0, 10000);
    FIELD(_indicatorOffsetFromLastProduct).Range(0, 10).Tip("gap between the top product and the max indicator");
    FIELD(_isOverrideProductsHeight).Tip("use _overridenProductHeight for all products");
    FIELD(_overridenProductHeight).Range(0, 10);
  }

  int DefaultMaxProductsCapacity() const override { return _defaultMaxProductsCapacity; }

 protected:
  glm::vec3 GetSpawnedProductPosition() const override;
  void UpdateMaxIndicatorPosition(SceneObject& maxIndicator) override;
  void OnProductAdded(const std::string& productId) override;
  void OnProductRemoved(const std::string& productId) override;
  void OnProductsCleared() override { _currentStackHeight = 0; }

 private:
  // Must give the same height when a product is added and when it is removed, or the running
  // height is off until the stack is empty.
  float HeightOf(const std::string& productId) const;

  int _defaultMaxProductsCapacity = 2;
  float _indicatorOffsetFromLastProduct = 0.5f;
  bool _isOverrideProductsHeight = false;
  // Has no effect unless _isOverrideProductsHeight is set.
  float _overridenProductHeight = 0.5f;
  // Distance from the root to the top of the stack, never negative while heights are not.
  float _currentStackHeight = 0;
};

}  // namespace Tidewell
