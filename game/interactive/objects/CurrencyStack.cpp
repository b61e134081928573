/*
 * Gathers income in a saved raw amount and pays it out, times an external multiplier, while the
 * player stands in the trigger. The raw amount changes only through SetRawIncome, which saves it
 * and recomputes the final income, from which UpdateVisualStack derives the pack heights. A
 * trigger entry starts TryCollectMoney, which credits the currency first and plays the animation
 * afterwards. Construct must run before Initialize, which loads the saved amount and subscribes to
 * the trigger; Dispose ends both the subscriptions and a running collection.
 */
#include "game/interactive/objects/CurrencyStack.h"

#include "engine/core/Random.h"
#include "engine/core/Rounding.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Sequence.h"
#include "engine/physics/Collider.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/audio/ScopedSound.h"
#include "game/ads/GameAdsBridge.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/TriggerTransmitter.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/util/MaterialBlinkVfxController.h"

namespace Tidewell {

void CurrencyStack::DescribeFields(FieldList<CurrencyStack>& f) {
  FIELD(_currencyType);
  FIELD(_banknotePacks).Required().Tip("their heights show the amount");
  FIELD(_defaultBanknotePackScale).Tip("scale of a pack with one banknote");
  FIELD(_packsRoot).Tip("bounces when income is added");
  FIELD(_readyToTakeEffect).Tip("shown while the stack is not empty");
  FIELD(_aiInteractionPoint);
  FIELD(_playerTrigger).Required();
  FIELD(_moneyStackParticles).Required().Tip("banknote particles that fly from the stack to the player");
  FIELD(_particlesStackOffset).Tip("start of the particles, relative to the stack");
  FIELD(_particlesPlayerOffset).Tip("end of the particles, relative to the player");
}

void CurrencyStack::Construct(MoneyStackConfig& moneyStackConfig, VibrationBridge& vibrationBridge,
                              CurrencyStorage& currencyStorage, ILevelProgress& levelProgress,
                              AudioService& audioService, ILevelConfigs& configs, GameAdsBridge& adsBridge) {
  _moneyStackConfig = &moneyStackConfig;
  _vibrationBridge = &vibrationBridge;
  _currencyStorage = &currencyStorage;
  _levelProgress = &levelProgress;
  _audioService = &audioService;
  _adsBridge = &adsBridge;
  _defaultBanknotePackCost = configs.PlayerUpgradesConfig().DefaultBanknotePackIncome;
  _moneyStackParticles->Owner().SetActive(false);
  // Needs the config and the note value set above. The income is still 0 here, so this hides the
  // packs until Initialize loads the amount.
  UpdateVisualStack();
}

void CurrencyStack::Initialize(std::string progressId, std::string operationType, int initValue) {
  _progressId = std::move(progressId);
  _operationType = std::move(operationType);
  // Renewed before the trigger is subscribed, so that a collection gets a live token even after an
  // earlier Dispose.
  _lifecycleCts.Renew();
  // The id must be set by now, because SetRawIncome writes the amount back under it. A saved 0
  // counts as saved, so a collected stack does not get `initValue` again.
  const int* saved = _levelProgress->GetMoneyStackProgress().Find(_progressId);
  SetRawIncome(saved ? *saved : initValue);
  _triggerSubscriptions.Clear();
  _triggerSubscriptions +=
      _playerTrigger->TriggerEntered().Subscribe([this](Collider* collider) { OnPlayerEntered(*collider); });
  _triggerSubscriptions += _playerTrigger->TriggerExited().Subscribe([this](Collider*) { _isPlayerInside = false; });
  UpdateVisualStack();
}

void CurrencyStack::Dispose() {
  // Unsubscribes first, so that no new collection can start once the running one is cancelled.
  _triggerSubscriptions.Clear();
  _lifecycleCts.Cancel();
}

void CurrencyStack::AddRawIncome(int amount) {
  if (_isStackBlocked) return;
  // Adds in Decimal, because the sum of two large int amounts could overflow.
  SetRawIncome(Round::Truncate(Decimal(_currentRawIncome) + amount));
  UpdateVisualStack();
  // During a withdrawal the income is still added, but the shrinking packs do not bounce.
  if (!_packsRoot || _isWithdrawing) return;
  _hop.Complete();
  _hop = Tween::PunchScale(*_packsRoot, {0.08f, 0.3f, 0.08f}, 0.3f, 2);
}

void CurrencyStack::SetExternalIncomeModificator(Decimal multiplier) {
  _externalIncomeModifier = multiplier;
  UpdateFinalIncome();
}

void CurrencyStack::SetRawIncome(int income) {
  _currentRawIncome = income;
  _levelProgress->GetMoneyStackProgress().Set(_progressId, income);
  UpdateFinalIncome();
}

void CurrencyStack::UpdateFinalIncome() {
  // The raw amount stays unmultiplied, so a new multiplier replaces the old one and applies to the
  // whole pile. Raw 5 at 1.5 gives 7.5, which rounds to 8.
  _rxCurrentFinalIncome = Round::HalfAwayFromZero(Decimal(_currentRawIncome) * _externalIncomeModifier);
}

void CurrencyStack::UpdateVisualStack() {
  // While withdrawing, the shrinking animation owns the pack scales; WithdrawVisualStack calls
  // this again when it is done. Without packs, the division by their number below would fail.
  if (_isWithdrawing || !IsAlive() || _banknotePacks.empty()) return;
  const int shown = std::min(_rxCurrentFinalIncome.Get(), _moneyStackConfig->MaxMoneyStackVisualIncome);
  // Rounds up, so that even the smallest income shows a note. Income 45 at 10 per note gives 5
  // notes, which 3 packs share as heights 2, 2 and 1.
  const int notes = Round::Ceil(static_cast<float>(shown) / _defaultBanknotePackCost);
  const int packs = static_cast<int>(_banknotePacks.size());
  for (int i = 0; i < packs; ++i) {
    const int height = notes / packs + (i < notes % packs ? 1 : 0);
    _banknotePacks[i]->SetLocalScale(height > 0 ? _defaultBanknotePackScale * glm::vec3(1, height, 1) : glm::vec3(0));
  }
  if (_readyToTakeEffect) _readyToTakeEffect->SetActive(notes > 0);
}

void CurrencyStack::OnPlayerEntered(Collider& collider) {
  auto* player = collider.Owner().Get<PlayerCharacter>();
  // Returns before the player is marked as inside, so whoever enters a blocked stack has to enter
  // again once it is unblocked.
  if (!player || _isStackBlocked) return;
  _isPlayerInside = true;
  TryCollectMoney(Ref<PlayerCharacter>(player)).Forget();
}

Task<> CurrencyStack::TryCollectMoney(Ref<PlayerCharacter> player) {
  const CancellationToken lifetime = _lifecycleCts.Token();
  const MoneyOperationMetaInfoModel operation(_operationType, _progressId, Owner().Position());
  // Keeps checking each frame while the player stays, so income that arrives later is collected
  // without a new entry. `continue` also passes through NextFrame, so an empty stack does not
  // spin.
  for (; _isPlayerInside && !lifetime.IsCancelled(); co_await NextFrame()) {
    // The money is credited before the animation, so cancelling the animation cannot lose it.
    int total = WithdrawRawIncome(operation);
    if (total < 1) continue;
    _vibrationBridge->PerformVibration(VibrationPlacement::GrabAndSpendMoney);
    // True also if the module ends, which cancels all waits before it disposes this stack.
    const bool isOver =
        co_await WasCancelled(WhenAll(player->ShowIncome(_currencyType, total), WithdrawVisualStack(player)), lifetime);
    // Income may have been added during the animation.
    total = Round::Truncate(Decimal(total) + WithdrawRawIncome(operation));
    // The animation has redrawn the pile with the income added meanwhile, which has now been
    // withdrawn too.
    UpdateVisualStack();
    if (isOver) break;
    // Shows the sum of both withdrawals: 120 at the start and 30 added during the animation give
    // 150.
    player->ShowFinalAmount(_currencyType, total);
    _adsBridge->ShowInter({AdsOrigins::COLLECT_CURRENCY, _progressId, 0, 0});
  }
}

int CurrencyStack::WithdrawRawIncome(const MoneyOperationMetaInfoModel& operation) {
  // Copied now, because SetRawIncome(0) resets the property to 0.
  const int income = _rxCurrentFinalIncome;
  if (income < 1) return 0;
  SetRawIncome(0);  // before AddCurrency, whose subscribers may save the game
  _currencyStorage->AddCurrency(_currencyType, income, operation);
  return income;
}

Task<> CurrencyStack::WithdrawVisualStack(Ref<PlayerCharacter> player) {
  // A player who leaves and returns during the animation starts a second collection, which must
  // not animate the same packs again.
  if (_isWithdrawing) co_return;
  _isWithdrawing = true;
  const ScopedSound sound(*_audioService, GameSounds::MoneyPickup);

  Sequence shrinking(*this);
  for (auto& pack : _banknotePacks) {
    const float duration = Random::Range(_moneyStackConfig->WithdrawMoneyStackMinDuration,
                                         _moneyStackConfig->WithdrawMoneyStackMaxDuration);
    // All tweens start at time 0, so the sequence lasts as long as the longest one. A pack shrinks
    // to the height of one note and then vanishes.
    shrinking.Insert(0, Tween::ScaleY(*pack, _defaultBanknotePackScale.y, duration)
                            .SetEase(_moneyStackConfig->WithdrawMoneyStackEase)
                            .OnComplete([pack = pack.Get()] { pack->SetLocalScale(0); }));
  }
  PlaceParticles(*player);
  _moneyStackParticles->Owner().SetActive(true);
  _moneyStackParticles->Play();
  if (_readyToTakeEffect) _readyToTakeEffect->SetActive(false);
  shrinking.OnUpdate([this, player] { PlaceParticles(*player); });
  co_await shrinking.Until(_lifecycleCts.Token());

  // Must be cleared first, or UpdateVisualStack would return without redrawing.
  _isWithdrawing = false;
  UpdateVisualStack();
}

void CurrencyStack::PlaceParticles(const PlayerCharacter& player) {
  // Everything here is in the stack's local space. The particles' object sits at the player's end,
  // and the offset leads back to the stack: with the default offsets and a player at (3, 0, 0),
  // the goal is (3, 1, 0) and the offset (-3, 0, 0).
  const glm::vec3 goal = Owner().ToLocal(player.Owner().Position()) + _particlesPlayerOffset;
  _moneyStackParticles->Owner().SetLocalPosition(goal);
  _moneyStackParticles->SetOffset(_particlesStackOffset - goal);
}

void CurrencyStack::ChangeStateByThief(bool isBlocked, const MaterialBlinkVfxData& blinkData) {
  // A repeated call with the same state must not replace the running blink controller.
  if (_isStackBlocked == isBlocked) return;
  _isStackBlocked = isBlocked;
  if (!isBlocked) {
    _blinkVfxController = nullptr;
    return;
  }
  std::vector<SceneObject*> packs;
  for (auto& pack : _banknotePacks) packs.push_back(pack.Get());
  _blinkVfxController = New<MaterialBlinkVfxController>(blinkData, packs);
}

}  // namespace Tidewell
