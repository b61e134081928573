#include "game/characters/player/PlayerCharacter.h"

#include "engine/core/ScopeExit.h"
#include "engine/input/EventSystem.h"
#include "engine/physics/CharacterController.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/animation/IMovementAnimationController.h"
#include "game/characters/carrying/ProductsStackWithBounce.h"
#include "game/characters/player/CollectedCurrencyShow.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/session/INonBlockingPanel.h"
#include "game/foundation/util/SceneObjectExtensions.h"

namespace Tidewell {

constexpr double ShortStop = 0.5;  // seconds, on the way past a mark that refuses him
constexpr double SecondsUntilNextRefusal = 5;

void PlayerCharacter::DescribeFields(FieldList<PlayerCharacter>& f) {
  f.Base<BaseCharacterWithProductHolder>();
  FIELD(_productsStack).Required();
  FIELD(_characterController).Required();
  FIELD(_currencyShower).Required();
  FIELD(_notice).Required().Tip("says why a place refuses him");
  FIELD(_speedUpAnimationRoot).Tip("shown during a speed boost");
  FIELD(_capacityVfxRoot).Tip("shown during a capacity boost");
  FIELD(_levelUpVfx);
}

void PlayerCharacter::Construct(IPlayerStatsInfoProvider& statsController, AudioService& audioService,
                                VibrationBridge& vibrationBridge, AnalyticsService& analyticsService,
                                PanelHelper* panelHelper) {
  _panelHelper = panelHelper;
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
  _lifecycleDisposables += _productsStack->ProductsCountObservable().Subscribe([this](std::size_t count) {
    InteractionsAnimationController().ChangeCarryObjectsState(count > 0);
    if (count <= FeltProducts) _vibrationBridge->PerformVibration(VibrationPlacement::TakeAndDropItem);
  });
  _lifecycleDisposables += _productsStack->CurrentProducts().Removed().Subscribe(
      [this] { _noRefusalUntil = Time::Now() + SecondsUntilNextRefusal; });
  _lifecycleDisposables +=
      _statsController->RxCurrentMoveSpeed().Subscribe([this](float speed) { SetMoveSpeed(speed); });
  _lifecycleDisposables += _statsController->RxCurrentProductsCapacity().Subscribe(
      [this](int capacity) { _productsStack->SetMaxProductsCapacity(capacity); });
}

void PlayerCharacter::Dispose() {
  _lifecycleDisposables.Clear();
  _currencyShower->Dispose();
  _productsStack->Dispose();
  _lifecycleCts.Cancel();
}

void PlayerCharacter::Update() {
  _characterController->SimpleMove(_velocity);
  if (_velocity == glm::vec3(0)) return;
  _noRefusalUntil = Time::Now() + ShortStop;
  MovementAnimationController().SetMoveSpeed(glm::length(_velocity));
  Owner().SetRotation(RotateTowards(Owner().Rotation(), LookRotation(_velocity), _speedRotation * Time::PhysicsStep));
}

// ---- interaction

Task<> PlayerCharacter::InteractWithShopObject(Ref<IPlayerInteractObject> interactiveObject,
                                               CancellationToken triggerToken) {
  constexpr double SecondsBetweenAttempts = 0.5;
  const CancellationSource stay(triggerToken, _lifecycleCts);
  bool hasPutBack = false;
  const Subscription puttingBack = _puttingBack.Subscribe(
      [&] { hasPutBack |= _productsStack->GetCountProducts(interactiveObject->GivenProductId()) > 0; });
  int steps = 0;
  double refusalTime = Time::Now() + ShortStop, pause = SecondsUntilNextRefusal;
  // Only if this work has given him one: he may be at another one, too, and hold its tool.
  std::optional<ScopeExit<std::function<void()>>> toolInHand;

  try {
    for (LoopPace pace;; co_await pace.Next(stay)) {
      if (std::exchange(hasPutBack, false)) {  // or he would take it up again at once
        co_await WaitUntil([this] { return RxIsMove().Get(); }, stay);
        co_await WaitUntil([this] { return !RxIsMove(); }, stay);
      }
      if (!interactiveObject->CanInteractWithWorker(*this)) {
        toolInHand.reset();
        if (Time::Now() >= std::max(refusalTime, _noRefusalUntil) && ShowRefusal(*interactiveObject)) {
          refusalTime = Time::Now() + pause;
          pause *= 2;  // whoever doesn't react may have put the game aside
        }
        co_await Seconds(SecondsBetweenAttempts, stay);
        continue;
      }
      _vibrationBridge->PerformVibration(VibrationPlacement::Activities);
      _audioService->PlaySound(interactiveObject->InteractionSound());
      if (const auto tool = interactiveObject->InstrumentTemplate(); !toolInHand && !tool.IsEmpty()) {
        PutInstrumentInHand(tool, interactiveObject->VfxTemplate());
        toolInHand.emplace([this] { RemoveInstrumentFromHand(); });
      }
      // Who is sowing or has just sown needs no telling that he carries no water, neither by this plot nor by the next.
      _noRefusalUntil = Time::Now() + SecondsUntilNextRefusal;
      const bool isCutShort = co_await WasCancelled(interactiveObject->InteractWithWorker(this, stay));
      if (!isCutShort && !stay.IsCancelled()) ++steps;
      pause = SecondsUntilNextRefusal;
      _noRefusalUntil = refusalTime = Time::Now() + pause;
      _vibrationBridge->PerformVibration(VibrationPlacement::Activities);
    }
  } catch (const Cancelled&) {
    // The player left the trigger.
  }
  // A destroyed object has no position to report.
  if (steps > 0 && interactiveObject.Counted()->IsAlive())
    _analyticsService->LogEvent(interactiveObject->GetPlayerInteractionEvent(steps));
}

void PlayerCharacter::PutBackProducts(CancellationToken token) {
  _puttingBack.Send();
  _productsStack->ReturnProductsToSources(std::move(token)).Forget();
}

Task<> PlayerCharacter::RefuseIfHeStays(std::string text, CancellationToken triggerToken) {
  const int carried = _productsStack->ProductsCount();
  co_await WaitUntilHeStands(triggerToken, ShortStop);
  // Otherwise another place is taking them.
  if (_productsStack->ProductsCount() >= carried) StartTask(Refuse(std::move(text)));
}

Task<> PlayerCharacter::Refuse(std::string text) {
  constexpr double ReadingTime = 2;
  const CancellationToken nextNotice = _noticeCts.Renew();
  _audioService->PlaySound(FeedbackSounds::Error);
  _refused.Send();
  _notice->SetText(text);
  _notice->Owner().SetActive(true);
  co_await Seconds(ReadingTime, nextNotice);
  _notice->Owner().SetActive(false);
}

Task<> PlayerCharacter::WaitUntilHeStands(CancellationToken token, double seconds) {
  const auto stands = [this] {
    const EventSystem* input = EventSystem::Current();
    const bool isInputBlocked = input && !input->IsEnabled();  // as during a camera flight
    return !RxIsMove() && !isInputBlocked && !(_panelHelper && IsAnyWindowOpen(*_panelHelper));
  };
  for (double stood = 0; stood < seconds; stood = stands() ? stood + Time::Delta() : 0) co_await NextFrame(token);
}

// ---- visuals

bool PlayerCharacter::ShowRefusal(const IPlayerInteractObject& interactiveObject) {
  constexpr float ShakeSeconds = 0.6f, Swings = 3, Amplitude = 0.16f;
  SceneObject* sign = interactiveObject.FindRefusalSign(*this);
  if (!sign) return false;
  StartTask(Refuse(interactiveObject.RefusalText(*this)));
  // Only x changes, because bubbles also bob along y.
  if (!_signShake.IsPlaying())
    _signShake =
        Tween::Value<float>(*sign, 0, 1, ShakeSeconds, [sign, restX = sign->LocalPosition().x](float progress) {
          glm::vec3 position = sign->LocalPosition();
          position.x = restX + Amplitude * (1 - progress) * std::sin(glm::radians(360 * Swings * progress));
          sign->SetLocalPosition(position);
        }).SetEase(Ease::Linear);
  return true;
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
