#pragma once
#include "game/Game.h"
#include "game/foundation/ProductsConfig.h"
#include "game/mall/ShopTypes.h"

namespace Tidewell {

// What a visitor wants, over his head. The pictures are still missing.
class VisitorNeedsIndicatorController : public Component {
 public:
  void Initialize(const ProductsConfig& /*productsConfig*/) {}
  void Dispose() {}
  void ShowOneProduct(const std::string& /*productId*/) {}
  void ShowWarning(ShopTypes /*type*/) {}
  void ShowWarningByProductId(const std::string& /*productId*/) {}
  void ShowDissatisfied() {}
  bool IsDissatisfied() const { return false; }
  void HideAllIndicatorRoots() {}
  void HideAllIndicatorsRootsAnimated() {}
};

}  // namespace Tidewell
