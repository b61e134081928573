#pragma once
#include "engine/motion/Easing.h"
#include "engine/world/Template.h"
#include "game/foundation/pools/BaseMonoPoolable.h"

namespace Tidewell {

class MonoPoolsManager;

// A pooled, decorative vehicle. On cancellation its tasks leave it as it is and return normally.
class Car : public BaseMonoPoolable {
 public:
  class Factory;

  void OnCreated() override { _defaultScale = Owner().LocalScale(); }
  Task<> ShowAsyncTask(glm::vec3 position, glm::quat rotation, float durationShowing, Ease easeShowing,
                       CancellationToken token);
  Task<> HideAsyncTask(float durationHiding, Ease easeHiding, CancellationToken token);

 private:
  glm::vec3 _defaultScale{1};
};

class Car::Factory : public Object {
 public:
  void Construct(MonoPoolsManager& poolsManager) { _poolsManager = &poolsManager; }
  void PreparePoolsForCarPrefabs(const std::vector<TemplateRef<Car>>& carPrefabs);
  // Null if the template is missing.
  Car* Create(const TemplateRef<Car>& carPrefab);

 private:
  MonoPoolsManager* _poolsManager = nullptr;
};

}  // namespace Tidewell
