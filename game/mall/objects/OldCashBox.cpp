/*
 * Runs a cash desk that is served by the player, who must stand in the trigger with empty hands,
 * or by a cashier once the automation area is purchased. _isAutomated and _playerCharacter decide
 * who serves, and the trigger events keep the second one current. A service runs the visitor's
 * interaction, and optionally the packing of the products, side by side and takes the payment when
 * both are done. Construct has to come before Initialize, which reads the config stored there.
 */
#include "game/mall/objects/OldCashBox.h"

#include "engine/core/Rounding.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Particles.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/staff/CashierAnimationController.h"

namespace Tidewell {

void OldCashBox::DescribeFields(FieldList<OldCashBox>& f) {
  f.Base<BaseShopObject>();
  FIELD(_visitorInteractionData).Tip("its total time is the service time");
  FIELD(_enableInteractionAnimationForPlayer);
  FIELD(_playerInteractionData);
  FIELD(_playerTrigger).Required();
  FIELD(_automatePurchaseArea).Tip("sells the cashier; without it the desk is never automated");
  FIELD(_moneyStack).Required();
  FIELD(_npcCashier).Required();
  FIELD(_cashierAnimationController).Required();
  FIELD(_cashboxReactionAnimation).Tip("its clip is played once for each service");
  FIELD(_isNeedPacking);
  FIELD(_boxTemplate);
  FIELD(_boxParent);
  FIELD(_boxDurationConfig);
  FIELD(_buyParticles).Tip("shown when the cashier serves");
  FIELD(_buyParticlesPosition).Tip("parent of the particles");
}

void OldCashBox::Construct(ILevelConfigs& configs, AnalyticsService& analyticsService,
                           PackingBox::Factory& boxFactory) {
  _productsConfig = &configs.ProductsConfig();
  _analyticsService = &analyticsService;
  _boxFactory = &boxFactory;
}

void OldCashBox::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  // A repeated call would subscribe to the trigger twice. Dispose clears the flag, so the desk can
  // be initialized again afterwards.
  if (std::exchange(_initialized, true)) return;
  _moneyStack->Initialize(EnumName(shopObjectParent.Type()), "collect revenue", 0);
  // The coefficient is read once, so a later change of it does not reach the payments until the
  // desk is initialized again.
  _productsCostModifier = _productsConfig->GetProductCostCoefficientByShopZone(shopObjectParent.ShopZoneId());
  BaseShopObject::Initialize(shopObjectParent, progressId);
  // This has to precede the WhenTrue subscription below; after it, it could undo an automation
  // that is already purchased.
  SetAutomated(false);

  // The player never takes a step of work here; this only shows the refusal of full hands.
  _triggerSubscriptions += _playerTrigger->LetPlayerWorkAt(*this);
  _triggerSubscriptions += _playerTrigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) {
    _playerCharacter = visit.Player;
    // PlayServingAnimations uses this token to end the player's animation when the visit to the
    // trigger ends.
    _playerTriggerToken = visit.Token;
    StartRepairing(*visit.Player, visit.Token);
  });
  // Without a player, CanInteractWithVisitor refuses further visitors at a desk that is not
  // automated.
  _triggerSubscriptions += _playerTrigger->PlayerExitedTrigger().Subscribe([this] { _playerCharacter = nullptr; });
  if (_automatePurchaseArea)
    _automatePurchaseDisposable = WhenTrue(_automatePurchaseArea->IsPurchased(), [this] { SetAutomated(true); });
}

void OldCashBox::Dispose() {
  // Does nothing before Initialize or on a second call.
  if (!std::exchange(_initialized, false)) return;
  BaseShopObject::Dispose();
  _triggerSubscriptions.Clear();
  _automatePurchaseDisposable.Dispose();
  if (_moneyStack) _moneyStack->Dispose();
}

void OldCashBox::SetAutomated(bool isAutomated) {
  _isAutomated = isAutomated;
  // After a switch the player counts as present again only with the next entry into the trigger.
  _playerCharacter = nullptr;
  UpdatePlayerTrigger(CurrentState());
  _npcCashier->SetActive(isAutomated);
}

void OldCashBox::OnStateUpdated(ShopObjectState oldState, ShopObjectState newState) {
  UpdatePlayerTrigger(newState);
  BaseShopObject::OnStateUpdated(oldState, newState);
}

void OldCashBox::UpdatePlayerTrigger(ShopObjectState state) {
  // The player needs the trigger of an automated desk too, to repair it.
  _playerTrigger->Owner().SetActive(!_isAutomated || state == ShopObjectState::Broken);
}

void OldCashBox::SetShopIncomeModificator(Decimal incomeModificator) {
  _moneyStack->SetExternalIncomeModificator(incomeModificator);
}

CurrencyStack& OldCashBox::CurrencyStack() const { return *_moneyStack; }

Transform& OldCashBox::MoneyStackTransform() const { return _moneyStack->Owner(); }

Transform& OldCashBox::PlayerTriggerAreaTransform() const { return _playerTrigger->Owner(); }

PlayerActionEvent OldCashBox::GetPlayerInteractionEvent(int totalInteractions) const {
  return MakePlayerActionEvent("Sell items at cashbox", ProgressId(), totalInteractions);
}

