/*
 * Runs a pooled visitor from spawn to despawn and turns requests for a destination into walks.
 * Each walk passes through MoveToPosition, which renews _routingTokenSource, so that a new walk
 * ends the one before it, and which tells by its result whether the visitor arrived. Joining a
 * queue and going to the shop entrance can take several walks: after each one the code checks how
 * things stand and may start another. Needs, moods, accessories and carried products live in
 * linked controllers, which OnDeSpawned empties before the object is reused.
 */
#include "game/characters/npc/VisitorCharacter.h"

#include "framework/core/util/CoreLogger.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/carrying/ProductsHolderController.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/characters/npc/IVisitorInteractObject.h"
#include "game/characters/npc/IVisitorQueueSupport.h"
#include "game/characters/npc/IWorkerInteractObject.h"
#include "game/characters/npc/VisitorNeedsIndicatorController.h"
#include "game/characters/npc/VisitorStandAccessoriesController.h"
#include "game/foundation/pools/MonoPoolsManager.h"

#include <stdexcept>

namespace Tidewell {
namespace {

// A zero vector means that the facing doesn't matter: MoveToPosition compares against it and skips
// the rotation.
constexpr glm::vec3 AnyDirection{0};

// Position `index` of a queue at `front`, also where fewer positions are authored.
glm::vec3 GetQueuePlace(const Transform& front, const std::vector<Ref<SceneObject>>& positions, std::size_t index) {
  if (index < positions.size()) return positions[index]->Position();
  constexpr float Spacing = 0.7f;
  // Past the authored places the line goes on with the gap between the last two. With places at z
  // 0, -1 and -2, index 4 gives last = 2 and a step of -1, so z = -2 + 2 * -1 = -4. With fewer
  // than two places the step is 0.7 against the front's facing; with none, index 0 is the front
  // itself.
  const std::size_t last = positions.empty() ? 0 : positions.size() - 1;
  const glm::vec3 end = positions.empty() ? front.Position() : positions[last]->Position();
  const glm::vec3 step = last > 0 ? end - positions[last - 1]->Position() : -Spacing * front.Forward();
  return end + step * static_cast<float>(index - last);
}

}  // namespace

// ---- spawning

void VisitorCharacter::Factory::PreparePoolsForVisitorTemplates(
    const std::vector<TemplateRef<VisitorCharacter>>& templates) {
  for (auto& source : templates) _poolsManager->TryPreparePoolForPrefab(source);
}

// The exit point is held weakly but dereferenced by the exit moves, so it must outlive the
// visitor's walk there. DeSpawn runs `onDespawn`.
VisitorCharacter* VisitorCharacter::Factory::SpawnCharacter(const TemplateRef<VisitorCharacter>& source,
                                                            Transform& spawnPoint, Transform& exitPoint,
                                                            std::function<void(VisitorCharacter&)> onDespawn) {
  VisitorCharacter* visitor = _poolsManager->Spawn(source, spawnPoint.Position(), spawnPoint.Rotation());
  if (!visitor) return nullptr;
  visitor->_exitPosition = exitPoint;
  visitor->_onDespawn = std::move(onDespawn);
  return visitor;
}

void VisitorCharacter::DescribeFields(FieldList<VisitorCharacter>& f) {
  f.Base<BaseCharacterWithProductHolder>();
  FIELD(_productsHolderController).Required();
  FIELD(_characterMover).Required();
  FIELD(_indicatorController).Required();
  FIELD(_characterMeshObject).Required();
  // Not required, so the link may be empty; Initialize, Dispose and OnDeSpawned test it before
  // use.
  FIELD(_standAccessoriesController).Tip("mall visitors only");
  FIELD(_angryInteractionData);
  FIELD(_dissatisfiedInteractionData);
  FIELD(_isNeedsDebugLog);
  FIELD(_shopEnterPos).Tip("entrance of the mall shop, in world space");
}

void VisitorCharacter::Initialize() {
  _indicatorController->Initialize(ProductsConfig());
  if (_standAccessoriesController) _standAccessoriesController->Initialize();
  // The callback keeps the carrying pose in step with the number of held products: on above zero,
  // off at zero.
  _productsHolderController->Initialize(
      ProductsConfig(), [this](int count) { InteractionsAnimationController().ChangeCarryObjectsState(count > 0); });
}

void VisitorCharacter::Dispose() {
  // Cancelled first, so that a running walk is told to stop before the mover it uses is disposed.
  _routingTokenSource.Cancel();
  _indicatorController->Dispose();
  if (_standAccessoriesController) _standAccessoriesController->Dispose();
  _productsHolderController->Dispose();
  _characterMover->Dispose();
}

void VisitorCharacter::OnSpawned(MonoPool& pool) { _sourcePool = pool; }

void VisitorCharacter::OnDeSpawned() {
  // Cleared before the cancel below: if MoveToExitAsync resumes because of it and calls DeSpawn,
  // there is no pool left to return the object to a second time.
  _sourcePool = nullptr;
  _neededProducts.clear();
  _interactedStands.clear();
  _indicatorController->HideAllIndicatorRoots();
  if (_standAccessoriesController) _standAccessoriesController->ClearAllVFx();
  ProductsHolder().ClearProducts();
  _routingTokenSource.Cancel();
  EndMove();  // an interrupted move leaves the character in its moving state
}

void VisitorCharacter::DeSpawn() {
  // The callback is taken out before it runs, so a second DeSpawn can't repeat it. It comes before
  // the pool call, while the visitor still has its needs and products.
  if (auto onDespawn = std::exchange(_onDespawn, nullptr)) onDespawn(*this);
  if (_sourcePool) _sourcePool->Despawn(Owner());
}

BaseProductsHolder& VisitorCharacter::ProductsHolder() const {
  return _productsHolderController->CurrentProductsHolder();
}

IProductsHolderSwitcher& VisitorCharacter::ProductsHolderSwitcher() const { return *_productsHolderController; }

// The link is optional, so call this only for visitors that have the controller.
IVisitorStandAccessoriesController& VisitorCharacter::StandAccessoriesController() const {
  return *_standAccessoriesController;
}

// ---- movement

Task<bool> VisitorCharacter::MoveToPosition(glm::vec3 globalPosition, glm::vec3 rotateDirection,
                                            CancellationToken token) {
  // Combines two reasons to stop: the caller's token, and the routing token that the next move
  // renews.
  const CancellationSource walk(_routingTokenSource.Renew(), token);
  co_await _characterMover->RunAsync(globalPosition, walk);
  if (rotateDirection != AnyDirection) co_await RotateToDirection(rotateDirection, walk);
  // Checked after the awaits, since they also return when the walk was cut short, and the
  // character may be gone by then. Only an arrival gets past this line and sends _rxMoveEnded.
  if (walk.IsCancelled() || !IsAlive()) co_return false;
  _rxMoveEnded.Send();
  co_return true;
}

Task<> VisitorCharacter::MoveToPoint(Ref<SceneObject> point, CancellationToken token) {
  if (IsAlive()) co_await MoveToPosition(point->Position(), point->Forward(), std::move(token));
}

Task<> VisitorCharacter::MoveToInteractableObjectTask(Ref<IVisitorInteractObject> shopObject, CancellationToken token) {
  return MoveToPoint(&shopObject->GetVisitorInteractionPoint(), std::move(token));
}

Task<> VisitorCharacter::MoveToInteractableObjectAsync(Ref<IWorkerInteractObject> shopObject, CancellationToken token) {
  return MoveToPoint(&shopObject->GetWorkerInteractionPoint(), std::move(token));
}

Task<> VisitorCharacter::MoveToShopObject(Ref<IVisitorInteractObject> interactableObject, CancellationToken token) {
  return MoveToPoint(&interactableObject->GetVisitorInteractionPoint(), std::move(token));
}

Task<> VisitorCharacter::MoveToShopObjectWithQueue(Ref<IVisitorInteractObject> shopObject,
                                                   std::vector<Ref<SceneObject>> queuePositions, int queueIndex,
                                                   CancellationToken token) {
  if (!IsAlive()) co_return;
  const auto index = static_cast<std::size_t>(queueIndex);
  const Transform& front = shopObject->GetVisitorInteractionPoint();
  const glm::vec3 place = GetQueuePlace(front, queuePositions, index);
  // The first visitor faces as the front point does, the others look towards the place ahead.
  // `queueIndex` must not be negative: the cast above would make it a huge index.
  const glm::vec3 direction = index == 0 ? front.Forward() : GetQueuePlace(front, queuePositions, index - 1) - place;
  co_await MoveToPosition(place, direction, std::move(token));
}

Task<> VisitorCharacter::MoveToStand(Ref<SceneObject> position, CancellationToken token) {
  return MoveToPoint(std::move(position), std::move(token));
}

Task<> VisitorCharacter::MoveToQueueAsync(Ref<IVisitorQueueSupport> visitorsQueue, CancellationToken token,
                                          std::optional<float> laneZ) {
  // Throws where the other moves return, because a normal return would tell the caller that the
  // visitor is first in the queue.
  if (!IsAlive()) {
    CoreLogger::LogError("VisitorCharacter", "Tried to move a null visitor");
    throw std::invalid_argument("VisitorCharacter");
  }
  auto& queue = visitorsQueue->RxVisitorsQueue();
  const auto& places = visitorsQueue->QueuePositions();
  // Visitors beyond the last place share it: with 3 places, index 5 is clamped to 2. The queue
  // needs at least one place.
  const auto placeOf = [&](int index) { return places[std::min<std::size_t>(index, places.size() - 1)]->Position(); };
  const auto findIndex = [&] {
    const auto found = std::find(queue.begin(), queue.end(), this);
    return found != queue.end() ? static_cast<int>(found - queue.begin()) : -1;
  };

  queue.Add(this);
  int index = findIndex();
  // Computed once, on joining. For a visitor that joins beyond the last place both positions are
  // the same, so the difference is zero, which equals AnyDirection and causes no turn.
  const glm::vec3 direction = index == 0 ? places[0]->Forward() : placeOf(index - 1) - placeOf(index);
  // Interrupt the current move when the queue advances, so that a visitor still walking heads for its new position.
  const Subscription movingUp = queue.Removed().Subscribe([&] {
    // A removal further back leaves the index alone and the walk goes on. For a visitor at index
    // 2, the removal of the first one gives 1, and the walk is cancelled.
    if (findIndex() != index) _routingTokenSource.Cancel();
  });
  // If the queue advances during the lane walk, the walk returns false, the index is read anew and
  // the next round aims at the x of the new place. A visitor that was removed or is no longer
  // alive gets -1, which ends the loop and throws below.
  while (laneZ && index >= 0) {
    if (co_await MoveToPosition({placeOf(index).x, placeOf(index).y, *laneZ}, AnyDirection, token)) laneZ.reset();
    token.ThrowIfCancelled();
    index = IsAlive() ? findIndex() : -1;
  }
  if (index < 0) throw Cancelled{};
  while (true) {
    co_await MoveToPosition(placeOf(index), direction, token);
    token.ThrowIfCancelled();
    // Read again, as the queue may have advanced during the walk; then the next round heads for
    // the new place at once. Otherwise the visitor is done at index 0, or waits for a removal that
    // changes its index.
    if (findIndex() == index) {
      if (index == 0) co_return;
      co_await queue.Removed().AsStream().WaitFirst([&](auto&) { return findIndex() != index; }, token);
    }
    index = findIndex();
    if (index < 0) throw Cancelled{};  // removed from the queue
  }
}

Task<> VisitorCharacter::MoveToExitAsync(CancellationToken token) {
  if (!IsAlive()) co_return;
  HideAllIndicators();
  co_await MoveToPosition(_exitPosition->Position(), AnyDirection, token);
  // This second look at the token is why it is copied into the move above and not moved.
  if (!token.IsCancelled() && IsAlive()) DeSpawn();
}

Task<> VisitorCharacter::MoveToExitLane(CancellationToken token) {
  if (!IsAlive()) co_return;
  HideAllIndicators();
  const glm::vec3 exit = _exitPosition->Position();
  // Keeps x and takes the rest from the exit: from (4, 0, 2) with the exit at (20, 0, 9), the
  // visitor walks to (4, 0, 9).
  co_await MoveToPosition({CurrentPosition().x, exit.y, exit.z}, AnyDirection, std::move(token));
}

void VisitorCharacter::RecalculateRote() { _characterMover->RecalculateRote(); }

// ---- moving to a mall shop

Task<> VisitorCharacter::MoveToShopEntranceAsyncTask(CancellationToken token) {
  const Completion<> arrival = _moveToShopEntranceTask.emplace();
  // Stored before the walk starts, because MoveToShopEntrance clears it at the end, and a walk may
  // end at once.
  _moveToEnterToken = token;
  MoveToShopEntrance(token).Forget();
  co_await arrival;
}

Task<> VisitorCharacter::MoveToShopEntrance(CancellationToken token) {
  const bool hasArrived = co_await MoveToPosition(_shopEnterPos, AnyDirection, token);
  // Leaves the token and the completion as they are, so the caller keeps waiting and
  // ContinueMoveToShop can start the walk again. On arrival or cancellation, both are settled
  // below.
  if (!hasArrived && !token.IsCancelled()) co_return;  // diverted by a stand
  _moveToEnterToken.reset();
  if (token.IsCancelled())
    _moveToShopEntranceTask->TryCancel();
  else
    _moveToShopEntranceTask->TrySet();
}

// Walks to the entrance again under the stored token. The arrival then completes the task that
// MoveToShopEntranceAsyncTask still awaits. Without a stored token no walk to the entrance is
// open, and nothing happens.
void VisitorCharacter::ContinueMoveToShop() {
  if (!_moveToEnterToken) return;
  if (_moveToEnterToken->IsCancelled())
    _moveToEnterToken.reset();
  else
    MoveToShopEntrance(*_moveToEnterToken).Forget();
}

// ---- needs and mood

void VisitorCharacter::SetNeededProducts(const std::vector<std::string>& productIds) {
  // Appends to the present needs and keeps duplicates, whereas RemoveNeededProduct erases every
  // equal entry: removing "a" from a, b, a leaves b.
  _neededProducts.insert(_neededProducts.end(), productIds.begin(), productIds.end());
}

void VisitorCharacter::ShowSingleNeed(const std::string& productId) { _indicatorController->ShowOneProduct(productId); }

void VisitorCharacter::ShowWarning(ShopTypes type) { _indicatorController->ShowWarning(type); }

void VisitorCharacter::ShowWarningByProductId(const std::string& productId) {
  _indicatorController->ShowWarningByProductId(productId);
}

void VisitorCharacter::HideAllIndicators() { _indicatorController->HideAllIndicatorRoots(); }

void VisitorCharacter::ShowAngry() {
  // A visitor at the cash box carries purchases, which would suppress the animation.
  InteractionsAnimationController().ChangeCarryObjectsState(false);
  InteractionsAnimationController().PlayNonFixedTimeInteraction(_angryInteractionData);
}

void VisitorCharacter::StopShowAngry() {
  InteractionsAnimationController().StopNonFixedTimeInteraction();
  // Restores the pose that ShowAngry switched off, by the same rule as the callback in Initialize.
  InteractionsAnimationController().ChangeCarryObjectsState(ProductsHolder().ProductsCount() > 0);
}

void VisitorCharacter::ShowDissatisfied() {
  _indicatorController->ShowDissatisfied();
  InteractionsAnimationController().PlayNonFixedTimeInteraction(_dissatisfiedInteractionData);
}

// The bubble shrinks before it disappears, so IsDissatisfied stays true for a moment after this
// call.
void VisitorCharacter::StopShowDissatisfied() {
  InteractionsAnimationController().StopNonFixedTimeInteraction();
  _indicatorController->HideAllIndicatorsRootsAnimated();
}

bool VisitorCharacter::IsDissatisfied() const { return _indicatorController->IsDissatisfied(); }

}  // namespace Tidewell
