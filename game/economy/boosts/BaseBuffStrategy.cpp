/*
 * Drives a boost through its cycle: a cooldown ends in SpawnBuff, which places the pickup and
 * starts its waiting time. If the player triggers the pickup, OnBuffTriggered opens the offer, and
 * a payment leads through Accept to the subclass's OnBuffCollected, which later starts the next
 * cooldown. If nobody pays in time, OnWaitingStateExpired clears up and starts that cooldown
 * itself. Cooldown and waiting time share one timer field, so starting one replaces the other.
 */
#include "game/economy/boosts/BaseBuffStrategy.h"

#include "engine/core/ScopeExit.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

// The config, the timer and the spawn point strategy are kept as references and must outlive this
// object.
BaseBuffStrategy::BaseBuffStrategy(const ConcreteBuffConfigModel& config, BuffView& view, InGameTimer& timer,
                                   const IGetBuffSpawnPointStrategy& getSpawnPointStrategy)
    : _config(config), _view(&view), _timer(timer), _getSpawnPointStrategy(getSpawnPointStrategy) {}

void BaseBuffStrategy::Construct(AudioService& audioService, GameConditionsController& conditionsController,
                                 CurrencyStorage& currencyStorage, AnalyticsService& analyticsService,
                                 CommonProfile& commonProfile) {
  _audioService = &audioService;
  _conditionsController = &conditionsController;
  _currencyStorage = &currencyStorage;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
}

BuffType BaseBuffStrategy::Type() const { return _config.Type; }

void BaseBuffStrategy::Initialize() {
  if (const BaseStaticConditionData* condition = _config.ConditionInfo.get()) {
    const Property<bool>& isUnlocked = _conditionsController->ObserveCondition(*condition);
    // A condition met later leads straight to SpawnBuff, without a cooldown or a look at a saved
    // effect. One that is already met falls through and is treated as if there were none.
    if (!isUnlocked) {
      _conditionDisposable = WhenTrue(isUnlocked, [this] { SpawnBuff(); });
      return;
    }
  }
  if (!TryResumeSavedEffect()) StartCooldown();
}

void BaseBuffStrategy::Dispose() {
  // An offer that is already running is not stopped here; its payment callback reads this flag
  // instead.
  _isDisposed = true;
  _timerDisposable.Dispose();
  _conditionDisposable.Dispose();
}

void BaseBuffStrategy::StartCooldown() {
  _state = BuffLifecycleState::Cooldown;
  _timerDisposable = _timer.StartTimer(static_cast<float>(_config.CooldownSeconds), [this] { SpawnBuff(); });
}

void BaseBuffStrategy::SpawnBuff() {
  BuffSpawnPoint* point = _getSpawnPointStrategy.TryGetClosestSpawnPoint(Type());
  // A level may have no suitable point at the moment, so this is only a warning and the next try
  // comes after a full cooldown.
  if (!point) {
    CoreLogger::Warning(
        Format("{0}BuffStrategy", Type()),
        Format("Cannot get spawn point for {0} buff type, skipping spawn process and activating cooldown", Type()));
    return StartCooldown();
  }
  // Asked before the point is marked busy, so that backing out leaves nothing to release.
  if (!HasSomethingToOffer()) return StartCooldown();
  // Published before the spawn point and the view are set, so an observer of this state cannot
  // rely on CurrentSpawnPoint yet. Showed follows once both are in place.
  _state = BuffLifecycleState::ReadyToShow;
  _currentSpawnPoint = point;
  point->IsBusy = true;
  _view->Owner().SetPosition(point->Owner().Position());
  const auto seconds = static_cast<float>(_config.WaitingStateDuration);
  // The reference is weak because the view runs a copy of this callback and may do so when the
  // strategy is gone. The seconds only time the view's animation; the timer below decides when the
  // pickup expires.
  _view->Show(seconds, [self = Weak(this)] {
    if (self) self->OnBuffTriggered().Forget();
  });
  _state = BuffLifecycleState::Showed;
  _timerDisposable = _timer.StartTimer(seconds, [this] { OnWaitingStateExpired(); });
}

void BaseBuffStrategy::OnWaitingStateExpired() {
  _state = BuffLifecycleState::Expired;
  ReleaseSpawnPoint();
  // Advertisements watched towards this pickup are lost with it, so the next offer counts from
  // zero.
  _currencyStorage->RemoveRewardsProgress(EnumName(Type()));
  _view->Hide();
  StartCooldown();
}

void BaseBuffStrategy::ReleaseSpawnPoint() {
  // The pointer is weak, so a point that no longer exists is skipped. A second call does nothing.
  if (_currentSpawnPoint) _currentSpawnPoint->IsBusy = false;
  _currentSpawnPoint = nullptr;
}

Task<> BaseBuffStrategy::OnBuffTriggered() {
  if (_isOfferOpen || _isDisposed) co_return;
  _isOfferOpen = true;
  // Clears the flag on every way out, also when the popup cannot be loaded or an exception is
  // thrown; otherwise the pickup would never open an offer again.
  const ScopeExit closeOffer([this] { _isOfferOpen = false; });

  const Ref<BaseBuffPopup> popup = co_await LoadPopup();
  if (!popup) co_return;
  _audioService->PlaySound(UiSounds::WindowOpen);
  popup->Initialize(_config);
  // Not after the popup has hidden: a save during its animation would hold the payment without the boost.
  const Subscription paid = popup->RxPaid().Subscribe([this](BuffActivationPopupResult payment) {
    if (!_isDisposed) Accept(payment);
  });
  // The result is not needed, since a payment has already arrived through RxPaid. After a plain
  // close the pickup stays until its timer ends and can be triggered again.
  co_await popup->ShowAndWaitForResult();
}

void BaseBuffStrategy::Accept(BuffActivationPopupResult result) {
  _audioService->PlaySound(PickupSound());
  // This is the cooldown timer if the pickup expired while the popup was open.
  _timerDisposable.Dispose();
  // The view is hidden and the timer stopped before OnBuffCollected, which relies on both and may
  // start a timer of its own.
  _view->Hide();
  // Also removes a partly watched advertisement price when the player paid with currency in the
  // end.
  _currencyStorage->RemoveRewardsProgress(EnumName(Type()));
  OnBuffCollected();
  _analyticsService->LogEvent(BuffActivateEvent(Type(), EffectSeconds(),
                                                BuffActivationPopupResultExtension::ToAnalyticsString(result),
                                                _commonProfile->LevelNumber()));
}

}  // namespace Tidewell
