/*
 * Leads the player's view to the place where a currency can be obtained. The manager forwards Show
 * to the first strategy for the requested type; Construct adds one, for Meta. That strategy keeps
 * a target position, which its subscriptions move from a plot to the purchase area and on to the
 * first gate as the warehouse progresses. Show reads this target, flies the camera there, waits
 * and flies back. Construct must come before Begin, which sets the first target, and Dispose
 * cancels a tour that is still running.
 */
#include "game/mall/stock/CurrencyShowMeManager.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/widgets/Joystick.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/ui/PanelLoader.h"
#include "game/ads/GameAdsConfig.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/session/PlayerInputLock.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/hud/OldGameScreen.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/level/MallZone.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/stock/StockConfig.h"
#include "game/mall/stock/StockPurchaseAreas.h"

namespace Tidewell {
namespace {

// Points at the warehouse's first gate; before that at its purchase area, or at the plot whose shop unlocks it.
class MetaCurrencyShowMeStrategy : public BaseShowMeCurrencyStrategy {
 public:
  void Construct(Container& container, OldPlayerProgressProfile& progressProfile, AppCommonConfig& appConfig,
                 OldMallConfigsProviderService& mallConfigsProvider, ICamerasSpecification& camerasSpecification,
                 PanelLoader<OldGameScreen>& screenLoader, Mall::LevelDecorator& levelDecorator,
                 GameConditionsController& conditionsController, GameAdsConfig& adsConfig, Joystick* joystick) {
    _container = &container;
    _progressProfile = &progressProfile;
    _appConfig = &appConfig;
    _stockConfig = &mallConfigsProvider.StockConfig();
    _camera = camerasSpecification.CameraController();
    _screenLoader = &screenLoader;
    _levelDecorator = &levelDecorator;
    _conditionsController = &conditionsController;
    _adsConfig = &adsConfig;
    _joystick = joystick;
  }

  ConsumableCurrencyTypes Type() const override { return ConsumableCurrencyTypes::Meta; }
  void Initialize() override;
  void Dispose() override;
  Task<> Show(CancellationToken token) override;

 private:
  enum class StockStateType { None = 0, Closed = 1, ReadyToBuy = 2, Bought = 3 };

  void SetState(StockStateType state);
  void PointAtUnlockingPlot();
  void PointAtPurchaseArea();
  void PointAtFirstGate();
  StockPurchaseArea* FindPurchaseArea() const;
  Task<> FlyThereAndHold(glm::vec3 position, CancellationToken token);

  Container* _container = nullptr;
  const OldPlayerProgressProfile* _progressProfile = nullptr;
  const AppCommonConfig* _appConfig = nullptr;
  const StockConfig* _stockConfig = nullptr;
  Weak<CameraRigController> _camera;
  const PanelLoader<OldGameScreen>* _screenLoader = nullptr;
  const Mall::LevelDecorator* _levelDecorator = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  const GameAdsConfig* _adsConfig = nullptr;
  Weak<Joystick> _joystick;

