#include "game/characters/player/PlayerCharacterStateReturnProduct.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

PlayerCharacterStateReturnProduct::PlayerCharacterStateReturnProduct(PlayerCharacter& playerCharacter)
    : _playerCharacter(playerCharacter) {
  _productHolderIsReturnableProductsDisposable =
      playerCharacter.ProductsHolder().IsReturnableProducts().Subscribe([this](bool isReturnable) {
        if (!_isBlockingReturnable) _rxIsCanReturnProducts = isReturnable;
      });
}

void PlayerCharacterStateReturnProduct::Dispose() {
  _productHolderIsReturnableProductsDisposable.Dispose();
  _rxIsCanReturnProducts.Dispose();
}

void PlayerCharacterStateReturnProduct::BlockingReturningObjects() {
  _isBlockingReturnable = true;
  _rxIsCanReturnProducts = false;
}

void PlayerCharacterStateReturnProduct::UnblockingReturningObjects() {
  _isBlockingReturnable = false;
  if (_playerCharacter) _rxIsCanReturnProducts = _playerCharacter->ProductsHolder().IsReturnableProducts().Get();
}

}  // namespace Tidewell
