#pragma once
#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// Moves to and fro for ever. Several of them side by side show how easings differ.
class Swinging : public Component {
 public:
  FIELDS(Swinging) {
    FIELD(_way).Tip("how far it goes");
    FIELD(_turn).Tip("degrees around each axis that it turns meanwhile");
    FIELD(_scale).Range(0, 100).Tip("how large it becomes");
    FIELD(_seconds).Range(0.01, 1000);
    FIELD(_ease);
    FIELD(_name).Tip("shows the easing's name");
  }
  void Started() override;

 private:
  glm::vec3 _way{0}, _turn{0};
  float _scale = 1;
  float _seconds = 1;
  Ease _ease = Ease::InOutSine;
  Link<Label> _name;
};

}  // namespace Engine