  StockStateType _stockState = StockStateType::None;
  std::optional<glm::vec3> _showPosition;  // empty: nothing to show
  // Set only while the target is the unlocking plot and a created zone contains it; SetState
  // clears it.
  Weak<MallZone> _vfxMallZone;
  // The gate that the target position belongs to, needed to find the spot for the highlight.
  Weak<const GateOrderController> _stockGate;
  std::string _tipText;
  Subscriptions _subscribesDisposable;
};

// One entry of the stock type among the built shops is enough to count as bought. Otherwise the
// target starts at the plot, and the observed condition and purchase move it on.
void MetaCurrencyShowMeStrategy::Initialize() {
  const auto& built = _progressProfile->CurrentBuiltShops;
  const ShopTypes stockType = OldMallConfigsProviderService::CurrentMallStockType();
  if (_stockState != StockStateType::Bought && std::ranges::count(built, stockType, &ShopProgressModel::ShopType) == 0)
    return PointAtUnlockingPlot();
  SetState(StockStateType::Bought);
  PointAtFirstGate();
}

void MetaCurrencyShowMeStrategy::Dispose() {
  // Without a position, a later Show returns at once.
  _showPosition.reset();
  _tipText.clear();
  _subscribesDisposable.Clear();
}

// The tip and the effect's zone belong to the state being left, and Show would still use them if
// they stayed. The target position is left to the calling method.
void MetaCurrencyShowMeStrategy::SetState(StockStateType state) {
  _stockState = state;
  _tipText.clear();
  _vfxMallZone = nullptr;
}

void MetaCurrencyShowMeStrategy::PointAtUnlockingPlot() {
  SetState(StockStateType::Closed);
  const BuyShopZoneId zoneId = _stockConfig->ConditionData.ShopZoneId();
  // The ids of the other plots are ordinal numbers.
  std::string plot = zoneId == BuyShopZoneId::Ikea ? "ninth" : EnumName(zoneId);
  // Lower case fits the name into the sentence, as in "Build a ninth store". The parameter is an
  // unsigned char because std::tolower is undefined for negative values other than EOF.
  std::ranges::transform(plot, plot.begin(), [](unsigned char letter) { return std::tolower(letter); });
  _tipText = "Build a " + plot + " store";
  for (const Weak<MallZone>& zone : _levelDecorator->RxCreatedZones()) {
    // Each zone overwrites the position, so it ends up empty if none of the zones has the plot.
    // The first zone that has it ends the search and later plays the effect.
    _showPosition = zone->TryGetShopPositionByZoneId(zoneId);
    if (!_showPosition) continue;
    _vfxMallZone = zone;
    break;
  }
  _subscribesDisposable +=
      WhenTrue(_conditionsController->ObserveCondition(_stockConfig->ConditionData), [this] { PointAtPurchaseArea(); });
}

void MetaCurrencyShowMeStrategy::PointAtPurchaseArea() {
  SetState(StockStateType::ReadyToBuy);
  StockPurchaseArea* area = FindPurchaseArea();
  // With no purchase area there is nothing to point at and no purchase to watch.
  if (!area) return _showPosition.reset();
  _showPosition = area->AreaIndicator().Position();
  _subscribesDisposable += WhenTrue(area->IsPurchased(), [this] { PointAtFirstGate(); });
}

void MetaCurrencyShowMeStrategy::PointAtFirstGate() {
  const Stock* stock = _levelDecorator->FindStock();
  // The empty check protects front() below, which is undefined for an empty list.
  if (!stock || stock->GateOrderControllers().empty()) {
    CoreLogger::LogError("MetaCurrencyShowMeStrategy", "Cannot find a gate of the stock");
    return _showPosition.reset();
  }
  const GateOrderController& gate = *stock->GateOrderControllers().front();
  _showPosition = gate.Owner().Position();
  _stockGate = gate;
}

StockPurchaseArea* MetaCurrencyShowMeStrategy::FindPurchaseArea() const {
  for (const Weak<MallZone>& zone : _levelDecorator->RxCreatedZones()) {
    if (StockPurchaseArea* area = zone->StockPurchaseArea()) return area;
  }
  return nullptr;
}

// Locks the input, starts the tip and the plot effect, then waits for the flight, the hold and the
// way back. The tip and the effect belong to the plot: in the other states the text is empty and
// the zone is null.
Task<> MetaCurrencyShowMeStrategy::Show(CancellationToken token) {
  // Leaves before the lock is taken, so a call with nothing to show does not interrupt the player.
  if (!_showPosition || token.IsCancelled()) co_return;
  // A local of the coroutine, so it lives through the waits until the camera is back or the
  // coroutine is destroyed.
  const PlayerInputLock inputLock(_joystick.Get());
  // The popup is not awaited; it runs while the camera moves.
  if (OldGameScreen* screen = _screenLoader->GetPanel(); screen && !_tipText.empty())
    screen->ShowPopupText(_tipText, &_appConfig->ShowMeTipConfig).Forget();
  if (_vfxMallZone) _vfxMallZone->PlayShowMeVfx(_stockConfig->ConditionData.ShopZoneId());
  // The outcome is ignored, so the way back is still tried after a cancelled flight. The position
  // is passed by value, because a subscription may change or clear the target during the waits.
  co_await WasCancelled(FlyThereAndHold(*_showPosition, token));
  // Checked again after the waits, as the weakly held camera may be gone by then.
  if (_camera) co_await WasCancelled(_camera->FocusToPlayerAsync(token));
}

Task<> MetaCurrencyShowMeStrategy::FlyThereAndHold(glm::vec3 position, CancellationToken token) {
  Weak<SceneObject> highlight;
  // Set up before the highlight exists, so it covers each way out, including a cancelled wait. The
  // highlight is held weakly, and one that has already gone is skipped.
  const ScopeExit endHighlight([&] {
    if (highlight) highlight->Destroy();
  });
  // The gate has its own camera move, scaled by the warehouse's distance multiplier; the other
  // states use the shop preview.
  if (_stockState == StockStateType::Bought) {
    co_await _camera->FocusToStockGateAsync(position, _stockConfig->PlayerCameraDistanceMultiplier, token);
    const SceneObject* rewardPlace = _stockGate->FindRewardPlace();
    // The gate itself is marked if it has no reward place.
    const SceneObject& marked = rewardPlace ? *rewardPlace : _stockGate->Owner();
    highlight = _stockConfig->MetaCurrencyStackHighlightVfxPrefab.Instantiate(
        *_container, nullptr, Place{marked.Position(), marked.Rotation()});
  } else {
    co_await _camera->FocusToShopPreviewAsync(position, token);
  }
  // The hold begins after the camera has arrived, and the highlight stays until it ends.
  co_await Seconds(_adsConfig->CurrencyShowMeTimer, token);
}

}  // namespace

// Show can serve a currency only if a strategy for it is added here.
void CurrencyShowMeManager::Construct(Container& container) {
  _strategies.push_back(container.Create<MetaCurrencyShowMeStrategy>());
}

void CurrencyShowMeManager::Begin() {
  for (const auto& strategy : _strategies) strategy->Initialize();
}

void CurrencyShowMeManager::Dispose() {
  // The strategies drop their targets and subscriptions first; the cancellation then ends a Show
  // that is still waiting.
  for (const auto& strategy : _strategies) strategy->Dispose();
  _lifeCycleCts.Cancel();
}

Task<> CurrencyShowMeManager::Show(ConsumableCurrencyTypes type) {
  for (const auto& strategy : _strategies) {
    // Hands back the strategy's own task, tied to the manager's token, so Dispose can stop it. A
    // type without a strategy is logged and gets a default Task.
    if (strategy->Type() == type) return strategy->Show(_lifeCycleCts);
  }
  CoreLogger::LogError("CurrencyShowMeManager", "Type " + EnumName(type) + " not presented in collection");
  return {};
}

}  // namespace Tidewell
