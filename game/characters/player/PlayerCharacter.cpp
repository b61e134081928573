#include "game/characters/player/PlayerCharacter.h"

#include "engine/core/ScopeExit.h"
#include "engine/physics/CharacterController.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/animation/IMovementAnimationController.h"
#include "game/characters/animation/VfxPlaytimeModifier.h"
#include "game/characters/carrying/ProductsStackWithBounce.h"
#include "game/characters/player/CollectedCurrencyShow.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/characters/triggers/PlayerZoneSelector.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/util/SceneObjectExtensions.h"

namespace Tidewell {

void PlayerCharacter::DescribeFields(FieldList<PlayerCharacter>& f) {
  f.Base<BaseCharacterWithProductHolder>();
  FIELD(_productsStack).Required();
  FIELD(_characterController).Required();
  FIELD(_currencyShower).Required();
  FIELD(_speedUpAnimationRoot).Tip("shown during a speed boost");
  FIELD(_capacityVfxRoot).Tip("shown during a capacity boost");
  FIELD(_levelUpVfx);
}

void PlayerCharacter::Construct(IPlayerStatsInfoProvider& statsController, AudioService& audioService,
                                VibrationBridge& vibrationBridge, AnalyticsService& analyticsService) {
  _statsController = &statsController;
  _audioService = &audioService;
  _vibrationBridge = &vibrationBridge;
  _analyticsService = &analyticsService;
}

BaseProductsHolder& PlayerCharacter::ProductsHolder() const { return *_productsStack; }

void PlayerCharacter::Initialize() {
  constexpr std::size_t FeltProducts = 5;  // no vibration above this count: it would be constant
  _currencyShower->Initialize();
  _lifecycleCts.Renew();
  _productsStack->Initialize(ProductsConfig(), *this);
  _subscriptions += _productsStack->ProductsCountObservable().Subscribe([this](std::size_t count) {
    InteractionsAnimationController().ChangeCarryObjectsState(count > 0);
    if (count <= FeltProducts) _vibrationBridge->PerformVibration(VibrationPlacement::TakeAndDropItem);
  });
  _subscriptions += _statsController->RxCurrentMoveSpeed().Subscribe([this](float speed) { SetMoveSpeed(speed); });
  _subscriptions += _statsController->RxCurrentProductsCapacity().Subscribe(
      [this](int capacity) { _productsStack->SetMaxProductsCapacity(capacity); });
}

void PlayerCharacter::Dispose() {
  _subscriptions.Clear();
  _currencyShower->Dispose();
  _productsStack->Dispose();
  _lifecycleCts.Cancel();
}

// ---- movement

void PlayerCharacter::MoveInternal(glm::vec3 input, float /*deltaTime*/) { _velocity = ToVelocity(input); }

void PlayerCharacter::Update() {
  _characterController->SimpleMove(_velocity);
  if (_velocity == glm::vec3(0)) {
    // Not before he stops, or he would take along what he has just put back.
    if (std::exchange(_hasLeftPutBackPlace, false)) _hasJustPutBack = false;
    return;
  }
  constexpr float Step = 0.35f;
  _hasLeftPutBackPlace |= glm::distance(Owner().Position(), _putBackPlace) > Step;
  MovementAnimationController().SetMoveSpeed(glm::length(_velocity));
  Owner().SetRotation(RotateTowards(Owner().Rotation(), LookRotation(_velocity), _speedRotation * Time::PhysicsStep));
}

// ---- interaction

void PlayerCharacter::InteractWithShopObject(IPlayerInteractObject& interactiveObject, CancellationToken triggerToken) {
  InteractWhileThere(&interactiveObject, std::move(triggerToken)).Forget();
}

void PlayerCharacter::PutBackProducts(CancellationToken token) {
  _putBackPlace = Owner().Position();
  _hasJustPutBack = true;
  _hasLeftPutBackPlace = false;
  _puttingBack = _productsStack->ReturnProductsToSources(std::move(token));
}

bool PlayerCharacter::RefusesGoodsOf(const IPlayerWorkplace& place) const {
  return _hasJustPutBack && !place.GivenProductId().empty();
}

bool PlayerCharacter::HasWorkAt(const IPlayerWorkplace& place) const {
  return _workedPlace == &place || (!RefusesGoodsOf(place) && place.HasWorkFor(*this));
}

bool PlayerCharacter::CanInteractWith(const IPlayerInteractObject& interactiveObject) const {
  return !RefusesGoodsOf(interactiveObject) && interactiveObject.CanInteractWithWorker(*this);
}

bool PlayerCharacter::TurnToOtherWork() {
  auto* selector = Owner().Get<PlayerZoneSelector>();
  return selector && selector->TurnToOtherWork();
}

Task<> PlayerCharacter::InteractWhileThere(Ref<IPlayerInteractObject> interactiveObject,
                                           CancellationToken triggerToken) {
  // The refusal comes late enough that a short stop on the way shows nothing.
  constexpr double SecondsBetweenAttempts = 0.5;
  const CancellationSource stay(triggerToken, _lifecycleCts);
  constexpr int AttemptsBetweenRefusals = 4;
  int steps = 0, failedAttempts = 0, grazingAttempts = 0;
  bool hasTool = false, wantsItsGoods = false, isNewWork = true;
  const auto putToolAway = [&] {
    if (std::exchange(hasTool, false)) RemoveInstrumentFromHand();
  };
  const ScopeExit endOfStay(putToolAway);

  try {
    for (LoopPace pace;; co_await pace.Next(stay)) {
      if (const auto* selector = Owner().Get<PlayerZoneSelector>())
        _hasJustPutBack &=
            !selector->IsTutorialAtVisited() && (!wantsItsGoods || selector->DoesTutorialForbidVisited());
      if (!CanInteractWith(*interactiveObject)) {
        putToolAway();
        co_await Seconds(SecondsUntilRefusal, stay);
        if (!HasWorkAt(*interactiveObject) && TurnToOtherWork()) co_await NextFrame(stay);  // may end this stay
        // Someone who has just sown needs no telling that he carries no water, but the crop may ripen while he stands
        // there with something in his hands. Another object beside him may count now, such as the plot behind a pallet
        // that he has just emptied. Who only grazes the place is told if he stays, and who is still putting back what
        // he carries may soon have the hands for it.
        const bool isByChance = HasJustWorkedHere() || (OnlyGrazesTrigger() && ++grazingAttempts < 3);
        const bool isRefused = interactiveObject->Refuses(*this) && !NeedsHandsForTutorial(*interactiveObject);
        isNewWork |= !isRefused && _productsStack->ProductsCount() > 0;
        if (isRefused && isNewWork && !isByChance && _puttingBack.IsDone()) {
          // The sound and the text come only once until he works again, although the sign goes on shaking.
          if (failedAttempts == 0) _audioService->PlaySound(FeedbackSounds::Error);
          wantsItsGoods = !interactiveObject->GivenProductId().empty();  // if he now puts back what he holds
          if (failedAttempts % AttemptsBetweenRefusals == 0) ShowRefusal(*interactiveObject, failedAttempts == 0);
          ++failedAttempts;
        }
        co_await Seconds(SecondsBetweenAttempts - SecondsUntilRefusal, stay);
        continue;
      }
      failedAttempts = 0;
      _currencyShower->HideNotice();  // of the place before
      _vibrationBridge->PerformVibration(VibrationPlacement::Activities);
      _audioService->PlaySound(interactiveObject->InteractionSound());
      if (const auto tool = interactiveObject->InstrumentTemplate(); !hasTool && !tool.IsEmpty()) {
        hasTool = true;
        PutInstrumentInHand(tool, interactiveObject->VfxTemplate());
      }
      // Not while he still holds what he is putting back.
      const bool usesFreeHands = _hasJustPutBack && _productsStack->ProductsCount() == 0;
      {
        _workedPlace = interactiveObject.Get();
        const ScopeExit endOfStep([&] {
          if (_workedPlace == interactiveObject.Get()) _workedPlace = nullptr;
        });
        co_await WasCancelled(interactiveObject->InteractWithWorker(this, stay));
      }
      if (!stay.IsCancelled()) {
        ++steps;
        wantsItsGoods = false;
        isNewWork = false;
        _hasJustPutBack &= !usesFreeHands;
        RememberWork();
      }
      _vibrationBridge->PerformVibration(VibrationPlacement::Activities);
    }
  } catch (const Cancelled&) {
    // The player left the trigger.
  }
  // A destroyed object has no position to report.
  if (steps > 0 && interactiveObject.Counted()->IsAlive())
    _analyticsService->LogEvent(interactiveObject->GetPlayerInteractionEvent(steps));
}

void PlayerCharacter::RememberWork() {
  _lastWorkPlace = Owner().Position();
  _lastWorkTime = Time::Now();
}

double PlayerCharacter::SecondsSinceWork() const { return Time::Now() - _lastWorkTime; }

bool PlayerCharacter::HasJustWorkedHere() const {
  constexpr double SecondsAfterWork = 3;
  constexpr float Step = 0.6f;
  return SecondsSinceWork() < SecondsAfterWork && glm::distance(Owner().Position(), _lastWorkPlace) < Step;
}

bool PlayerCharacter::NeedsHandsForTutorial(const IPlayerInteractObject& place) const {
  const auto* selector = Owner().Get<PlayerZoneSelector>();
  return selector && selector->CarriesWhatTutorialWants() &&
         place.RefusalText(*this) == IPlayerInteractObject::NeedsEmptyHands;
}

bool PlayerCharacter::OnlyGrazesTrigger() const {
  const auto* selector = Owner().Get<PlayerZoneSelector>();
  return selector && selector->IsBesideVisited();
}

void PlayerCharacter::ShowNoticeIfHeStays(std::string text, CancellationToken triggerToken) {
  StartTask(ShowNoticeLater(std::move(text), std::move(triggerToken)));
}

Task<> PlayerCharacter::ShowNoticeLater(std::string text, CancellationToken triggerToken) {
  co_await Seconds(SecondsUntilRefusal, triggerToken);
  if (OnlyGrazesTrigger()) co_return;
  _audioService->PlaySound(FeedbackSounds::Error);
  ShowNotice(text);
  _refused.Send();
}

// ---- visuals

void PlayerCharacter::ShowRefusal(const IPlayerInteractObject& interactiveObject, bool saysWhy) {
  constexpr float Seconds = 0.6f, Swings = 3, Amplitude = 0.16f;
  SceneObject* sign = interactiveObject.FindRefusalSign(*this);
  if (!sign) return;
  if (saysWhy) ShowNotice(interactiveObject.RefusalText(*this));
  if (_signShake.IsPlaying()) return;
  // Only x changes, because bubbles also bob along y.
  _signShake = Tween::Value<float>(*sign, 0, 1, Seconds, [sign, restX = sign->LocalPosition().x](float progress) {
                 glm::vec3 position = sign->LocalPosition();
                 position.x = restX + Amplitude * (1 - progress) * std::sin(glm::radians(360 * Swings * progress));
                 sign->SetLocalPosition(position);
               }).SetEase(Ease::Linear);
  _refused.Send();
}

bool PlayerCharacter::CanShowCurrency(ConsumableCurrencyTypes type) const {
  if (type == ConsumableCurrencyTypes::Money || type == ConsumableCurrencyTypes::Meta) return true;
  CoreLogger::Warning("Switch type not configured", "There is no type " + EnumName(type) + " in switch case");
  return false;
}

Task<> PlayerCharacter::ShowIncome(ConsumableCurrencyTypes type, int count) {
  return CanShowCurrency(type) ? _currencyShower->StartWithdrawCurrencyTask(type, count) : Task<>();
}

void PlayerCharacter::ShowFinalAmount(ConsumableCurrencyTypes type, int amount) {
  if (CanShowCurrency(type)) _currencyShower->ShowFinalAmountCurrency(amount);
}

void PlayerCharacter::ShowNotice(const std::string& text) { _currencyShower->ShowNotice(text); }

void PlayerCharacter::ChangeSpeedVfxVisualState(bool isActive) { _speedUpAnimationRoot->SetActive(isActive); }

void PlayerCharacter::ChangeCapacityVfxVisualState(bool isActive) {
  SceneObjectExtensions::SetActive(_capacityVfxRoot, isActive);
}

void PlayerCharacter::OnPlayerLevelUpOnUi() {
  // The particles play on activation, and the object stays active after the previous level-up.
  _levelUpVfx->SetActive(false);
  _levelUpVfx->SetActive(true);
  _audioService->PlaySound(GameSounds::PlayerLvlUp);
}

void PlayerCharacter::Test_ClearProducts() { _productsStack->ClearProducts(); }

}  // namespace Tidewell
