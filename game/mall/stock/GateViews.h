#pragma once
#include <deque>

#include "engine/world/Template.h"
#include "game/Game.h"

// What a warehouse gate shows: its order and its truck. Only GateOrderController drives them.
namespace Engine {
class Animator;
class Image;
class Label;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

struct OrderProgressModel;
class ProductsConfig;

// One line of an order: the product and the number of units still missing.
class GateBubbleItem : public Component {
 public:
  DECLARE_FIELDS(GateBubbleItem);
  // `icon` is a model name.
  void Initialize(const std::string& icon, int amount);
  void UpdateAmount(int amount);
  void Destroy() { Owner().Destroy(); }

 private:
  void ShowAmount(int amount);

  Link<Image> _image;
  Link<Label> _amount;
  Link<SceneObject> _doneMark;
};

// Hidden, or shows exactly one order and follows its lines.
class GateOrderBubble : public Component {
 public:
  DECLARE_FIELDS(GateOrderBubble);
  void Construct(Container& container) { _container = &container; }
  void Initialize() { Hide(); }
  void Hide() { Owner().SetActive(false); }
  // Does nothing while an order is shown.
  void ConfigureAndShow(const ProductsConfig& productsConfig, const std::deque<OrderProgressModel>& taskProgress,
                        int metaCurrencyRewardCount);
  void UpdateMetaCurrencyRewardCount(int metaCurrencyRewardCount);
  // Does nothing while no order is shown.
  void DisposeAndHide();

 private:
  void ConfigureOrder(const ProductsConfig& productsConfig, const OrderProgressModel& line);
  Task<> Crunch();

  Link<SceneObject> _orderParent;
  Link<RectTransform> _rootTransform;
  Link<Label> _rewardCount;
  TemplateRef<GateBubbleItem> _itemTemplate;
  Container* _container = nullptr;
  std::vector<Weak<GateBubbleItem>> _orderInstances;
  Subscriptions _subscribeDisposable;
  bool _configured = false;
};

// Moves a gate's truck between the dock and a point out of sight. The tasks return normally on cancellation and leave
// the truck where it is. A ride that starts ends the one before it.
class TruckViewController : public Component {
 public:
  DECLARE_FIELDS(TruckViewController);
  void Construct(Container& container) { _container = &container; }
  void Initialize(bool isTruckAway);
  // Shows `count` more units on the truck, as far as it has free places.
  void AddCargo(const TemplateRef<SceneObject>& product, int count);
  Task<> RideAwayAsync(CancellationToken token);
  // The truck comes back empty.
  Task<> ReturnTruckAsync(CancellationToken token);

 private:
  CancellationToken BeginRide(const CancellationToken& token);
  void SetRiding(bool isRiding);
  float GetDoorsClipSeconds() const;
  Task<> DoMove(glm::vec3 to, CancellationToken token);

  Link<SceneObject> _truckRoot;
  Link<Animator> _animator;
  Link<SceneObject> _vfxRoot;
  Link<SceneObject> _rideAwayPoint;
  Link<SceneObject> _dockPoint;
  std::string _riding = "Riding";
  std::string _openDoors = "OpenDoors";
  std::string _closeDoors = "CloseDoors";
  float _ridingDuration = 3;
  Curve _moveCurve = Curve::Soft(0, 1);
  std::vector<glm::vec3> _cargoPlaces;

  Container* _container = nullptr;
  std::vector<Weak<SceneObject>> _cargo;
  CancellationSource _ride;
};

}  // namespace Tidewell
