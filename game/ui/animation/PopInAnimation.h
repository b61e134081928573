#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

// Scales its object up from 0 to 1 whenever it is activated.
class PopInAnimation : public Component {
 public:
  FIELDS(PopInAnimation) { FIELD(_duration).Range(0, 10).Tip("seconds"); }
  void Enabled() override;
  void Disabled() override { _tween.Complete(); }

 private:
  float _duration = 0.3f;
  Tween _tween;
};

}  // namespace Tidewell
