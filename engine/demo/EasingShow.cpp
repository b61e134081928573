/*
 * Starts a separate tween for each property whose setting isn't neutral, so movement, turning and
 * scaling can run together.
 */
#include "engine/demo/EasingShow.h"

namespace Engine {

void EasingShow::Started() {
  if (_name) _name->SetText(EnumName(_ease));
  auto& object = Owner();
  if (_way != glm::vec3(0)) Tween::MoveLocal(object, object.LocalPosition() + _way, _seconds).SetEase(_ease).SetYoyo();
  // Starts from zero, not from the object's present rotation.
  if (_turn != glm::vec3(0)) Tween::RotateLocal(object, _turn, _seconds).From(glm::vec3(0)).SetEase(_ease).SetYoyo();
  if (_scale != 1) Tween::Scale(object, _scale, _seconds).SetEase(_ease).SetYoyo();
}

}  // namespace Engine
