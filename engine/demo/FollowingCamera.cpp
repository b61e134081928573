#include "engine/demo/FollowingCamera.h"

namespace Engine {

void FollowingCamera::DescribeFields(FieldList<FollowingCamera>& f) {
  FIELD(_target).Required();
  FIELD(_least).Tip("x and z that the point it looks at never goes below");
  FIELD(_most).Tip("nor above");
}

void FollowingCamera::LateUpdate() {
  constexpr float CatchingUp = 8;  // a second; softly, so that it doesn't repeat every turn of the thumb
  const glm::vec3 wanted = glm::clamp(_target->Position(), {_least.x, 0, _least.y}, {_most.x, 0, _most.y});
  _seen = std::exchange(_hasLooked, true) ? glm::mix(_seen, wanted, 1 - std::exp(-CatchingUp * Time::Delta())) : wanted;
  Owner().SetPosition(_seen + _offset);
}

}  // namespace Engine
