/*
 * Packs loaded products into boxes, at first only while the player stands at the table and, once
 * it is automated, without the player. The load zone supplies the products, the outcome zone takes
 * the boxes, and the base class runs the conversion and calls back for the animation, the cooldown
 * and changes of state. A start is tried again after the player's entry, the automation and an
 * upgrade, since each can remove an obstacle. _playerCharacter decides whether a table that isn't
 * automated may start, and whom AnimatePlayer animates.
 */
#include "game/mall/converters/PackingTableConverter.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/converters/ContainersLoadZone.h"
#include "game/mall/converters/ConverterProductSource.h"
#include "game/mall/converters/ConverterUpgradeIndicators.h"
#include "game/mall/converters/RequireProductIndicatorView.h"
#include "game/mall/objects/ProductContainers.h"
#include "game/mall/popups/LevelUpgradePopups.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/staff/CashierAnimationController.h"
#include "game/mall/staff/StaffUpgradeIndicatorView.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {

void PackingTableConverter::InnerGeneratorMapping::DescribeFields(FieldList<InnerGeneratorMapping>& f) {
  FIELD(orderId).Required();
  FIELD(generator).Required();
}

void PackingTableConverter::DescribeFields(FieldList<PackingTableConverter>& f) {
  f.Base<BaseConverterObject>();
  FIELD(_outcomeZone).Required();
  FIELD(_loadZone).Required();
  FIELD(_requireProductIndicatorView).Required();
  FIELD(_playerTrigger).Required().Tip("its object is deactivated by the automation");
  FIELD(_automatePurchaseArea).Required().Tip("the area of the table's cashier");
  FIELD(_cashierAnimationController).Required();
  FIELD(_enableInteractionAnimationForPlayer);
  FIELD(_playerInteractionData);
  FIELD(_packingBoxTemplate).Required();
  FIELD(_packingBoxPos).Required();
  FIELD(_animationConfig).Tip("the flight of the closed box");
  FIELD(_innerGenerators);
  FIELD(_upgradesConfig).Required();
  FIELD(_upgradeIndicatorView).Required();
  FIELD(_tableManagerCharacterTemplate).Required();
  FIELD(_tableManagerSpawnRoot).Required();
}

void PackingTableConverter::Construct(
    Container& container, PackingBox::Factory& packingBoxFactory, AnalyticsService& analyticsService,
    PackingTableProductConverterUpgradeController::Factory& packingTableConverterUpgradeControllerFactory,
    Tidewell::PackingTableManager::Factory& packingTableManagerFactory,
    PanelLoader<PackingTableConverterUpgradePopup>& upgradePopupLoader,
    BoxTypeAccessibilityService& boxAccessibilityService, OldMallConfigsProviderService& mallConfigsProvider,
    CommonProfile& commonProfile) {
  _container = &container;
  _packingBoxFactory = &packingBoxFactory;
  _analyticsService = &analyticsService;
  _upgradeControllerFactory = &packingTableConverterUpgradeControllerFactory;
  _packingTableManagerFactory = &packingTableManagerFactory;
  _upgradePopupLoader = &upgradePopupLoader;
  _boxAccessibilityService = &boxAccessibilityService;
  _stockConfig = &mallConfigsProvider.StockConfig();
  _commonProfile = &commonProfile;
}

IProductsConverterOutcomeZone& PackingTableConverter::OutcomeZone() { return *_outcomeZone; }

IProductsConverterLoadZone& PackingTableConverter::LoadZone() { return *_loadZone; }

IRequireProductIndicatorView* PackingTableConverter::RequireProductIndicatorView() {
  return &*_requireProductIndicatorView;
}

