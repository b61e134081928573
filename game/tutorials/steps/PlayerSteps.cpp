/*
 * Steps that wait for what the player does, or switch his returning of products. The waiting ones
 * first suspend in WaitForPlayer(), since a tutorial can start before he exists.
 */
#include "game/tutorials/steps/PlayerSteps.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/player/PlayerCharacterStateReturnProduct.h"

namespace Tidewell {

// The provider is taken as a Ref by value, because a coroutine keeps its parameters while
// suspended but not what a plain reference refers to.
Task<Ref<PlayerCharacter>> WaitForPlayer(Ref<ILazyPlayerInstanceProvider> provider, CancellationToken token) {
  co_await provider->HasPlayer().WaitFor(true, token);
  co_return Ref<PlayerCharacter>(provider->PlayerInstance());
}

void DisableReturningObjectByPlayerCharacterTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  // Without a return state there is nothing to block, and the step still completes.
  if (auto* state = _lazyPlayerInstanceProvider->PlayerProductReturnState()) state->BlockingReturningObjects();
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

void EnableReturningObjectByPlayerCharacterTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  if (auto* state = _lazyPlayerInstanceProvider->PlayerProductReturnState()) state->UnblockingReturningObjects();
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

Task<> WaitMoveJoystick::DoAndWaitProtectedAsync(CancellationToken token) {
  const auto player = co_await WaitForPlayer(_lazyPlayerInstanceProvider, token);
  co_await player->RxIsMove()
      .AsStream()
      .Debounce(_durationMoving)
      .WaitFirst([](bool isMoving) { return isMoving; }, token);
}

Task<> WaitPlayerCharacterHasObjectInHand::DoAndWaitProtectedAsync(CancellationToken token) {
  const auto player = co_await WaitForPlayer(_lazyPlayerInstanceProvider, token);
  const BaseProductsHolder& hands = player->ProductsHolder();
  const auto passes = [&](std::size_t) {
    // The reported total only prompts the check. Holding 3 products, 1 of them of _typeProduct,
    // "greater than 1" passes for the total but not for the type.
    const int count = _isCheckTypeProduct ? hands.GetCountProducts(_typeProduct) : hands.ProductsCount();
    return PassesCheck(count, _typeCheck, _countProductToCheck);
  };
  co_await hands.ProductsCountObservable().WaitFor(passes, token);
}

}  // namespace Tidewell
