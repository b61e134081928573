/*
 * Places products on a tray's authored points in list order and shows the tray view only while
 * there are products. The count is observed between Enabled and Disabled.
 */
#include "game/characters/carrying/ProductsTray.h"

#include "engine/motion/Tween.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void ProductsTray::Enabled() {
  _productsCountDisposable =
      ProductsCountObservable().Subscribe([this](std::size_t count) { _trayView->SetActive(count > 0); });
}

void ProductsTray::Disabled() { _productsCountDisposable.Dispose(); }

glm::vec3 ProductsTray::GetSpawnedProductPosition() const {
  // The count is the index of the next free point: with 2 products, the third point is used.
  auto point = static_cast<std::size_t>(ProductsCount());
  if (point >= _localProductPoints.size()) {
    CoreLogger::LogError("[" + Owner().Name() + "] Product index exceeds the limit of tray product points!");
    // A surplus product shares the last point instead of reading past the list.
    point = _localProductPoints.size() - 1;
  }
  return ProductsRoot().ToWorld(_localProductPoints[point]);
}

Task<> ProductsTray::AnimateProductAdd(Ref<SceneObject> product, glm::vec3 start, glm::vec3 end,
                                       CancellationToken token, std::function<void()> onComplete) {
  // Started beside the base class's add animation, with the holder's animation duration.
  Tween::Scale(*product, _productLocalScale, ProductAnimDuration());
  return BaseProductsHolder::AnimateProductAdd(std::move(product), start, end, std::move(token), std::move(onComplete));
}

}  // namespace Tidewell
