#pragma once
#include "game/Game.h"

namespace Tidewell {

class PlayerCharacter;

// May the player give back what he carries? A tutorial can forbid it for a while.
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
