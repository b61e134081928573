/*
 * Declares a component whose settings choose which properties of its object are animated, all with
 * one easing and duration.
 */
#pragma once
#include "engine/motion/Tween.h"
#include "engine/ui/widgets/Label.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// A looping yoyo tween, to demonstrate an easing.
class EasingShow : public Component {
 public:
  FIELDS(EasingShow) {
    FIELD(_way).Tip("offset at the far end");
    FIELD(_turn).Tip("rotation at the far end, in degrees around each axis");
    FIELD(_scale).Range(0, 100).Tip("scale at the far end");
    FIELD(_seconds).Range(0.01, 1000);
    FIELD(_ease);
    FIELD(_name).Tip("shows the easing's name");
  }
  void Started() override;

 private:
  // Zero here, and 1 for the scale, mean that no tween is started for that property.
  glm::vec3 _way{0}, _turn{0};
  float _scale = 1;
  float _seconds = 1;
  Ease _ease = Ease::InOutSine;
  // Optional: without a label the tweens run just the same.
  Link<Label> _name;
};

}  // namespace Engine
