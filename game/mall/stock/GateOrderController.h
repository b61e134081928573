#pragma once
#include <deque>
#include <set>

#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/characters/npc/IWorkerInteractObject.h"

namespace Engine {
class Label;
}
namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CancellablePlayerTrigger;
class CurrencyStack;
class GameConditionsController;
class GateOrderBubble;
struct GateOrderConfig;
class InGameTimer;
class OldMallConfigsProviderService;
struct OrderProgressModel;
class PlayerCharacter;
struct PlayerVisit;
class ProductsConfig;
class StockProfile;
class TruckViewController;

// The box products that the warehouse can make, and that orders may therefore ask for, in the order they were added.
class BoxTypeAccessibilityService : public Object {
 public:
  const std::vector<std::string>& CurrentlyAccessibleTypes() const { return _currentlyAccessibleType; }
  // Does nothing for an id that is listed already.
  void AddPossibleType(const std::string& possibleType);

 private:
  std::vector<std::string> _currentlyAccessibleType;
};

// One loading gate of the warehouse. Once its condition opens it, it repeats: a truck waits with an order, the player
// and the workers fill it, the reward goes to the gate's pile, the truck leaves and returns after a cooldown. The open
// order and the cooldown are saved; the cooldown also runs while the game is closed.
class GateOrderController : public Component, public IDisposable, public IWorkerInteractObject {
 public:
  class Configurator : public Object {
   public:
    // The gate and its pile were injected with the warehouse's template.
    void ConfigureAndInitialize(GateOrderController& controller);
  };

  DECLARE_FIELDS(GateOrderController);
  void Construct(InGameTimer& timer, StockProfile& stockProfile, AudioService& audioService,
                 GameConditionsController& conditionsController, BoxTypeAccessibilityService& accessibilityService,
                 AnalyticsService& analyticsService, OldMallConfigsProviderService& mallConfigsProvider,
                 CommonProfile& commonProfile);
  void Initialize();
  // Stops the timer and the truck; the save stays as it is.
  void Dispose() override;

  const std::string& UniqueId() const { return _uniqueId; }
  const GateOrderConfig& Config() const;
  // Never returns to false.
  const Property<bool>& IsOpenGate() const { return _isOpenGate; }
  Transform& CurrencyStackTransform() const;
  // Where the player gets the reward: the pile if it holds any, or else the mark where the truck is loaded. Null while
  // the truck is away and the pile is empty.
  Transform* FindRewardPlace() const;
  // With the income modifier, which is 0 until it is set.
  int GetMetaCurrencyReward() const;
  void SetStockIncomeModificator(Decimal incomeModificator);

  // The missing units by product id, without the products marked as busy. Empty without an open order.
  std::map<std::string, int> GetProductIdsNeedByCountToFill() const;
  // True if the open order still takes the product from the player.
  bool Takes(const std::string& productId) const;
  // A busy product is one that a worker is fetching for this gate. The player ignores the marks.
  void MarkProductAsBusy(const std::string& productId) { _productsInDelivery.insert(productId); }
  void UnmarkProductAsBusy(const std::string& productId) { _productsInDelivery.erase(productId); }
  // Takes what the order needs from the character, unit by unit, and completes the order if that fills it. Several
  // collections may run at once. After cancellation it takes one more unit of each remaining line and returns normally.
  Task<> CollectProductsAsync(Ref<BaseCharacterWithProductHolder> character, CancellationToken token, bool isWorker);

  bool CanInteractWithWorker(const BaseCharacterWithProductHolder&) const override { return _isOrderInProgress; }
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_workerInteractionPoint; }

 private:
  using Order = std::deque<OrderProgressModel>;

  void InitializeOrder();
  void CreateOrder();
  void OpenOrder(const Order& order);
  // Null unless an order is open. Completing the order destroys it.
  Order* FindOrder() const;
  bool IsOrderFull() const;
  // Whether the order still needs something that he carries.
  bool CanTakeFrom(const PlayerCharacter& player) const;
  void OnPlayerEnter(const PlayerVisit& visit);
  Task<> CollectLine(Ref<BaseCharacterWithProductHolder> character, std::size_t lineIndex, CancellationToken token,
                     bool isWorker);
  void ShowCargo(const std::string& productId, int count);
  void CompleteOrder();
  void StartCooldown(TimeSpan passed);
  Task<> OnCooldownFinishedAsync();

  std::string _uniqueId;
  Link<SceneObject> _gatesRoot;
  Link<SceneObject> _timerRoot;
  Link<Label> _cooldownTimerText;
  ConfigRef<GateOrderConfig> _config;
  Link<GateOrderBubble> _orderBubble;
  Link<CancellablePlayerTrigger> _trigger;
  Link<CurrencyStack> _currencyStack;
  glm::vec3 _productTargetPoint{0};
  Link<SceneObject> _workerInteractionPoint;
  Link<TruckViewController> _truckViewController;

  InGameTimer* _timer = nullptr;
  StockProfile* _profile = nullptr;
  AudioService* _audioService = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  const BoxTypeAccessibilityService* _accessibilityService = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
  const CommonProfile* _commonProfile = nullptr;

  Property<bool> _isOpenGate;
  CancellationSource _lifecycleToken;
  std::set<std::string> _productsInDelivery;
  bool _isOrderInProgress = false;
  int _completedOrders = 0;  // tells a waiting collection that its order is gone
  Decimal _incomeModificator = 0;
  Subscription _timerDisposable;
  Subscription _conditionDisposable;
  Subscription _playerEntered;
};

}  // namespace Tidewell
