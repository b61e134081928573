/*
 * Evaluates keyframe curves at a given time and composes position, rotation and scale into a
 * matrix. A track sends each of its three curves through one template, which finds the
 * neighbouring keys by binary search and then holds, blends or splines between them. The overloads
 * above the template let it treat vectors and quaternions alike.
 */
#include "engine/model/Clip.h"

#include <algorithm>
#include <atomic>

namespace Engine {
namespace {

glm::vec3 Mix(glm::vec3 from, glm::vec3 to, float part) { return glm::mix(from, to, part); }
// Neighbouring keys are close, so normalized lerp is as good as slerp.
glm::quat Mix(glm::quat from, glm::quat to, float part) {
  return glm::normalize(from * (1 - part) + (glm::dot(from, to) < 0 ? -to : to) * part);
}
glm::vec3 Tidy(glm::vec3 value) { return value; }
glm::quat Tidy(glm::quat value) { return glm::normalize(value); }

template <class T>
void SampleCurve(const Clip::Curve<T>& curve, float time, T& result) {
  if (curve.Times.empty()) return;
  const bool cubic = curve.Between == Clip::Interpolation::Cubic;
  const size_t stride = cubic ? 3 : 1, middle = cubic ? 1 : 0;
  // This is the first key later than `time`. With keys at 0, 1 and 2, time 1 gives before = 1 and
  // after = 2, while time 2 gives end() and holds the last value. As before <= time < after,
  // `span` below cannot be zero.
  const auto next = std::upper_bound(curve.Times.begin(), curve.Times.end(), time);
  if (next == curve.Times.begin()) {
    result = curve.Values[middle];
    return;
  }
  const size_t after = size_t(next - curve.Times.begin()), before = after - 1;
  const T& from = curve.Values[before * stride + middle];
  if (next == curve.Times.end() || curve.Between == Clip::Interpolation::Step) {
    result = from;
    return;
  }
  const float span = curve.Times[after] - curve.Times[before];
  const float t = (time - curve.Times[before]) / span;
  const T& to = curve.Values[after * stride + middle];
  if (!cubic) {
    result = Mix(from, to, t);
    return;
  }
  // Hermite weights: t = 0 leaves only `from` and t = 1 only `to`. Tangents are slopes per second,
  // so `span` scales them to the interval.
  const float t2 = t * t, t3 = t2 * t;
  const T& leaving = curve.Values[before * stride + 2];
  const T& arriving = curve.Values[after * stride];
  result = Tidy(from * (2 * t3 - 3 * t2 + 1) + leaving * (span * (t3 - 2 * t2 + t)) + to * (3 * t2 - 2 * t3) +
                arriving * (span * (t3 - t2)));
}

}  // namespace

glm::mat4 NodeTransform::Matrix() const {
  glm::mat4 matrix = glm::mat4_cast(Rotation);
  matrix[0] *= Scale.x;
  matrix[1] *= Scale.y;
  matrix[2] *= Scale.z;
  matrix[3] = glm::vec4(Position, 1);
  return matrix;
}

void Clip::Track::Sample(float time, NodeTransform& transform) const {
  SampleCurve(Position, time, transform.Position);
  SampleCurve(Rotation, time, transform.Rotation);
  SampleCurve(Scale, time, transform.Scale);
}

Clip::Clip(std::string name, std::vector<Track> tracks) : _name(std::move(name)), _tracks(std::move(tracks)) {
  // Atomic, so that clips constructed on several threads still get different ids.
  static std::atomic<uint32_t> last{0};
  _id = ++last;
  for (const Track& track : _tracks)
    for (const std::vector<float>* times : {&track.Position.Times, &track.Rotation.Times, &track.Scale.Times})
      if (!times->empty()) _length = std::max(_length, times->back());
}

}  // namespace Engine
