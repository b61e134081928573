/*
 * Converts time to progress. The call operator handles the ends and the simple curves, then splits
 * the enumerator into a family, computed by In(), and a form, derived by mirroring that curve.
 * This depends on the order of Ease: from InSine on, each family lists In, Out and InOut, and the
 * Flash group comes last.
 */
#include "engine/motion/Easing.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;

float Bounce(float time) {
  // Counted from the end: the last and largest arc first, each further one half as long and a quarter as high.
  float left = 1 - time, length = 4 / 11.f * 2, start = -length / 2;
  // The arcs are 8/11, 4/11, 2/11 and 1/11 long; the limit of 0.1 stops at the fourth. The first
  // is centred on the end, so only half of it is used. For time 0.5, the second arc applies:
  // height 0.25, result about 0.234.
  while (left > start + length && length > 0.1f) {
    start += length;
    length /= 2;
  }
  const float middle = start + length / 2, height = length * length * 121 / 64;
  const float away = (left - middle) / (length / 2);
  return std::max(0.f, height * (1 - away * away));
}

}  // namespace

EaseFunction::EaseFunction(const Curve& curve) : _ease(Ease::Default) {
  // Copies of this object share one curve, which is separate from the caller's.
  if (!curve.IsEmpty()) _curve = std::make_shared<Curve>(curve);
}

float EaseFunction::Elastic(float time, float period) const {
  const float amplitude = std::max(1.f, _amplitude);
  // Shifts the wave so that the result at time 1 is exactly 1. The amplitude is at least 1 because
  // asin accepts nothing above 1.
  const float late = period / (2 * Pi) * std::asin(1 / amplitude);
  return -amplitude * std::exp2(10 * (time - 1)) * std::sin((time - 1 - late) * 2 * Pi / period);
}

// The ease-in form of each family; operator() derives Out and InOut from it.
float EaseFunction::In(float time) const {
  switch (_ease) {
    case Ease::InSine:
    case Ease::OutSine:
    case Ease::InOutSine: return 1 - std::cos(time * Pi / 2);
    case Ease::InCubic:
    case Ease::OutCubic:
    case Ease::InOutCubic: return time * time * time;
    case Ease::InQuart:
    case Ease::OutQuart:
    case Ease::InOutQuart: return time * time * time * time;
    case Ease::InQuint:
    case Ease::OutQuint:
    case Ease::InOutQuint: return time * time * time * time * time;
    case Ease::InExpo:
    case Ease::OutExpo:
    case Ease::InOutExpo: return std::exp2(10 * (time - 1));
    case Ease::InCirc:
    case Ease::OutCirc:
    case Ease::InOutCirc: return 1 - std::sqrt(std::max(0.f, 1 - time * time));
    case Ease::InElastic:
    case Ease::OutElastic: return Elastic(time, _period > 0 ? _period : 0.3f);
    case Ease::InOutElastic: return Elastic(time, _period > 0 ? _period : 0.45f);
    case Ease::InBack:
    case Ease::OutBack:
    case Ease::InOutBack: {
      const float overshoot = _amplitude > 0 ? _amplitude : 1.7f;
      return time * time * ((overshoot + 1) * time - overshoot);
    }
    case Ease::InBounce:
    case Ease::OutBounce:
    case Ease::InOutBounce: return Bounce(time);
    default: return time * time;
  }
}

float EaseFunction::operator()(float time) const {
  if (_curve) return _curve->At(time);
  if (time <= 0) return 0;
  // Flash is left out because an even number of passes ends at 0.
  if (time >= 1 && _ease < Ease::Flash) return 1;
  if (_ease == Ease::Linear) return time;
  if (_ease == Ease::Default) return time * (2 - time);

  // OutCubic is 7 places after InSine, and 7 % 3 gives 1, the Out form. Plain Flash gives -1 and
  // uses the time as it is.
  const auto form = _ease >= Ease::Flash ? int(_ease) - int(Ease::Flash) - 1 : (int(_ease) - int(Ease::InSine)) % 3;
  const float eased = form < 0     ? time
                      : form == 0  ? In(time)
                      : form == 1  ? 1 - In(1 - time)
                      : time < .5f ? In(time * 2) / 2
                                   : 1 - In(2 - time * 2) / 2;
  if (_ease < Ease::Flash) return eased;
  const float ways = std::max(1.f, std::round(_amplitude > 0 ? _amplitude : 3));
  // With 3 passes, an eased value of 0.5 gives 1.5, which folds back to 0.5, and 1 gives 3, which
  // ends at 1.
  const float way = std::min(1.f, eased) * ways;
  const float part = std::fmod(way, 2.f);
  return part > 1 ? 2 - part : part;
}

}  // namespace Engine
