#pragma once
#include "game/characters/carrying/ProductStackWithBounceConfig.h"
#include "game/characters/carrying/ProductsStack.h"

namespace Tidewell {

class BaseCharacter;

// A ProductsStack that leans back and bounces while its owner walks.
class ProductsStackWithBounce : public ProductsStack {
 public:
  FIELDS(ProductsStackWithBounce);
  void Initialize(const Tidewell::ProductsConfig& productsConfig, BaseCharacter& owner);
  void Dispose() { StopBouncing(); }

 protected:
  void OnProductAddAnimationCompleted() override;
  void OnProductRemoved(const std::string& productId) override;
  void OnProductsCleared() override;

 private:
  void MoveProducts();
  void StopBouncing();

  ConfigRef<ProductStackWithBounceConfig> _config;

  Weak<BaseCharacter> _owner;
  Subscription _fixedUpdateSubscription;
  float _bounceTimer = 0;
  bool _isBouncing = false;
};

}  // namespace Tidewell
