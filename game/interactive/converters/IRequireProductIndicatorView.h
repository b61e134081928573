#pragma once
#include "game/Game.h"

namespace Tidewell {

class ProductsConfig;

// Shows which input product a converter lacks. The converter initializes it; the strategy shows and hides it.
struct IRequireProductIndicatorView {
  virtual ~IRequireProductIndicatorView() = default;
  virtual void Initialize(const ProductsConfig& productsConfig) = 0;
  virtual void ShowRequireProductIndicator(const std::string& productId) = 0;
  virtual void HideRequireProductIndicator() = 0;
};

}  // namespace Tidewell
