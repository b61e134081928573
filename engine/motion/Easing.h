#pragma once
#include "engine/core/Curve.h"
#include "engine/core/EnumNames.h"

#include <cstdint>
#include <memory>

namespace Engine {

// Easing curves. In starts slowly, Out ends slowly. Flash alternates between the start and the end value.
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

// Maps normalized time (0 to 1) to progress (0 to 1). Elastic and Back overshoot that range.
class EaseFunction {
 public:
  EaseFunction(Ease ease = Ease::Default) : _ease(ease) {}
  // `amplitude` is, for Elastic, the amplitude (at least 1); for Back, the overshoot; for Flash, the number of passes
  // (an odd number ends at the target). `period` is Elastic's, as a fraction of the duration. 0 selects the default.
  EaseFunction(Ease ease, float amplitude, float period = 0) : _ease(ease), _amplitude(amplitude), _period(period) {}
  // An authored curve over time 0 to 1. An empty curve gives Ease::Default.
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
