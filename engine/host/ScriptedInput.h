#pragma once
#include "engine/world/SceneObject.h"

namespace Engine {

class Joystick;

// One finger of a player who isn't there: it pushes the joystick and taps, and can do nothing that a person couldn't.
class ScriptedInput : public Object {
 public:
  ~ScriptedInput() override { ReleaseStick(); }

  // Keeps the stick pushed; x and y from -1 to 1. False if there is none that follows touches.
  bool PushStick(glm::vec2 direction);
  void ReleaseStick();

  // To be called every frame: pushes the stick so that the walker comes to the place, around obstacles. True as soon as he
  // stands there.
  bool SteerTo(const SceneObject& walker, glm::vec3 place);

  Task<> TapPoint(glm::vec2 pixel);

 private:
  Joystick* FindStick();

  Weak<Joystick> _stick;
  bool _isPushing = false;
  glm::vec2 _thumb{0};
  glm::vec3 _before{1e9f};
  // The way he has chosen. Whoever thought it over at each step would dither between two that are equally long.
  std::vector<glm::vec3> _way;
  int _blockedFrames = 0;
};

}  // namespace Engine
