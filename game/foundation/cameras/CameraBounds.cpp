#include "game/foundation/cameras/CameraBounds.h"

namespace Tidewell {
namespace {

// Viewport coordinates of the area that the heads-up display leaves free, and of the one in which the target stays.
constexpr glm::vec2 FreeLeast{0, 0.15f}, FreeMost{1, 0.86f};
constexpr glm::vec2 TargetLeast{0.12f, 0.17f}, TargetMost{0.88f, 0.76f};
constexpr float LeanFadeDistance = 5;   // world units
constexpr float AnnexFadeDistance = 7;  // world units
constexpr float RoomFadeDistance = 4;   // world units
// The lean never lifts the target above this viewport row: in a wide window, which shows less ground from top to
// bottom, it would end behind the tutorial's message.
constexpr float LeanHighestRow = 0.64f;

std::vector<const CameraBounds*> enabled;

struct Area {
  glm::vec2 Least, Most;  // world (x, z)
};

// The ground seen in a part of the viewport. Perspective makes that a trapezoid; its width is taken at `row`.
Area GroundIn(const CameraView& view, float aspect, glm::vec2 least, glm::vec2 most, float row) {
  const auto at = [&](float x, float y) { return view.ViewportToPlane({x, y}, 0, aspect); };
  return {{at(least.x, row).x, at(0.5f, least.y).z}, {at(most.x, row).x, at(0.5f, most.y).z}};
}

float DistanceTo(glm::vec2 minimum, glm::vec2 maximum, glm::vec2 point) {
  return glm::distance(point, glm::clamp(point, minimum, maximum));
}

// The shift nearest to `wanted` in a range, or the middle of the range if it is empty.
float ShiftWithin(float wanted, float least, float most) {
  return least > most ? (least + most) / 2 : std::clamp(wanted, least, most);
}

}  // namespace

const CameraBounds* CameraBounds::Current() { return enabled.empty() ? nullptr : enabled.back(); }
void CameraBounds::Enabled() { enabled.push_back(this); }
void CameraBounds::Disabled() { std::erase(enabled, this); }

CameraBounds::Rectangle CameraBounds::BoundsAt(glm::vec2 feet) const {
  Rectangle bounds{_minimum, _maximum};
  for (const Rectangle& annex : _annexes) {
    const float share = 1 - glm::smoothstep(0.f, AnnexFadeDistance, DistanceTo(annex.Minimum, annex.Maximum, feet));
    bounds.Minimum -= share * glm::max(bounds.Minimum - annex.Minimum, glm::vec2(0));
    bounds.Maximum += share * glm::max(annex.Maximum - bounds.Maximum, glm::vec2(0));
  }
  return bounds;
}

glm::vec3 CameraBounds::Correction(const CameraView& view, float aspect, glm::vec3 target) const {
  const Area seen = GroundIn(view, aspect, FreeLeast, FreeMost, 0.5f);
  const Area safe = GroundIn(view, aspect, TargetLeast, TargetMost, TargetLeast.y);
  const glm::vec2 feet(target.x, target.z);
  const Rectangle bounds = BoundsAt(feet);
  const glm::vec2 least = bounds.Minimum - seen.Least, most = bounds.Maximum - seen.Most;
  const float room = view.ViewportToPlane({0.5f, LeanHighestRow}, 0, aspect).z - target.z;
  const float lean = std::min(_lean, std::max(room, 0.f));
  glm::vec2 shift(0, -lean * (1 - glm::smoothstep(_leanBelowZ, _leanBelowZ + LeanFadeDistance, target.z)));
  for (int axis = 0; axis < 2; ++axis) shift[axis] = ShiftWithin(shift[axis], least[axis], most[axis]);
  for (const Room& room : _rooms) {
    const float share = 1 - glm::smoothstep(0.f, RoomFadeDistance, DistanceTo(room.Minimum, room.Maximum, feet));
    const float fitted =
        ShiftWithin(0, room.Minimum.y - room.Below - seen.Least.y, room.Maximum.y + room.Above - seen.Most.y);
    shift.y = glm::mix(shift.y, fitted, share);
  }
  shift = glm::clamp(shift, feet - safe.Most, feet - safe.Least);
  return {shift.x, 0, shift.y};
}

}  // namespace Tidewell