std::vector<BaseShopObject*> PackingTableConverter::GetConverterShopObjects(ShopElementType elementType) const {
  std::vector<BaseShopObject*> objects;
  if (elementType == ShopElementType::Container) {
    std::ranges::copy(_loadZone->LoadContainers(), std::back_inserter(objects));
  } else if (elementType == ShopElementType::Generator) {
    objects.push_back(&*_outcomeZone);
    for (const InnerGeneratorMapping& mapping : _innerGenerators) objects.push_back(&*mapping.generator);
  }
  return objects;
}

// ---- lifecycle

void PackingTableConverter::InitializeInternal(const std::string& orderId, const std::string& progressId,
                                               IShopObjectParent& shopObjectParent) {
  _productsConfig = &shopObjectParent.ProductsConfig();
  _requireProductIndicatorView->Initialize(*_productsConfig);
  _loadZone->Initialize(shopObjectParent, progressId);
  _boxAccessibilityService->AddPossibleType(OutcomeProductId());
  // Has to come before the upgrade controller and the indicator view are set up, as both are given
  // the dereferenced manager.
  InitializeManager(orderId);

  _upgradeController = _upgradeControllerFactory->Create(progressId, orderId, *_packingTableManager, *_upgradesConfig);
  LifecycleDisposable() += _upgradeController->ConverterUpgraded().Subscribe([this] { OnConverterUpgraded(); });
  _outcomeZone->SetMaxCapacity(_upgradeController->State().CurrentCapacityLimit);
  _outcomeZone->Initialize(shopObjectParent, progressId + "_outcome");
  // The mapping's orderId becomes part of the progress id: a table t1 with the orderId a gives
  // t1_generator_a. Two mappings with the same orderId would share one id.
  for (const InnerGeneratorMapping& mapping : _innerGenerators)
    mapping.generator->Initialize(shopObjectParent, progressId + "_generator_" + mapping.orderId);
  _upgradeIndicatorView->Initialize(*_upgradeController, *_packingTableManager);

  // Kept apart from LifecycleDisposable, because OnAutomated ends these while the table lives on.
  _triggerSubscriptions +=
      _playerTrigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) { OnPlayerEntered(visit); });
  _triggerSubscriptions += _playerTrigger->PlayerExitedTrigger().Subscribe([this] { OnPlayerExited(); });
  // Comes last, because OnAutomated uses the zones, the upgrade indicator and the trigger
  // subscriptions that are set up above.
  LifecycleDisposable() += WhenTrue(_automatePurchaseArea->IsPurchased(), [this] { OnAutomated(); });
}

void PackingTableConverter::InitializeManager(const std::string& orderId) {
  _packingTableManager = _packingTableManagerFactory->CreateOrGetExisting(orderId);
  if (!_packingTableManager) throw std::runtime_error("Packing table " + orderId + " has no manager card");
  _previewModel =
      _stockConfig->GetStockTablePreviewDataByCardType(_packingTableManager->ManagerCardData().ConcreteCardType);
  // Level 0 counts as not hired. First lets one match through, so further levels don't place a
  // second figure.
  const auto hired = _packingTableManager->RxCurrentLevel().AsStream().Where([](int level) { return level > 0; });
  LifecycleDisposable() += hired.First().Subscribe([this](int) {
    if (auto* figure = _tableManagerCharacterTemplate.Instantiate(*_container, _tableManagerSpawnRoot.Get()))
      figure->ShowPersonOf(_packingTableManager->ManagerCardData());
  });
}

// The trigger goes first, so no visit reaches the zones while they are disposed. The upgrade
// controller may be null, as when InitializeManager has thrown.
void PackingTableConverter::DisposeInternal() {
  _triggerSubscriptions.Dispose();
  if (_automatePurchaseArea) _automatePurchaseArea->Dispose();
  if (_upgradeIndicatorView) _upgradeIndicatorView->Dispose();
  if (_upgradeController) _upgradeController->Dispose();
  for (const InnerGeneratorMapping& mapping : _innerGenerators) {
    if (mapping.generator) mapping.generator->Dispose();
  }
  if (_outcomeZone) _outcomeZone->Dispose();
  if (_loadZone) _loadZone->Dispose();
}