// ---- service

bool OldCashBox::CanInteractWithVisitor(const VisitorCharacter& visitor) const {
  return BaseShopObject::CanInteractWithVisitor(visitor) &&
         (_isAutomated || (_playerCharacter && _playerCharacter->ProductsHolder().ProductsCount() == 0));
}

SceneObject* OldCashBox::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  // Mirrors the empty-hands rule of CanInteractWithVisitor, so the player sees why no visitor is
  // served. An automated desk does not depend on the player and shows no sign.
  const bool isRefused = !_isAutomated && player.ProductsHolder().ProductsCount() > 0;
  return isRefused && _cashboxReactionAnimation ? &_cashboxReactionAnimation->Owner() : nullptr;
}

Task<> OldCashBox::InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder>, CancellationToken) {
  Log::Error("Worker cannot interact with cashbox!");
  return {};
}

Task<> OldCashBox::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  // Without packing, an empty task takes its place, so the WhenAll below handles both cases alike.
  Task<> packing = _isNeedPacking ? PackProductsOf(visitor, token) : Task<>();
  // A player who leaves stops only the serving animation; the visitor still pays.
  const CancellationSource playerStay(token, _playerTriggerToken);
  PlayServingAnimations(playerStay);
  // The slower of the two sets the moment of payment: with 3 seconds of service and 4 seconds of
  // packing, the visitor pays after 4. The visitor is not moved into the call because TakePayment
  // still needs it.
  co_await WhenAll(std::move(packing), BaseShopObject::InteractWithVisitorInternal(visitor, token));
  if (!token.IsCancelled() && IsAlive()) TakePayment(*visitor);
}

void OldCashBox::PlayServingAnimations(CancellationToken playerToken) {
  const float serviceTime = _visitorInteractionData.GetTotalInteractionTimeSeconds();
  if (_isAutomated) {
    _cashierAnimationController->PlayFixedTimeInteraction(serviceTime);
    PlayParticles(_buyParticles, _buyParticlesPosition.Get());
  } else if (_enableInteractionAnimationForPlayer && _playerCharacter) {
    auto& animations = _playerCharacter->InteractionsAnimationController();
    // The task is not awaited, so the length of the player's animation does not delay the payment.
    animations.PlayFixedTimeInteraction(_playerInteractionData, std::move(playerToken)).Forget();
  }
  // The service time is the divisor below, so zero has to be ruled out first.
  if (!_cashboxReactionAnimation || serviceTime <= 0) return;
  const std::string& clip = _cashboxReactionAnimation->ClipName();
  _cashboxReactionAnimation->Stop();
  // Stretches or shortens the clip to fill the service: a clip of 2 seconds in a service of 4
  // seconds runs at speed 0.5.
  _cashboxReactionAnimation->SetSpeed(clip, _cashboxReactionAnimation->Length(clip) / serviceTime);
  _cashboxReactionAnimation->Play();
}

Task<> OldCashBox::PackProductsOf(Ref<VisitorCharacter> visitor, CancellationToken token) {
  const Ref<PackingBox> box = _boxFactory->Create(_boxTemplate, _boxParent.Get());
  // Without a box the visitor keeps the loose products, and the service goes on to the payment.
  if (!box) co_return;
  const PackingBoxDurationConfig& durations = *_boxDurationConfig;
  box->Initialize(*_productsConfig);
  co_await box->ShowBox(durations.BoxShowDuration, token);
  // The box can be destroyed during the await, so it is tested again before it is used.
  if (token.IsCancelled() || !box->IsAlive()) co_return;
  co_await box->PackProducts(&visitor->ProductsHolder(), durations.ProductFlyDelay, token);
  const std::string boxId = co_await box->CloseBoxAsync(durations.BoxCoverShowDuration, durations.CloseDuration, token);
  if (token.IsCancelled() || !box->IsAlive()) co_return;
  // The position is read before the box object is destroyed, because the packed product starts
  // from that place.
  const glm::vec3 origin = box->Owner().Position();
  box->Owner().Destroy();
  co_await visitor->ProductsHolder().AddProductAsync(boxId, origin, token);
}

void OldCashBox::TakePayment(VisitorCharacter& visitor) {
  if (!_isAutomated) Audio().PlaySound(GameSounds::SellAtCashbox);
  _rxInteractedWithVisitor.Send(&visitor);
  Decimal cost;
  // The price comes from the needed products and not from the holder, where packing may have
  // replaced them with a box. An id without product info adds nothing.
  for (const std::string& productId : visitor.NeededProducts())
    if (const ProductInfo* product = _productsConfig->TryGetProductInfoById(productId)) cost += product->Cost;
  // Rounding the sum once avoids adding up rounding errors: two products at cost 3 with a modifier
  // of 1.5 give 9, while rounding each 4.5 to 5 would give 10.
  _moneyStack->AddRawIncome(Round::HalfAwayFromZero(cost * _productsCostModifier));
  // Sales by the cashier are not logged. The count in the event is the number of needed products,
  // not the number of visitors.
  if (!_isAutomated)
    _analyticsService->LogEvent(GetPlayerInteractionEvent(static_cast<int>(visitor.NeededProducts().size())));
}

}  // namespace Tidewell
