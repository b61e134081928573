#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

// Bobs and stretches its object in a loop while enabled, to draw attention to it.
class BobAnimation : public Component {
 public:
  FIELDS(BobAnimation) {
    FIELD(_seconds).Range(0.1, 60).Tip("duration of one full cycle");
    FIELD(_lift).Tip("height of the bob");
    FIELD(_stretch).Tip("relative gain in height; the width shrinks by half of it");
  }
  void Enabled() override;
  void Disabled() override;

 private:
  void Show(float share);

  float _seconds = 1.6f;
  float _lift = 0;
  float _stretch = 0;
  glm::vec3 _restPosition{0};
  glm::vec3 _restScale{1};
  Tween _motion;
};

}  // namespace Tidewell
