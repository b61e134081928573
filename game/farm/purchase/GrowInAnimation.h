#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

// Comes out of the ground, one part after the other, when somebody says so. Nobody plans a way around it before it
// stands.
class GrowInAnimation : public Component {
 public:
  FIELDS(GrowInAnimation);
  void Play();
  // If the object does such a thing at all.
  static void Play(const SceneObject& object);
  void Disabled() override;

 private:
  struct Part {
    Weak<SceneObject> Object;
    glm::vec3 Scale;
    Tween Growth;
  };
  void Grow(SceneObject& part, float delay);
  void StandStill();

  std::vector<Link<SceneObject>> _parts;
  float _delay = 0;
  float _partDelay = 0.07f;
  float _seconds = 0.45f;
  glm::vec3 _startScale{0.7f, 0, 0.7f};
  std::vector<Part> _growing;
  std::vector<Weak<Component>> _obstacles;
};

}  // namespace Tidewell
