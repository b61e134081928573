/*
 * Declares a holder that takes positions from a list instead of computing them from product
 * heights, and that toggles a view object with its product count.
 */
#pragma once
#include "game/characters/carrying/BaseProductsHolder.h"

namespace Tidewell {

// A products holder with one authored position per product; their number is its capacity.
class ProductsTray : public BaseProductsHolder {
 public:
  FIELDS(ProductsTray) {
    f.Base<BaseProductsHolder>();
    FIELD(_trayView).Required();
    FIELD(_productLocalScale);
    FIELD(_localProductPoints).Required().Tip("relative to _productsRoot");
  }
  void Enabled() override;
  void Disabled() override;

  int DefaultMaxProductsCapacity() const override { return static_cast<int>(_localProductPoints.size()); }

 protected:
  glm::vec3 GetSpawnedProductPosition() const override;
  // Deliberately empty: the tray leaves the max indicator where it is.
  void UpdateMaxIndicatorPosition(SceneObject&) override {}
  Task<> AnimateProductAdd(Ref<SceneObject> product, glm::vec3 start, glm::vec3 end, CancellationToken token,
                           std::function<void()> onComplete) override;

 private:
  Link<SceneObject> _trayView;
  // The scale a product is tweened to while it is being added.
  glm::vec3 _productLocalScale{1};
  // The order matters, because products fill the points from the first to the last.
  std::vector<glm::vec3> _localProductPoints;
  Subscription _productsCountDisposable;
};

}  // namespace Tidewell
