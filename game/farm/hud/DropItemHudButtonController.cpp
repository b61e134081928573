/*
 * Shows a button while the player's load can be returned, and on a click sends the products back.
 * Initialization subscribes to the player's holder and to its refusals, which make the button
 * pulse. Deinitialization ends both subscriptions and cancels a return that is still running.
 */
#include "game/farm/hud/DropItemHudButtonController.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/analytics/AnalyticsEvents.h"

namespace Tidewell {

void DropItemHudButtonController::Construct(ILazyPlayerInstanceProvider& player, AnalyticsService& analyticsService,
                                            CommonProfile& commonProfile, CancellationToken moduleLifetime) {
  _moduleLifetime = std::move(moduleLifetime);
  // Keeps the provider, not the player, and asks it for the instance on each use.
  _player = &player;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
}

void DropItemHudButtonController::InitializeInternal() {
  UpdateUnlockedState(true);
  // The screen closes only after the module's last save, too late for the products that are still flying back.
  _lifetimeCancellationTokenSource = CancellationSource(_moduleLifetime, {});
  _observeReturnDisposable = _player->PlayerInstance()->ProductsHolder().IsReturnableProducts().Subscribe(
      [this](bool isReturnable) { Owner().SetActive(isReturnable); });
  _refusals = _player->PlayerInstance()->Refused().Subscribe([this] { Pulse(); });
}

void DropItemHudButtonController::Pulse() {
  // A hidden button can't draw attention, and a pulse that is still playing isn't restarted by
  // further refusals.
  if (!Owner().IsActiveInHierarchy() || _pulseTween.IsPlaying()) return;
  // From sets the starting scale to 1, so a pulse doesn't depend on the scale the button has at
  // that moment.
  _pulseTween = Tween::Scale(Owner(), 1.22f, 0.22f).From(glm::vec3(1)).SetEase(Ease::InOutSine).SetYoyo(4);
}

void DropItemHudButtonController::DeInitializeInternal() {
  _lifetimeCancellationTokenSource.Cancel();
  _observeReturnDisposable.Dispose();
  _refusals.Dispose();
}

void DropItemHudButtonController::OnButtonClickedInternal() {
  PlayerCharacter& player = *_player->PlayerInstance();
  const BaseProductsHolder& load = player.ProductsHolder();
  // With empty hands there is no product to name in the event and nothing to return.
  if (load.ProductsCount() == 0) return;
  // Logged before the products go back, because load refers to the live holder, and its last
  // product and count would have changed afterwards.
  _analyticsService->LogEvent(PlayerActionEvent("Drop products in hands", load.LastProductId(), load.ProductsCount(),
                                                player.Owner().Position(), _commonProfile->LevelNumber()));
  player.PutBackProducts(_lifetimeCancellationTokenSource);
}

}  // namespace Tidewell
