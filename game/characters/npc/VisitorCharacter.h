#pragma once
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/npc/VisitorState.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/foundation/pools/IMonoPoolable.h"
#include "game/foundation/pools/MonoPool.h"

namespace Tidewell {

class AutoNavigationCharacterMover;
class BaseInteractObject;
class BaseShopObject;
struct IProductsHolderSwitcher;
struct IVisitorQueueSupport;
struct IVisitorStandAccessoriesController;
struct IWorkerInteractObject;
class MonoPoolsManager;
class ProductsHolderController;
class VisitorNeedsIndicatorController;
class VisitorStandAccessoriesController;

// Somebody who comes, queues, buys and leaves. Buildings tell visitors where to go; a new walk always ends the one
// before.
class VisitorCharacter : public BaseCharacterWithProductHolder, public IMonoPoolable {
 public:
  static constexpr MemoryPoolSettings PoolSettings{7, 28};

  class Factory : public Object {
   public:
    void Construct(MonoPoolsManager& poolsManager) { _poolsManager = &poolsManager; }
    void PreparePoolsForVisitorTemplates(const std::vector<TemplateRef<VisitorCharacter>>& templates);
    // Null if the template is missing.
    VisitorCharacter* SpawnCharacter(const TemplateRef<VisitorCharacter>& source, Transform& spawnPoint,
                                     Transform& exitPoint, std::function<void(VisitorCharacter&)> onDespawn);

   private:
    MonoPoolsManager* _poolsManager = nullptr;
  };

  FIELDS(VisitorCharacter);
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

  // ---- walking. All of these end when the visitor has arrived, or is on another way.
  // Joins the queue, and ends when the visitor is the first in it.
  Task<> MoveToQueueAsync(Ref<IVisitorQueueSupport> visitorsQueue, CancellationToken token);
  Task<> MoveToInteractableObjectTask(Ref<BaseInteractObject> shopObject, CancellationToken token);
  Task<> MoveToInteractableObjectAsync(Ref<IWorkerInteractObject> shopObject, CancellationToken token);
  Task<> MoveToShopObject(Ref<BaseShopObject> interactableObject, CancellationToken token);
  Task<> MoveToShopObjectWithQueue(Ref<BaseShopObject> shopObject, std::vector<Ref<SceneObject>> queuePositions,
                                   int queueIndex, CancellationToken token);
  Task<> MoveToStand(Ref<SceneObject> position, CancellationToken token);
  // There the visitor disappears.
  Task<> MoveToExitAsync(CancellationToken token);
  // A stand may draw the visitor away meanwhile: the task goes on until he has reached the shop after all.
  Task<> MoveToShopEntranceAsyncTask(CancellationToken token);
  bool IsCanContinueMoveToShop() const { return _moveToEnterToken.has_value(); }
  void ContinueMoveToShop();
  void RecalculateRote();
  // Has arrived somewhere.
  const Signal& RxMoveEnded() const { return _rxMoveEnded; }

  // ---- wishes
  const std::vector<std::string>& NeededProducts() const { return _neededProducts; }
  void SetNeededProducts(const std::vector<std::string>& productIds);
  void ShowSingleNeed(const std::string& productId);
  void ShowWarning(ShopTypes type);
  void ShowWarningByProductId(const std::string& productId);
  void HideAllIndicators();

  // ---- moods
  void ShowAngry();
  void StopShowAngry();
  void ShowDissatisfied();
  void StopShowDissatisfied();
  bool IsDissatisfied() const;

  // ---- in the mall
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
