#pragma once
#include "engine/world/SceneObject.h"

namespace Engine {

class Joystick;

// Simulates fingers for scripts and tests. It only feeds touches to Input, so it can do no more than a player.
class ScriptedInput : public Object {
 public:
  ~ScriptedInput() override { ReleaseStick(); }

  // Holds the joystick at `direction` (-1 to 1 on each axis). Returns false if no joystick can be touched.
  bool PushStick(glm::vec2 direction);
  void ReleaseStick();

  // Call every frame: steers `walker` along a navigation path to `place`. Returns true once it stands there.
  bool SteerTo(const SceneObject& walker, glm::vec3 place);

  Task<> TapPoint(glm::vec2 pixel);
  // Moves one finger in a straight line between two pixels and lifts it.
  Task<> Drag(glm::vec2 from, glm::vec2 to, double seconds);
  // Moves two fingers, above and below `center`, from one distance in pixels to another and lifts them.
  Task<> Pinch(glm::vec2 center, float fromDistance, float toDistance, double seconds);

 private:
  struct Stroke {
    glm::vec2 From, To;
  };

  Task<> MoveFingers(std::vector<Stroke> strokes, double seconds);
  Joystick* FindStick();

  Weak<Joystick> _stick;
  bool _isPushing = false;
  glm::vec2 _thumb{0};
  glm::vec3 _before{1e9f};
  // The path is kept between frames, because replanning each frame can oscillate between equally long routes.
  std::vector<glm::vec3> _way;
  int _blockedFrames = 0;
  float _leastToCorner = 0;  // the shortest distance yet from the path's next corner
  int _framesWithoutGain = 0;
};

}  // namespace Engine
