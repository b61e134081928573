#pragma once
#include "engine/core/OrderedMap.h"
#include "game/characters/BaseCharacter.h"
#include "game/mall/activities/VipClientBubble.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class AutoNavigationCharacterMover;
class CancellablePlayerTrigger;
class PlayerCharacter;
class SimpleMovementAnimationController;

// Amounts by product id, in the order in which they are shown.
using VipOrder = OrderedMap<std::string, int>;

// A shop's VIP client: hidden until it has an order. It takes the ordered products from a player who stands in its
// trigger, and never more than it needs. The shop initializes and disposes it.
class VipCharacter : public BaseCharacter {
 public:
  DECLARE_FIELDS(VipCharacter);
  IMovementAnimationController& MovementAnimationController() const override;
  void Initialize() override;
  void Dispose() override;

  // Shows the VIP with its order. Must not be called while IsOrderInProgress().
  void ConfigureClient(const ProductsConfig& productsConfig, AudioService& audioService, const VipOrder& order,
                       VipClientCurrencyRewardInfo reward, const Subject<std::string>& timerText, glm::vec3 exitPoint);
  // Walks out, then hides and returns to its place. On cancellation it does so at once, and returns normally.
  Task<> MoveToExit(CancellationToken token);

  // Sends true when the order is complete, and false if the VIP is disposed during an order.
  const Subject<bool>& RxOrderCompleted() const { return _rxOrderCompleted; }
  // Empty unless IsOrderInProgress().
  const VipTaskProgress& TaskProgress() const { return _taskProgress; }
  // True from ConfigureClient until the VIP has reached the exit.
  bool IsOrderInProgress() const { return _isOrderInProgress; }

 private:
  // Whether the order still needs something that he carries.
  bool CanTakeFrom(const PlayerCharacter& player) const;
  Task<> CollectProducts(Ref<PlayerCharacter> player, CancellationToken token);
  Task<> CollectLine(Ref<VipOrderLine> line, Ref<PlayerCharacter> player, CancellationToken token);
  bool AcceptsProducts() const;
  void ClearResources();

  Link<SimpleMovementAnimationController> _animationController;
  Link<AutoNavigationCharacterMover> _characterMover;
  Link<CancellablePlayerTrigger> _trigger;
  glm::vec3 _productTargetPoint{0, 1, 0};
  Link<VipClientBubble> _vipClientBubble;

  AudioService* _audioService = nullptr;
  glm::vec3 _exitPoint{0};
  glm::vec3 _startPosition{0};
  glm::quat _startRotation{1, 0, 0, 0};
  bool _isOrderInProgress = false;
  bool _isOrderCompleted = false;
  Subject<bool> _rxOrderCompleted;
  VipTaskProgress _taskProgress;
  Subscription _playerEntered;
};

}  // namespace Tidewell
