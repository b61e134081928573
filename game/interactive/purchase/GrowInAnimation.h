#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Engine {
class NavigationObstacle;
}

namespace Tidewell {

// Scales an object's parts up one after another when Play() is called. The navigation has them in full size from the
// start.
class GrowInAnimation : public Component {
 public:
  FIELDS(GrowInAnimation) {
    FIELD(_parts).Tip("in animation order; all children if empty");
    FIELD(_delay).Range(0, 60);
    FIELD(_partDelay).Range(0, 60).Tip("seconds between the starts of two parts");
    FIELD(_seconds).Range(0.01, 60).Tip("duration for one part");
    FIELD(_startScale).Tip("initial scale of a part, relative to its final scale");
  }
  void Play();
  // Does nothing if `object` has no GrowInAnimation.
  static void Play(const SceneObject& object);
  void Disabled() override;

 private:
  struct Part {
    Weak<SceneObject> Object;
    glm::vec3 Scale;
    Tween Growth;
  };
  void Grow(SceneObject& part, float delay);
  void StopGrowing();

  std::vector<Link<SceneObject>> _parts;
  float _delay = 0;
  float _partDelay = 0.07f;
  float _seconds = 0.45f;
  glm::vec3 _startScale{0.7f, 0, 0.7f};
  std::vector<Part> _growing;
  std::vector<Weak<NavigationObstacle>> _obstacles;
};

}  // namespace Tidewell
