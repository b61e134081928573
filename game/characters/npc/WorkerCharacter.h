#pragma once
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"

namespace Engine {
class Particles;
}

namespace Tidewell {

class AutoNavigationCharacterMover;
struct IWorkerInteractObject;
class ProductsStackWithBounce;

// A hired hand. What it does next is decided by the building it works for.
class WorkerCharacter : public BaseCharacterWithProductHolder {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // Where the template itself stands. Null if the template is missing.
    WorkerCharacter* CreateWorker(const TemplateRef<WorkerCharacter>& source, SceneObject* parent);
    WorkerCharacter* CreateWorker(const TemplateRef<WorkerCharacter>& source, glm::vec3 position, glm::quat rotation,
                                  SceneObject* parent);

   private:
    static WorkerCharacter* Begin(WorkerCharacter* worker);
    Container* _container = nullptr;
  };

  FIELDS(WorkerCharacter);
  void Initialize() override;
  void Dispose() override;

  BaseProductsHolder& ProductsHolder() const override;
  void SetMaxProductsCapacity(int capacity);
  void PlayUpgradeParticles();

  // Walks end quietly when the token is cancelled.
  Task<> MoveToShopObjectAsync(Ref<IWorkerInteractObject> shopObject, CancellationToken token);
  Task<> MoveToStartPointAsync(CancellationToken token);
  // To a point, and then looks in a direction.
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
