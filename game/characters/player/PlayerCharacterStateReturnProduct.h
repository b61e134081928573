#pragma once
#include "game/Game.h"

namespace Tidewell {

class PlayerCharacter;

// Observable flag: whether the player may return the carried products. Tutorials can block it temporarily.
class PlayerCharacterStateReturnProduct : public Object {
 public:
  explicit PlayerCharacterStateReturnProduct(PlayerCharacter& playerCharacter);
  void Dispose();

  const Property<bool>& RxIsCanReturnProducts() const { return _rxIsCanReturnProducts; }
  void BlockingReturningObjects();
  void UnblockingReturningObjects();

 private:
  Weak<PlayerCharacter> _playerCharacter;
  Property<bool> _rxIsCanReturnProducts;
  Subscription _productHolderIsReturnableProductsDisposable;
  bool _isBlockingReturnable = false;
};

}  // namespace Tidewell
