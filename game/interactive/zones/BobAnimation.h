#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

// Moves a little, so that one sees from afar: there is something to do here.
class BobAnimation : public Component {
 public:
  FIELDS(BobAnimation) {
    FIELD(_seconds).Range(0.1, 60).Tip("there and back");
    FIELD(_lift).Tip("how far up");
    FIELD(_stretch).Tip("how much taller, as a part of its height; it gets narrower by half of that");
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
