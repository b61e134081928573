#pragma once
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"

namespace Engine {
class Particles;
}

namespace Tidewell {

class AutoNavigationCharacterMover;
struct IWorkerInteractObject;
class ProductsStackWithBounce;

// A hired worker. It has no logic of its own; its building's AI manager drives it.
class WorkerCharacter : public BaseCharacterWithProductHolder {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // Creates and initializes a worker at the template's own position. Returns null if the template is missing.
    WorkerCharacter* CreateWorker(const TemplateRef<WorkerCharacter>& source, SceneObject* parent);
    WorkerCharacter* CreateWorker(const TemplateRef<WorkerCharacter>& source, glm::vec3 position, glm::quat rotation,
                                  SceneObject* parent);

   private:
    static WorkerCharacter* Begin(WorkerCharacter* worker);
    Container* _container = nullptr;
  };

  DECLARE_FIELDS(WorkerCharacter);
  void Initialize() override;
  void Dispose() override;

  BaseProductsHolder& ProductsHolder() const override;
  void SetMaxProductsCapacity(int capacity);
  void PlayUpgradeParticles();

  // The Move... tasks return normally on cancellation.
  Task<> MoveToShopObjectAsync(Ref<IWorkerInteractObject> shopObject, CancellationToken token);
  Task<> MoveToStartPointAsync(CancellationToken token);
  // Moves to `point`, then turns to face the direction `rotation`.
  Task<> MoveToPointAsync(glm::vec3 point, glm::vec3 rotation, CancellationToken token);
  void RecalculateRote();

 private:
  Link<ProductsStackWithBounce> _productsStack;
  Link<AutoNavigationCharacterMover> _characterMover;
  Link<Particles> _upgradeParticles;

  glm::vec3 _startPoint{0};
  glm::vec3 _startRotationDirection{0, 0, 1};
  Subscription _productsCountDisposable;
};

}  // namespace Tidewell
