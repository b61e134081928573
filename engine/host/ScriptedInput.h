#pragma once
#include "engine/world/SceneObject.h"

namespace Engine {

class Joystick;

// Simulates one finger for scripts and tests. It only feeds touches to Input, so it can do no more than a player.
class ScriptedInput : public Object {
 public:
  ~ScriptedInput() override { ReleaseStick(); }

  // Holds the joystick at `direction` (-1 to 1 on each axis). Returns false if no joystick can be touched.
  bool PushStick(glm::vec2 direction);
  void ReleaseStick();

  // Call every frame: steers `walker` along a navigation path to `place`. Returns true once it stands there.
  bool SteerTo(const SceneObject& walker, glm::vec3 place);

  Task<> TapPoint(glm::vec2 pixel);

 private:
  Joystick* FindStick();

  Weak<Joystick> _stick;
  bool _isPushing = false;
  glm::vec2 _thumb{0};
  glm::vec3 _before{1e9f};
  // The path is kept between frames, because replanning each frame can oscillate between equally long routes.
  std::vector<glm::vec3> _way;
  int _blockedFrames = 0;
};

}  // namespace Engine
