#pragma once
#include "engine/core/Curve.h"
#include "engine/core/EnumNames.h"

#include <cstdint>
#include <memory>

namespace Engine {

// How a movement speeds up and slows down. In: slow at the start; Out: slow at the end.
// Flash goes there and back and there again.
enum class Ease : std::uint8_t {
  Default,  // OutQuad
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InQuint,
  OutQuint,
  InOutQuint,
  InExpo,
  OutExpo,
  InOutExpo,
  InCirc,
  OutCirc,
  InOutCirc,
  InElastic,
  OutElastic,
  InOutElastic,
  InBack,
  OutBack,
  InOutBack,
  InBounce,
  OutBounce,
  InOutBounce,
  Flash,
  InFlash,
  OutFlash,
  InOutFlash,
};
ENUM_NAMES(Ease, Default, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
           InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc,
           InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce,
           Flash, InFlash, OutFlash, InOutFlash)

// Turns the share of the time that has passed into the share of the way. Both run from 0 to 1; elastic and back ones
// overshoot meanwhile.
class EaseFunction {
 public:
  EaseFunction(Ease ease = Ease::Default) : _ease(ease) {}
  // Elastic: how far it swings (at least 1), and the time of one swing as a share of the whole; 0 chooses.
  // Back: how far it overshoots. Flash: the number of ways, odd ones end at the target.
  EaseFunction(Ease ease, float amplitude, float period = 0) : _ease(ease), _amplitude(amplitude), _period(period) {}
  // An authored curve over the time from 0 to 1. One without points is no easing of its own.
  EaseFunction(const Curve& curve);

  float operator()(float time) const;

 private:
  float Elastic(float time, float period) const;
  float In(float time) const;

  Ease _ease;
  float _amplitude = 0;
  float _period = 0;
  std::shared_ptr<const Curve> _curve;
};

}  // namespace Engine
