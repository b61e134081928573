/*
 * Draws a gate's order and moves its truck. The bubble creates one item per order line and
 * subscribes it to the line's progress, so deliveries reach the display without further calls;
 * DisposeAndHide must run before those lines are destroyed. The truck gathers cargo at the dock,
 * drives off with it and drops it when the return begins. Both rides start through BeginRide,
 * which cancels the ride before, and after each wait they check their own token so that an
 * outdated ride changes nothing more.
 */
#include "game/mall/stock/GateViews.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/saves/MallProgressRecords.h"

namespace Tidewell {
namespace {

constexpr int DoorsLayer = 1;
constexpr float PopSeconds = 0.3f;

void PopIn(SceneObject& object) {
  // An earlier pop may still be running on the object and would fight over its scale. The new one
  // starts from 0.6 whatever the current scale is, overshoots slightly and settles at 1.
  Tween::KillAll(object);
  Tween::Scale(object, 1, PopSeconds).From(glm::vec3(0.6f)).SetEase(Ease::OutBack);
}

}  // namespace

// ---- GateBubbleItem

void GateBubbleItem::DescribeFields(FieldList<GateBubbleItem>& f) {
  FIELD(_image).Required();
  FIELD(_amount).Required();
  FIELD(_doneMark).Tip("shown when nothing is missing");
}

void GateBubbleItem::Initialize(const std::string& icon, int amount) {
  _image->SetIcon(icon);
  ShowAmount(amount);
}

void GateBubbleItem::UpdateAmount(int amount) {
  ShowAmount(amount);
  PopIn(Owner());
}

void GateBubbleItem::ShowAmount(int amount) {
  // Deliveries can exceed the target: 6 units for a line of 5 give -1, which is shown as 0 with
  // the done mark.
  _amount->SetText(std::to_string(std::max(amount, 0)));
  if (_doneMark) _doneMark->SetActive(amount < 1);
}

// ---- GateOrderBubble

void GateOrderBubble::DescribeFields(FieldList<GateOrderBubble>& f) {
  FIELD(_orderParent).Required();
  FIELD(_rootTransform).Required();
  FIELD(_rewardCount).Required();
  FIELD(_itemTemplate).Required();
}

void GateOrderBubble::ConfigureAndShow(const ProductsConfig& productsConfig,
                                       const std::deque<OrderProgressModel>& taskProgress,
                                       int metaCurrencyRewardCount) {
  // The flag makes calls pair up with DisposeAndHide; a second call would otherwise add the same
  // lines again.
  if (std::exchange(_configured, true)) return;
  Owner().SetActive(true);
  UpdateMetaCurrencyRewardCount(metaCurrencyRewardCount);
  for (const OrderProgressModel& line : taskProgress) ConfigureOrder(productsConfig, line);
  PopIn(_rootTransform->Owner());
  StartTask(Crunch());
}

void GateOrderBubble::ConfigureOrder(const ProductsConfig& productsConfig, const OrderProgressModel& line) {
  const Weak<GateBubbleItem> item = _itemTemplate.Instantiate(*_container, _orderParent.Get());
  if (!item) return;
  const ProductInfo* product = productsConfig.TryGetProductInfoById(line.ProductId);
  item->Initialize(product ? product->Icon : "", line.TargetValue - line.CurrentValue);
  // The target is captured as a copy, and the item is used without a check, so the subscription
  // has to end before the item is destroyed.
  _subscribeDisposable += line.CurrentValue.SubscribeToChanges(
      [item, target = line.TargetValue](int delivered) { item->UpdateAmount(target - delivered); });
  _orderInstances.push_back(item);
}

// The items of the previous order are destroyed only at the end of the frame.
Task<> GateOrderBubble::Crunch() {
  co_await NextFrame();
  Layout::RebuildNow(*_rootTransform);
}

void GateOrderBubble::UpdateMetaCurrencyRewardCount(int metaCurrencyRewardCount) {
  _rewardCount->SetText(std::to_string(metaCurrencyRewardCount));
}

void GateOrderBubble::DisposeAndHide() {
  if (!std::exchange(_configured, false)) return;
  // Comes before the items are destroyed, because the subscribed callbacks use them unchecked.
  _subscribeDisposable.Clear();
  for (const auto& item : std::exchange(_orderInstances, {})) {
    if (item) item->Destroy();
  }
  Hide();
}

// ---- TruckViewController

void TruckViewController::DescribeFields(FieldList<TruckViewController>& f) {
  FIELD(_truckRoot).Required();
  FIELD(_animator).Required().Tip("its second layer moves the doors");
  FIELD(_vfxRoot).Required().Tip("shown while the truck moves");
  FIELD(_rideAwayPoint).Required();
  FIELD(_dockPoint).Required();
  FIELD(_riding).Tip("the animator's flag");
  FIELD(_openDoors).Tip("the animator's trigger");
  FIELD(_closeDoors).Tip("the animator's trigger");
  FIELD(_ridingDuration).Range(0, 600);
  FIELD(_moveCurve);
  FIELD(_cargoPlaces).Tip("in the truck's space, in the order of loading");
}

void TruckViewController::Initialize(bool isTruckAway) {
  _vfxRoot->SetActive(false);
  // A truck that is away waits hidden at the far point, so that ReturnTruckAsync can drive it in
  // from there.
  _truckRoot->SetPosition((isTruckAway ? _rideAwayPoint : _dockPoint)->Position());
  _truckRoot->SetActive(!isTruckAway);
  if (!isTruckAway) _animator->SetTrigger(_openDoors);
}

void TruckViewController::AddCargo(const TemplateRef<SceneObject>& product, int count) {
  // The number of units loaded is also the index of the next free place. With 6 places, 4 of them
  // taken, a count of 5 shows 2 units and drops the other 3 without an error.
  for (; count > 0 && _cargo.size() < _cargoPlaces.size(); --count) {
    const Place place{_truckRoot->ToWorld(_cargoPlaces[_cargo.size()]), _truckRoot->Rotation()};
    SceneObject* unit = product.Instantiate(*_container, _truckRoot.Get(), place);
    if (!unit) return;
    PopIn(*unit);
    _cargo.emplace_back(unit);
  }
}

Task<> TruckViewController::RideAwayAsync(CancellationToken token) {
  const CancellationToken ride = BeginRide(token);
  _animator->SetTrigger(_closeDoors);
  try {
    if (const float seconds = GetDoorsClipSeconds(); seconds > 0) co_await Seconds(seconds, ride);
  } catch (const Cancelled&) {
    co_return;
  }
  if (ride.IsCancelled()) co_return;
  SetRiding(true);
  co_await DoMove(_rideAwayPoint->Position(), ride);
  // If a newer ride took over, it has already switched the riding state on, and this one must not
  // switch it off or hide the truck.
  if (ride.IsCancelled()) co_return;
  SetRiding(false);
  _truckRoot->SetActive(false);
}

Task<> TruckViewController::ReturnTruckAsync(CancellationToken token) {
  const CancellationToken ride = BeginRide(token);
  // Emptying the list also makes AddCargo start again at the first place.
  for (const auto& unit : std::exchange(_cargo, {})) {
    if (unit) unit->Destroy();
  }
  _truckRoot->SetActive(true);
  SetRiding(true);
  co_await DoMove(_dockPoint->Position(), ride);
  if (ride.IsCancelled()) co_return;
  SetRiding(false);
  _animator->SetTrigger(_openDoors);
}

CancellationToken TruckViewController::BeginRide(const CancellationToken& token) {
  _ride.Cancel();
  // The new token ends with the caller's token, with this component, or with the next call of
  // BeginRide.
  _ride = CancellationSource(token, DestroyToken());
  return _ride.Token();
}

void TruckViewController::SetRiding(bool isRiding) {
  _animator->SetBool(_riding, isRiding);
  _vfxRoot->SetActive(isRiding);
}

float TruckViewController::GetDoorsClipSeconds() const {
  const AnimatorGraph& graph = AnimatorGraph::Get(_animator->GraphName());
  if (graph.layers.size() <= DoorsLayer) return 0;
  const AnimatorState* state = graph.layers[DoorsLayer].states.Find(_animator->CurrentState(DoorsLayer));
  // Gives 0 when the state is unknown or its clip is not loaded; RideAwayAsync then leaves without
  // waiting for the doors.
  return state && !state->blend.empty() && state->blend.front().Loaded ? state->blend.front().Loaded->Length() : 0;
}

Task<> TruckViewController::DoMove(glm::vec3 to, CancellationToken token) {
  co_await Tween::Move(*_truckRoot, to, _ridingDuration).SetEase(_moveCurve).KillOn(std::move(token));
}

}  // namespace Tidewell
