#pragma once
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/npc/VisitorState.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/foundation/pools/IMonoPoolable.h"
#include "game/foundation/pools/MonoPool.h"

namespace Tidewell {

class AutoNavigationCharacterMover;
struct IProductsHolderSwitcher;
struct IVisitorInteractObject;
struct IVisitorQueueSupport;
struct IVisitorStandAccessoriesController;
struct IWorkerInteractObject;
class MonoPoolsManager;
class ProductsHolderController;
class VisitorNeedsIndicatorController;
class VisitorStandAccessoriesController;

// A pooled customer character. Buildings drive it through the Move... tasks; starting one ends the previous one.
class VisitorCharacter : public BaseCharacterWithProductHolder, public IMonoPoolable {
 public:
  static constexpr MemoryPoolSettings PoolSettings{7, 28};

  class Factory : public Object {
   public:
    void Construct(MonoPoolsManager& poolsManager) { _poolsManager = &poolsManager; }
    void PreparePoolsForVisitorTemplates(const std::vector<TemplateRef<VisitorCharacter>>& templates);
    // Returns null if the template is missing.
    VisitorCharacter* SpawnCharacter(const TemplateRef<VisitorCharacter>& source, Transform& spawnPoint,
                                     Transform& exitPoint, std::function<void(VisitorCharacter&)> onDespawn);

   private:
    MonoPoolsManager* _poolsManager = nullptr;
  };

  DECLARE_FIELDS(VisitorCharacter);
  void Initialize() override;
  void Dispose() override;
  void OnCreated() override { Initialize(); }
  void OnSpawned(MonoPool& pool) override;
  void OnDeSpawned() override;
  void OnDestroyed() override { Dispose(); }
  void DeSpawn() override;

  BaseProductsHolder& ProductsHolder() const override;
  IProductsHolderSwitcher& ProductsHolderSwitcher() const;
  IVisitorStandAccessoriesController& StandAccessoriesController() const;
  SceneObject* CharacterMeshObject() const { return _characterMeshObject.Get(); }
  bool IsNeedsDebugLog() const { return _isNeedsDebugLog; }

  // ---- movement. Unless noted, these tasks return normally on arrival, on cancellation and when another move starts.
  // Joins the queue and completes when the visitor stands first in it. Throws Cancelled if the token is cancelled or
  // the visitor is removed from the queue. With `laneZ`, it first walks along that world z until it is level with its
  // position, and so passes nobody who waits.
  Task<> MoveToQueueAsync(Ref<IVisitorQueueSupport> visitorsQueue, CancellationToken token,
                          std::optional<float> laneZ = {});
  Task<> MoveToInteractableObjectTask(Ref<IVisitorInteractObject> shopObject, CancellationToken token);
  Task<> MoveToInteractableObjectAsync(Ref<IWorkerInteractObject> shopObject, CancellationToken token);
  Task<> MoveToShopObject(Ref<IVisitorInteractObject> interactableObject, CancellationToken token);
  // An index past the last position continues the line in the same direction.
  Task<> MoveToShopObjectWithQueue(Ref<IVisitorInteractObject> shopObject, std::vector<Ref<SceneObject>> queuePositions,
                                   int queueIndex, CancellationToken token);
  Task<> MoveToStand(Ref<SceneObject> position, CancellationToken token);
  // Despawns the visitor when the move ends, unless the token was cancelled.
  Task<> MoveToExitAsync(CancellationToken token);
  // Steps along z onto the lane that leads to the exit point along x.
  Task<> MoveToExitLane(CancellationToken token);
  // Stays pending if a stand diverts the visitor, until ContinueMoveToShop has brought it to the entrance. Throws
  // Cancelled on cancellation.
  Task<> MoveToShopEntranceAsyncTask(CancellationToken token);
  void SetShopEnterPosition(glm::vec3 position) { _shopEnterPos = position; }
  bool IsCanContinueMoveToShop() const { return _moveToEnterToken.has_value(); }
  void ContinueMoveToShop();
  void RecalculateRote();
  // Sent when a move ends by arrival.
  const Signal& RxMoveEnded() const { return _rxMoveEnded; }

  // ---- needs
  const std::vector<std::string>& NeededProducts() const { return _neededProducts; }
  void SetNeededProducts(const std::vector<std::string>& productIds);
  void RemoveNeededProduct(const std::string& productId) { std::erase(_neededProducts, productId); }
  void ShowSingleNeed(const std::string& productId);
  void ShowWarning(ShopTypes type);
  void ShowWarningByProductId(const std::string& productId);
  void HideAllIndicators();

  // ---- mood
  void ShowAngry();
  void StopShowAngry();
  void ShowDissatisfied();
  void StopShowDissatisfied();
  bool IsDissatisfied() const;

  // ---- mall
  Property<VisitorState> CurrentState;
  void MarkInteracted(const std::string& standId) { _interactedStands.insert(standId); }
  bool IsCanInteractWithStand(const std::string& standId) const { return !_interactedStands.contains(standId); }

 private:
  Task<bool> MoveToPosition(glm::vec3 globalPosition, glm::vec3 rotateDirection, CancellationToken token);
  Task<> MoveToPoint(Ref<SceneObject> point, CancellationToken token);
  Task<> MoveToShopEntrance(CancellationToken token);

  Link<ProductsHolderController> _productsHolderController;
  Link<AutoNavigationCharacterMover> _characterMover;
  Link<VisitorNeedsIndicatorController> _indicatorController;
  Link<SceneObject> _characterMeshObject;
  Link<VisitorStandAccessoriesController> _standAccessoriesController;
  CharacterNonFixedTimeInteractionData _angryInteractionData;
  CharacterNonFixedTimeInteractionData _dissatisfiedInteractionData;
  bool _isNeedsDebugLog = false;
  glm::vec3 _shopEnterPos{0};

  std::vector<std::string> _neededProducts;
  Weak<SceneObject> _exitPosition;
  Signal _rxMoveEnded;
  CancellationSource _routingTokenSource;
  std::optional<Completion<>> _moveToShopEntranceTask;
  std::optional<CancellationToken> _moveToEnterToken;
  std::set<std::string> _interactedStands;
  Weak<MonoPool> _sourcePool;
  std::function<void(VisitorCharacter&)> _onDespawn;
};

}  // namespace Tidewell