// ---- who packs

bool PackingTableConverter::IsAutomated() const { return _automatePurchaseArea->IsPurchased(); }

bool PackingTableConverter::HasRoomForBox() const {
  return _outcomeZone->CanAddProduct(OutcomeProductId(), Recipe().OutcomeProduct().Count);
}

// The player has to be stored before TryStartConversion, since CheckStartConversionExtraCondition
// looks at it. The refusal is limited to an idle table without room for the next outcome.
void PackingTableConverter::OnPlayerEntered(const PlayerVisit& visit) {
  _playerCharacter = visit.Player;
  if (!IsConversionInProcess() && !HasRoomForBox()) StartTask(visit.Player->RefuseIfHeStays("Full", visit.Token));
  TryStartConversion();
  // A box begun on an earlier visit may still be in progress. No state change comes for it now, so
  // the animation is started here.
  if (IsConversionInProcess()) AnimatePlayer(true);
}

// The animation has to stop before the pointer is cleared, because AnimatePlayer does nothing
// without a player. A running conversion is not stopped.
void PackingTableConverter::OnPlayerExited() {
  AnimatePlayer(false);
  _playerCharacter = nullptr;
}

void PackingTableConverter::AnimatePlayer(bool isPacking) {
  if (!_enableInteractionAnimationForPlayer || !_playerCharacter) return;
  IInteractionsAnimationController& animations = _playerCharacter->InteractionsAnimationController();
  if (isPacking)
    animations.PlayNonFixedTimeInteraction(_playerInteractionData);
  else
    animations.StopNonFixedTimeInteraction();
}

// Hands the table from the player to the cashier. The player's count is logged here, since later
// state changes take the automated branch, which doesn't log. TryStartConversion no longer needs a
// player, as IsAutomated is already true.
void PackingTableConverter::OnAutomated() {
  // Deactivating the trigger sends its exit event, which ends the player's animation.
  _playerTrigger->Owner().SetActive(false);
  _playerCharacter = nullptr;
  _triggerSubscriptions.Dispose();
  TryStartConversion();
  TryLogPlayerActionEvent();
  ShowUpgradeZone(true);
  // A conversion that the player began goes on without a new state change, so the cashier has to
  // be set going here.
  if (IsConversionInProcess()) _cashierAnimationController->PlayNonFixedTimeInteraction();
}

void PackingTableConverter::OnConversionProcessStateChanged(bool isInProcess) {
  if (!IsAutomated()) {
    if (!isInProcess) TryLogPlayerActionEvent();
    AnimatePlayer(isInProcess);
  } else if (isInProcess) {
    _cashierAnimationController->PlayNonFixedTimeInteraction();
  } else {
    _cashierAnimationController->StopNonFixedTimeInteraction();
  }
}

// With an outcome count of 2, three conversions by the player add up to 6. A box finished after
// the purchase isn't counted, even if the player began it.
void PackingTableConverter::PlayCooldownEffect() {
  if (!IsAutomated()) _itemsProducedByPlayer += Recipe().OutcomeProduct().Count;
}

// The count is taken and set to 0 in one step, so a batch of 6 is sent once and a second call
// finds 0 and sends nothing.
void PackingTableConverter::TryLogPlayerActionEvent() {
  if (const int count = std::exchange(_itemsProducedByPlayer, 0); count > 0) {
    _analyticsService->LogEvent(PlayerActionEvent("Produce items at packing table", OutcomeProductId(), count,
                                                  Owner().Position(), _commonProfile->LevelNumber()));
  }
}

// ---- the packing

void PackingTableConverter::PlayProductionAnimation(TimeSpan targetTime, CancellationToken token) {
  StartTask(PlayProductionAnimationAsync(static_cast<float>(targetTime.TotalSeconds()), std::move(token)));
}

