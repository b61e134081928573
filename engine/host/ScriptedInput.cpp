#include "engine/host/ScriptedInput.h"

#include "engine/input/Input.h"
#include "engine/navigation/Navigation.h"
#include "engine/ui/widgets/Joystick.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr int Finger = 100;  // a touch id that no real pointer uses
constexpr float CloseEnough = 0.2f, Accepted = 0.5f;
constexpr int Patience = 40;     // before the path is recomputed; a frame without progress counts 2
constexpr int LongestSway = 90;  // frames in which someone comes no nearer than he has been

glm::vec3 OnGround(glm::vec3 point) { return {point.x, 0, point.z}; }

}  // namespace

Joystick* ScriptedInput::FindStick() {
  const auto canBePushed = [](Joystick& stick) { return stick.IsTracking() && stick.Owner().IsActiveInHierarchy(); };
  if (_stick && canBePushed(*_stick)) return _stick.Get();
  for (auto& scene : World::Current().Scenes())
    for (auto* stick : scene->FindAll<Joystick>(false))
      if (canBePushed(*stick)) return (_stick = stick).Get();
  return nullptr;
}

bool ScriptedInput::PushStick(glm::vec2 direction) {
  Joystick* stick = FindStick();
  if (!stick) return false;
  if (!_isPushing) {
    const auto free = stick->FindFreePoint();
    if (!free) return false;
    _thumb = *free;
    Input::Feed({Finger, _thumb, TouchPhase::Began});
    _isPushing = true;
  }
  Input::Feed({Finger, _thumb + direction * stick->RadiusOnScreen(), TouchPhase::Moved});
  return true;
}

void ScriptedInput::ReleaseStick() {
  if (std::exchange(_isPushing, false)) Input::Feed({Finger, _thumb, TouchPhase::Ended});
}

bool ScriptedInput::SteerTo(const SceneObject& walker, glm::vec3 place) {
  const glm::vec3 now = OnGround(walker.Position());
  const glm::vec3 goal = OnGround(place);
  const glm::vec3 before = std::exchange(_before, now);
  const bool stands = glm::distance(now, before) < 1e-4f;
  const float distance = glm::distance(now, goal);
  if (distance <= CloseEnough || (!_isPushing && distance <= Accepted)) {
    ReleaseStick();
    return stands;
  }
  // Someone who is blocked may also sway to and fro.
  const bool comesNearer =
      !_way.empty() && glm::distance(now, _way.front()) < glm::distance(before, _way.front()) - 1e-4f;
  _blockedFrames = std::max(0, _blockedFrames + (comesNearer ? -1 : 2));
  // Beside an obstacle that is newer than the path, he can come nearer and be pushed back without end.
  const float toCorner = _way.empty() ? 0 : glm::distance(now, _way.front());
  _framesWithoutGain = toCorner < _leastToCorner - 1e-3f ? 0 : _framesWithoutGain + 1;
  _leastToCorner = std::min(_leastToCorner, toCorner);
  if (_way.empty() || _way.back() != goal || _blockedFrames > Patience || _framesWithoutGain > LongestSway) {
    auto& navigation = World::Current().GetNavigation();
    _way = navigation.FindPath(navigation.NearestPoint(now, 1).value_or(now), goal).Corners;
    for (auto& corner : _way) corner = OnGround(corner);
    _way.push_back(goal);
    _blockedFrames = _framesWithoutGain = 0;
    _leastToCorner = std::numeric_limits<float>::max();
  }
  while (_way.size() > 1 && glm::distance(_way.front(), now) < CloseEnough) {
    _way.erase(_way.begin());
    _leastToCorner = std::numeric_limits<float>::max();
  }
  const glm::vec3 next = _way.front();
  const glm::vec3 way = next - now;
  const float length = glm::length(way);
  // Slow down near the goal to avoid overshooting.
  if (length > 1e-4f) PushStick(glm::vec2(way.x, way.z) / length * std::clamp(distance, 0.35f, 1.0f));
  return false;
}

Task<> ScriptedInput::TapPoint(glm::vec2 pixel) {
  ReleaseStick();
  Input::Feed({Finger, pixel, TouchPhase::Began});
  co_await Seconds(0.08, {}, ClockKind::Unscaled);
  Input::Feed({Finger, pixel, TouchPhase::Ended});
  co_await Frames(2);
}

Task<> ScriptedInput::Drag(glm::vec2 from, glm::vec2 to, double seconds) { return MoveFingers({{from, to}}, seconds); }

Task<> ScriptedInput::Pinch(glm::vec2 center, float fromDistance, float toDistance, double seconds) {
  const glm::vec2 from(0, fromDistance / 2), to(0, toDistance / 2);
  return MoveFingers({{center - from, center - to}, {center + from, center + to}}, seconds);
}

Task<> ScriptedInput::MoveFingers(std::vector<Stroke> strokes, double seconds) {
  ReleaseStick();
  const auto feed = [&strokes](double progress, TouchPhase phase) {
    for (int finger = Finger; const Stroke& stroke : strokes)
      Input::Feed({finger++, glm::mix(stroke.From, stroke.To, static_cast<float>(progress)), phase});
  };
  feed(0, TouchPhase::Began);
  const double start = Time::UnscaledNow();
  for (double progress = 0; progress < 1;) {
    co_await NextFrame();
    progress = seconds > 0 ? std::min((Time::UnscaledNow() - start) / seconds, 1.0) : 1;
    feed(progress, TouchPhase::Moved);
  }
  feed(1, TouchPhase::Ended);
  co_await Frames(2);
}

}  // namespace Engine
