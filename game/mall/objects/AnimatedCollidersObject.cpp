#include "game/mall/objects/AnimatedCollidersObject.h"

#include "engine/core/ScopeExit.h"
#include "engine/navigation/NavigationObstacle.h"
#include "engine/physics/Collider.h"

namespace Tidewell {

void AnimatedCollidersObject::DescribeFields(FieldList<AnimatedCollidersObject>& f) {
  FIELD(_showConfig);
  FIELD(_modelRootObject).Required().Tip("its scale must be 1");
  FIELD(_colliders).Tip("each on an object of its own, which is scaled");
}

void AnimatedCollidersObject::AnimateOnBought(bool isImmediately, CancellationToken token) {
  // A second animation would take the colliders' intermediate scales for their final ones.
  if (!isImmediately && !_isAppearing) StartTask(Appear(std::move(token)));
}

// The navigation has the colliders in full size from the start, so that nobody plans his way through them.
void AnimatedCollidersObject::HoldFootprints(bool areHeld) {
  for (auto& collider : _colliders)
    if (auto* obstacle = collider ? collider->Owner().Get<NavigationObstacle>() : nullptr)
      obstacle->HoldFootprint(areHeld);
}

Task<> AnimatedCollidersObject::Appear(CancellationToken token) {
  _isAppearing = true;
  HoldFootprints(true);
  const ScopeExit endAppearing([this] {
    _isAppearing = false;
    HoldFootprints(false);
  });
  std::vector<Task<>> animations;
  for (auto& collider : _colliders) {
    const glm::vec3 scale = collider->Owner().LocalScale();
    collider->Owner().SetLocalScale(0);
    animations.push_back(_showConfig->AnimateCollider(*collider, scale, token));
  }
  animations.push_back(_showConfig->AnimateShow(*_modelRootObject, token));
  co_await WhenAll(std::move(animations));
}

}  // namespace Tidewell
