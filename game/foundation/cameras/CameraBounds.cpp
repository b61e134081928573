#include "game/foundation/cameras/CameraBounds.h"

namespace Tidewell {
namespace {

// Viewport coordinates of the area that the heads-up display leaves free, and of the one in which the target stays.
constexpr glm::vec2 FreeLeast{0, 0.15f}, FreeMost{1, 0.86f};
constexpr glm::vec2 TargetLeast{0.12f, 0.17f}, TargetMost{0.88f, 0.76f};
constexpr float LeaningRow = 0.64f;  // where the target is seen while the camera leans down

std::vector<const CameraBounds*> enabled;

struct Area {
  glm::vec2 Least, Most;  // world (x, z)
};

// The ground seen in a part of the viewport. Perspective makes that a trapezoid, wider at the top; its width is taken at
// the height `row` of the viewport.
Area GroundIn(const CameraView& view, float aspect, glm::vec2 least, glm::vec2 most, float row) {
  const auto at = [&](float x, float y) { return view.ViewportToPlane({x, y}, 0, aspect); };
  return {{at(least.x, row).x, at(0.5f, least.y).z}, {at(most.x, row).x, at(0.5f, most.y).z}};
}

// 1 in a place, and less the further the target is from it, so that the view doesn't jump.
float Nearness(float distance) {
  constexpr float FadeDistance = 5;  // world units
  return 1 - glm::smoothstep(0.f, FadeDistance, distance);
}

// The shift nearest to `wanted` in a range, or the middle of the range if it is empty.
float ShiftWithin(float wanted, float least, float most) {
  return least > most ? (least + most) / 2 : std::clamp(wanted, least, most);
}

}  // namespace

const CameraBounds* CameraBounds::Current() { return enabled.empty() ? nullptr : enabled.back(); }
void CameraBounds::Enabled() { enabled.push_back(this); }
void CameraBounds::Disabled() { std::erase(enabled, this); }

glm::vec3 CameraBounds::Correction(const CameraView& view, float aspect, glm::vec3 target) const {
  const Area seen = GroundIn(view, aspect, FreeLeast, FreeMost, 0.5f);
  const Area safe = GroundIn(view, aspect, TargetLeast, TargetMost, TargetLeast.y);
  const glm::vec2 feet(target.x, target.z);
  const auto nearness = [&](const Rectangle& place) {
    return Nearness(glm::distance(feet, glm::clamp(feet, place.Minimum, place.Maximum)));
  };

  Rectangle bounds{_minimum, _maximum};
  for (const Rectangle& annex : _annexes) {
    const float share = nearness(annex);
    bounds.Minimum = glm::mix(bounds.Minimum, glm::min(bounds.Minimum, annex.Minimum), share);
    bounds.Maximum = glm::mix(bounds.Maximum, glm::max(bounds.Maximum, annex.Maximum), share);
  }
  const glm::vec2 leastShift = bounds.Minimum - seen.Least, mostShift = bounds.Maximum - seen.Most;
  const float lean = view.ViewportToPlane({0.5f, LeaningRow}, target.y, aspect).z - target.z;
  glm::vec2 shift(ShiftWithin(0, leastShift.x, mostShift.x),
                  ShiftWithin(-lean * Nearness(std::max(target.z - _leanBelowZ, 0.f)), leastShift.y, mostShift.y));
  for (const Room& room : _rooms) {
    const float fitted = ShiftWithin(0, room.Bottom - seen.Least.y, room.Top - seen.Most.y);
    shift.y = glm::mix(shift.y, fitted, nearness(room));
  }
  shift = glm::clamp(shift, feet - safe.Most, feet - safe.Least);
  return {shift.x, 0, shift.y};
}

}  // namespace Tidewell
