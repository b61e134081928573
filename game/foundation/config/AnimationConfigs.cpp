#include "game/foundation/config/AnimationConfigs.h"

#include "engine/motion/Tween.h"
#include "engine/physics/Collider.h"

namespace Tidewell {

Task<> ShopObjectShowConfig::AnimateShow(SceneObject& object, CancellationToken token) const {
  auto show = [&object, x = _xScale, y = _yScale, z = _zScale](float progress) {
    object.SetLocalScale({x.At(progress), y.At(progress), z.At(progress)});
  };
  return Tween::Value<float>(object, 0, 1, _animationDuration, show).AsTask(std::move(token));
}

Task<> ShopObjectShowConfig::AnimateCollider(Collider& collider, glm::vec3 targetScale, CancellationToken token) const {
  SceneObject& object = collider.Owner();
  auto grow = [&object, targetScale](float progress) { object.SetLocalScale(targetScale * progress); };
  return Tween::Value<float>(object, 0, 1, _colliderShowDuration, grow).AsTask(std::move(token));
}

}  // namespace Tidewell
