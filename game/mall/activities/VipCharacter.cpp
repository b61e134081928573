/*
 * Runs a shop's VIP through one order after another. Initialize hides him and listens to his
 * trigger; ConfigureClient fills the order lines and shows him. Each visit by a player starts a
 * CollectProducts run, which moves products line by line and reports when every line is full.
 * MoveToExit then walks him out and clears the lines for the next order. Runs can overlap, so they
 * share the counts in the lines: Collected for products received, InFlight for those on their way.
 */
#include "game/mall/activities/VipCharacter.h"

#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/SimpleMovementAnimationController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/bridges/SoundKeys.h"

namespace Tidewell {

void VipCharacter::DescribeFields(FieldList<VipCharacter>& f) {
  f.Base<BaseCharacter>();
  FIELD(_animationController).Required();
  FIELD(_characterMover).Required();
  FIELD(_trigger).Required().Tip("on a child, which is hidden while the VIP leaves");
  FIELD(_productTargetPoint).Tip("where products fly to, relative to the VIP");
  FIELD(_vipClientBubble).Required();
}

IMovementAnimationController& VipCharacter::MovementAnimationController() const { return *_animationController; }

void VipCharacter::Initialize() {
  BaseCharacter::Initialize();
  Owner().SetActive(false);
  _startPosition = Owner().Position();
  _startRotation = Owner().Rotation();
  _playerEntered = _trigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) {
    const BaseProductsHolder& hands = visit.Player->ProductsHolder();
    const auto isCarried = [&](const Ref<VipOrderLine>& line) { return hands.HasProduct(line->ProductId); };
    // Refuses only a player who carries something of which nothing can be taken. If 2 of 2 apples
    // are collected, more apples give "Has enough", while bread that is not in the order gives
    // "Not ordered".
    if (!CanTakeFrom(*visit.Player) && hands.ProductsCount() > 0)
      StartTask(visit.Player->RefuseIfHeStays(
          std::ranges::any_of(_taskProgress, isCarried) ? "Has enough" : "Not ordered", visit.Token));
    // Started even after a refusal or with empty hands; the loops then end without taking
    // anything.
    StartTask(CollectProducts(visit.Player, visit.Token));
  });
}

void VipCharacter::Dispose() {
  BaseCharacter::Dispose();
  // Must come before ClearResources, which resets the flag, and before the subject is disposed.
  // The flag also holds during the walk to the exit, so false can follow an earlier true.
  if (_isOrderInProgress) _rxOrderCompleted.Send(false);
  ClearResources();
  _rxOrderCompleted.Dispose();
  _playerEntered.Dispose();
  if (_characterMover) _characterMover->Dispose();
}

void VipCharacter::ConfigureClient(const ProductsConfig& productsConfig, AudioService& audioService,
                                   const VipOrder& order, VipClientCurrencyRewardInfo reward,
                                   const Subject<std::string>& timerText, glm::vec3 exitPoint) {
  _audioService = &audioService;
  _exitPoint = exitPoint;
  _isOrderInProgress = true;
  _isOrderCompleted = false;
  Owner().SetActive(true);
  _trigger->Owner().SetActive(true);
  // Appends, and so relies on ClearResources having emptied the list after the previous order. The
  // bubble comes after this, as it builds its items from the lines.
  for (const auto& [productId, count] : order) _taskProgress.push_back(New<VipOrderLine>(productId, count));
  _vipClientBubble->InitializeAndShow(_taskProgress, reward, timerText, productsConfig);
}

Task<> VipCharacter::MoveToExit(CancellationToken token) {
  if (!IsAlive()) co_return;
  _vipClientBubble->DisposeAndHide();
  // With the trigger off, AcceptsProducts is false, so no further product is requested during the
  // walk.
  _trigger->Owner().SetActive(false);
  co_await _characterMover->RunAsync(_exitPoint, token);
  // The VIP may have been destroyed during the walk.
  if (!IsAlive()) co_return;
  // Hidden before he is moved, so the jump back to his place is not seen.
  Owner().SetActive(false);
  Owner().SetPosition(_startPosition);
  Owner().SetRotation(_startRotation);
  // Comes last, so the order counts as in progress until he is back in place and ConfigureClient
  // may be called again.
  ClearResources();
}

void VipCharacter::ClearResources() {
  if (_vipClientBubble) _vipClientBubble->DisposeAndHide();
  _isOrderInProgress = false;
  // A running CollectLine holds its own Ref, so its line outlives this.
  _taskProgress.clear();
}

// ---- handing over

bool VipCharacter::AcceptsProducts() const {
  return _isOrderInProgress && !_isOrderCompleted && _trigger->IsActiveAndEnabled();
}

bool VipCharacter::CanTakeFrom(const PlayerCharacter& player) const {
  return AcceptsProducts() && std::ranges::any_of(VipTaskProgress(_taskProgress), [&](const Ref<VipOrderLine>& line) {
           return line->Collected + line->InFlight < line->Needed &&
                  player.ProductsHolder().HasProduct(line->ProductId);
         });
}

Task<> VipCharacter::CollectProducts(Ref<PlayerCharacter> player, CancellationToken token) {
  // Iterates over a copy, as the order can be cleared while a product is in flight.
  for (const auto& line : VipTaskProgress(_taskProgress)) co_await CollectLine(line, player, token);

  const auto isComplete = [](const Ref<VipOrderLine>& line) { return line->Collected == line->Needed; };
  // An emptied list would pass all_of, so AcceptsProducts is what keeps a cleared order from
  // counting as complete. It also stops an overlapping run from reporting completion twice.
  if (!AcceptsProducts() || !std::ranges::all_of(_taskProgress, isComplete)) co_return;
  _isOrderCompleted = true;
  _rxOrderCompleted.Send(true);
}

// A player who steps out and in again starts a second run while a product of the first is in flight.
Task<> VipCharacter::CollectLine(Ref<VipOrderLine> line, Ref<PlayerCharacter> player, CancellationToken token) {
  // Products on their way count as received, which keeps overlapping runs from taking too many.
  // With 3 needed, 1 collected and 1 in flight, one more may start; then 1 + 2 reaches 3 and the
  // loop stops.
  while (AcceptsProducts() && line->Collected + line->InFlight < line->Needed && player->IsAlive() &&
         player->ProductsHolder().HasProduct(line->ProductId)) {
    _audioService->PlaySound(GameSounds::GiveItemToVip);
    // Raised before the wait, so that another run sees this product at once.
    ++line->InFlight;
    const bool isTaken = co_await player->ProductsHolder().RemoveProductAsync(
        line->ProductId, Owner().ToWorld(_productTargetPoint), token);
    --line->InFlight;
    // A product that was taken counts even if the token has been cancelled meanwhile; only then
    // does the run stop. Assigning to the property lets the bubble update its number.
    if (isTaken) line->Collected = line->Collected + 1;
    if (!isTaken || token.IsCancelled()) co_return;
  }
}

}  // namespace Tidewell
