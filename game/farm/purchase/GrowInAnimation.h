#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

// Comes out of the ground, one part after the other, when somebody says so. Nobody plans a way around it before it
// stands.
class GrowInAnimation : public Component {
 public:
  FIELDS(GrowInAnimation) {
    FIELD(_parts).Tip("in their order; all children, if none are given");
    FIELD(_delay).Range(0, 60);
    FIELD(_partDelay).Range(0, 60).Tip("between one part and the next");
    FIELD(_seconds).Range(0.01, 60).Tip("for one part");
    FIELD(_startScale).Tip("how much there is of a part at first, in each direction");
  }
  void Play();
  // If the object does such a thing at all.
  static void Play(const SceneObject& object);
  void Disabled() override;

 private:
  struct Part {
    Weak<SceneObject> object;
    glm::vec3 scale;
    Tween growth;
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
