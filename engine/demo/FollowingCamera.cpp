#include "engine/demo/FollowingCamera.h"

namespace Engine {

void FollowingCamera::DescribeFields(FieldList<FollowingCamera>& f) {
  FIELD(_target).Required();
  FIELD(_least).Tip("minimum x and z of the point it looks at");
  FIELD(_most).Tip("maximum x and z of the point it looks at");
}

void FollowingCamera::LateUpdate() {
  constexpr float CatchingUp = 8;  // rate of the exponential smoothing, per second
  const glm::vec3 wanted = glm::clamp(_target->Position(), {_least.x, 0, _least.y}, {_most.x, 0, _most.y});
  _seen = std::exchange(_hasLooked, true) ? glm::mix(_seen, wanted, 1 - std::exp(-CatchingUp * Time::Delta())) : wanted;
  Owner().SetPosition(_seen + _offset);
}

}  // namespace Engine
