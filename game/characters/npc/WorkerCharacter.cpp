#include "game/characters/npc/WorkerCharacter.h"

#include "engine/motion/Particles.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/carrying/ProductsStackWithBounce.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/characters/npc/IWorkerInteractObject.h"

namespace Tidewell {

// ---- factory

WorkerCharacter* WorkerCharacter::Factory::CreateWorker(const TemplateRef<WorkerCharacter>& source,
                                                        SceneObject* parent) {
  return Begin(source.Instantiate(*_container, parent));
}

WorkerCharacter* WorkerCharacter::Factory::CreateWorker(const TemplateRef<WorkerCharacter>& source, glm::vec3 position,
                                                        glm::quat rotation, SceneObject* parent) {
  return Begin(source.Instantiate(*_container, parent, Place{position, rotation}));
}

WorkerCharacter* WorkerCharacter::Factory::Begin(WorkerCharacter* worker) {
  if (worker) worker->Initialize();
  return worker;
}

// ---- lifecycle

void WorkerCharacter::DescribeFields(FieldList<WorkerCharacter>& f) {
  f.Base<BaseCharacterWithProductHolder>();
  FIELD(_productsStack).Required();
  FIELD(_characterMover).Required();
  FIELD(_upgradeParticles);
}

void WorkerCharacter::Initialize() {
  _startPoint = Owner().Position();
  _startRotationDirection = Owner().Forward();
  _productsStack->Initialize(ProductsConfig(), *this);
  _productsCountDisposable = _productsStack->ProductsCountObservable().Subscribe(
      [this](std::size_t count) { InteractionsAnimationController().ChangeCarryObjectsState(count > 0); });
  Owner().SetActive(true);
}

void WorkerCharacter::Dispose() {
  _characterMover->Dispose();
  _productsCountDisposable.Dispose();
  _productsStack->Dispose();
}

BaseProductsHolder& WorkerCharacter::ProductsHolder() const { return *_productsStack; }

void WorkerCharacter::SetMaxProductsCapacity(int capacity) { _productsStack->SetMaxProductsCapacity(capacity); }

void WorkerCharacter::PlayUpgradeParticles() {
  _upgradeParticles->Owner().SetActive(true);
  _upgradeParticles->Play();
}

// ---- movement

Task<> WorkerCharacter::MoveToShopObjectAsync(Ref<IWorkerInteractObject> shopObject, CancellationToken token) {
  const Transform& point = shopObject->GetWorkerInteractionPoint();
  return MoveToPointAsync(point.Position(), point.Forward(), std::move(token));
}

Task<> WorkerCharacter::MoveToStartPointAsync(CancellationToken token) {
  return MoveToPointAsync(_startPoint, _startRotationDirection, std::move(token));
}

Task<> WorkerCharacter::MoveToPointAsync(glm::vec3 point, glm::vec3 rotation, CancellationToken token) {
  if (!IsAlive()) co_return;
  co_await _characterMover->RunAsync(point, token);
  co_await RotateToDirection(rotation, token);
}

void WorkerCharacter::RecalculateRote() { _characterMover->RecalculateRote(); }

}  // namespace Tidewell