Task<> PackingTableConverter::PlayProductionAnimationAsync(float seconds, CancellationToken token) {
  if (seconds <= 0) co_return;
  const float flightTime = _animationConfig->MovementDuration;
  // Example: 10 seconds with a flight of 1 give (10 - 1) * 0.25 = 2.25. One such part goes to
  // showing the box, one to packing and two to closing, which with the flight makes 10 again. A
  // time shorter than the flight gives 0 instead of a negative value.
  const float actionTime = std::max(0.f, (seconds - flightTime) * 0.25f);
  const Ref<PackingBox> box = _packingBoxFactory->Create(_packingBoxTemplate, _packingBoxPos.Get());
  if (!box) co_return;
  box->Initialize(*_productsConfig, OutcomeProductId());
  co_await box->ShowBox(actionTime, token);
  // An awaited step can return because of the token, so it is checked before the next step begins.
  if (token.IsCancelled()) co_return;

  // Writes the recipe out with one id per piece: 2 of a and 1 of b become a, a, b.
  std::vector<std::string> productIds;
  for (const ProductRecipeItem& item : Recipe().RequiredProducts())
    productIds.insert(productIds.end(), static_cast<std::size_t>(item.Count), item.ProductId);
  // One flight time is taken off the packing part, and the rest is shared out: with 2.25, a flight
  // of 1 and 5 products, 1.25 / 5 = 0.25 seconds each. The size has to be read before the list is
  // moved below. An empty list divides by 1.
  const float delay = std::max(0.f, actionTime - flightTime) / std::max(static_cast<float>(productIds.size()), 1.f);
  co_await box->PackProducts(
      std::move(productIds), delay,
      [zone = Ref(&*_loadZone)](const std::string& id) { return zone->RemoveWithdrawnBufferProduct(id); }, token);
  if (token.IsCancelled()) co_return;

  co_await box->CloseBoxAsync(actionTime, actionTime, token);
  if (token.IsCancelled()) co_return;
  co_await FlyToOutcome(box, token);
  if (!token.IsCancelled()) box->Owner().Destroy();
}

Task<> PackingTableConverter::FlyToOutcome(Ref<PackingBox> box, CancellationToken token) {
  constexpr int PathResolution = 5;
  const glm::vec3 start = box->Owner().Position(), end = _outcomeZone->GetLastProductPosition();
  // The middle point is the midpoint raised by the curve height: from (0, 1, 0) to (4, 1, 0) with
  // a height of 2 it is (2, 3, 0). The end is read once, so the path doesn't follow later changes
  // of the outcome zone.
  const std::array path{start, (start + end) / 2.f + glm::vec3(0, _animationConfig->MovementCurveHeight, 0), end};
  co_await Tween::MoveAlong(box->Owner(), path, _animationConfig->MovementDuration, PathResolution)
      .SetEase(_animationConfig->MovementEase)
      .KillOn(std::move(token));
}

// ---- upgrades

void PackingTableConverter::ShowUpgradeZone(bool value) {
  BaseConverterObject::ShowUpgradeZone(value);
  if (value) _upgradeIndicatorView->UpdateView();
}

Task<> PackingTableConverter::OnUpgradeZoneEntered() {
  const Ref<PackingTableConverterUpgradePopup> popup = co_await _upgradePopupLoader->LoadPanel();
  popup->SetData(*_previewModel, *_upgradeController, *_packingTableManager, *_upgradesConfig);
  // Stays hidden while the popup is open and is released once the popup has given its result.
  _upgradeIndicatorView->SetForceHide(true);
  co_await popup->ShowAndWaitForResult();
  _upgradeIndicatorView->SetForceHide(false);
}

// The limit here is the room for finished boxes. It is set first, so that a table that stood still
// because its outcome was full can start again.
void PackingTableConverter::OnConverterUpgraded() {
  _outcomeZone->SetMaxCapacity(_upgradeController->State().CurrentCapacityLimit);
  TryStartConversion();
}

}  // namespace Tidewell
