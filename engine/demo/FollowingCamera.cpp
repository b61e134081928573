#include "engine/demo/FollowingCamera.h"

namespace Engine {

void FollowingCamera::LateUpdate() {
  constexpr float CatchingUp = 8;  // rate of the exponential smoothing, per second
  const glm::vec3 wanted = glm::clamp(_target->Position(), {_least.x, 0, _least.y}, {_most.x, 0, _most.y});
  _seen = std::exchange(_hasLooked, true) ? glm::mix(_seen, wanted, 1 - std::exp(-CatchingUp * Time::Delta())) : wanted;
  Owner().SetPosition(_seen + _offset);
}

}  // namespace Engine
