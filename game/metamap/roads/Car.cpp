/*
 * Grows a pooled car into view and shrinks it away, and lets the factory prepare and spawn cars
 * from the pools.
 */
#include "game/metamap/roads/Car.h"

#include "engine/motion/Tween.h"
#include "game/foundation/pools/MonoPoolsManager.h"

namespace Tidewell {

Task<> Car::ShowAsyncTask(glm::vec3 position, glm::quat rotation, float durationShowing, Ease easeShowing,
                          CancellationToken token) {
  if (token.IsCancelled()) co_return;
  Owner().SetPosition(position);
  Owner().SetRotation(rotation);
  // Starts from zero because a reused car may still have the scale of its last trip, and ends at
  // the scale that OnCreated() stored.
  co_await Tween::Scale(Owner(), _defaultScale, durationShowing).From(0.0f).SetEase(easeShowing).KillOn(token);
}

Task<> Car::HideAsyncTask(float durationHiding, Ease easeHiding, CancellationToken token) {
  if (!token.IsCancelled()) co_await Tween::Scale(Owner(), 0.0f, durationHiding).SetEase(easeHiding).KillOn(token);
}

void Car::Factory::PreparePoolsForCarPrefabs(const std::vector<TemplateRef<Car>>& carPrefabs) {
  for (const auto& prefab : carPrefabs) _poolsManager->TryPreparePoolForPrefab(prefab);
}

Car* Car::Factory::Create(const TemplateRef<Car>& carPrefab) { return _poolsManager->Spawn(carPrefab); }

}  // namespace Tidewell
