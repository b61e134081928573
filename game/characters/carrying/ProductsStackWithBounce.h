#pragma once
#include "game/characters/carrying/ProductsStack.h"

namespace Tidewell {

class BaseCharacter;

// Lean and bounce settings of ProductsStackWithBounce. Curves take a normalized input from 0 to 1.
struct ProductStackWithBounceConfig {
  DECLARE_FIELDS(ProductStackWithBounceConfig);
  float MaxTopPointOffset = 0;
  float MinMoveSpeedToOffset = 0;
  float MaxMoveSpeedToOffset = 0;
  int ExpectedMaxProductsCountToOffset = 2;
  Curve NormalizedOffsetCurve;
  float BounceHeight = 0;
  Curve NormalizedBounceCurve;
  float BounceDurationSeconds = 0.3f;
  float TimeBetweenBouncesSeconds = 0;
};

// A ProductsStack that leans back and bounces while its owner walks.
class ProductsStackWithBounce : public ProductsStack {
 public:
  FIELDS(ProductsStackWithBounce) {
    f.Base<ProductsStack>();
    FIELD(_config);
  }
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
  Subscription _fixedUpdateDisposable;
  float _bounceTimer = 0;
  bool _isBouncing = false;
};

}  // namespace Tidewell
