/*
 * Shows the drop button only while the player's load can be returned, and sends the products back
 * to their sources on a click. Initialization and deinitialization form a pair that starts and
 * ends both the observation and the token used for returning products.
 */
#include "game/farm/DropItemHudButtonController.h"

#include "framework/core/CommonProfile.h"
#include "framework/services/AnalyticsService.h"
#include "game/characters/BaseProductsHolder.h"
#include "game/characters/PlayerCharacter.h"
#include "game/foundation/AnalyticsEvents.h"
#include "game/foundation/ILazyPlayerInstanceProvider.h"

namespace Tidewell {

void DropItemHudButtonController::Construct(ILazyPlayerInstanceProvider& player, AnalyticsService& analyticsService,
                                            CommonProfile& commonProfile) {
  _player = &player;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
}

void DropItemHudButtonController::InitializeInternal() {
  UpdateUnlockedState(true);
  // Deinitialization cancels the source, so each new initialization needs a fresh one.
  _lifetimeCancellationTokenSource.Renew();
  _observeReturnDisposable = _player->PlayerInstance()->ProductsHolder().IsReturnableProducts().Subscribe(
      [this](bool isReturnable) { Owner().SetActive(isReturnable); });
}

void DropItemHudButtonController::DeInitializeInternal() {
  _lifetimeCancellationTokenSource.Cancel();
  _observeReturnDisposable.Dispose();
}

void DropItemHudButtonController::OnButtonClickedInternal() {
  PlayerCharacter& player = *_player->PlayerInstance();
  BaseProductsHolder& load = player.ProductsHolder();
  // An empty load has nothing to return and should not be logged.
  if (load.ProductsCount() == 0) return;
  // Logged before the return starts, while the count and the last product still describe the full
  // load. With 4 levels passed, the event reports level 5.
  _analyticsService->LogEvent(PlayerActionEvent("Drop products in hands", load.LastProductId(), load.ProductsCount(),
                                                player.Owner().Position(), _commonProfile->LevelsPassedCount + 1));
  // Not awaited, so deinitialization stops a running return through the token.
  load.ReturnProductsToSources(_lifetimeCancellationTokenSource).Forget();
}

}  // namespace Tidewell
