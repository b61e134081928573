/*
 * Creates the runs behind tweens and passes settings and control calls on to them. A factory wraps
 * its target with callbacks that read and write a value, and Start() sets the length and hands the
 * run to Tweens. The returned handle refers to that same run, so chained settings change a tween
 * that is already registered. On an empty handle, settings and control calls do nothing. An
 * awaiter joins the run's waiters, and its token can end the wait alone or kill the tween too.
 */
#include "engine/motion/Tween.h"

#include "engine/core/FrameLoop.h"
#include "engine/motion/Tweens.h"
#include "engine/world/SceneObject.h"

namespace Engine {

Tween Tween::Start(Ref<TweenRun> run, float seconds) {
  run->Options.Length = std::max(0.f, seconds);
  Tweens::Start(run);
  return Tween(std::move(run));
}

// ---- factories

Tween Tween::Scale(SceneObject& object, glm::vec3 scale, float seconds) {
  return To(
      object, scale, seconds, [&object] { return object.LocalScale(); },
      [&object](glm::vec3 value) { object.SetLocalScale(value); });
}

Tween Tween::ScaleAxis(SceneObject& object, int axis, float scale, float seconds) {
  return To(
      object, scale, seconds, [&object, axis] { return object.LocalScale()[axis]; },
      [&object, axis](float value) {
        // Reads the whole scale at every step, so tweens on the other two axes can run at the same
        // time.
        glm::vec3 whole = object.LocalScale();
        whole[axis] = value;
        object.SetLocalScale(whole);
      });
}

Tween Tween::Move(SceneObject& object, glm::vec3 position, float seconds) {
  return To(
      object, position, seconds, [&object] { return object.Position(); },
      [&object](glm::vec3 value) { object.SetPosition(value); });
}

Tween Tween::MoveLocal(SceneObject& object, glm::vec3 position, float seconds) {
  return To(
      object, position, seconds, [&object] { return object.LocalPosition(); },
      [&object](glm::vec3 value) { object.SetLocalPosition(value); });
}

namespace {

glm::quat FromDegrees(glm::vec3 degrees) { return glm::quat(glm::radians(degrees)); }

// A rotation has many Euler representations; returns the one closest to `target`.
glm::vec3 DegreesNear(glm::quat rotation, glm::vec3 target) {
  const glm::vec3 degrees = glm::degrees(glm::eulerAngles(glm::normalize(rotation)));
  // Adding half a turn to x and z and mirroring y describes the same rotation.
  const glm::vec3 flipped(degrees.x + 180, 180 - degrees.y, degrees.z + 180);
  // Shifts each angle by whole turns towards the target: with a target of 350, an angle of 10
  // becomes 370, so the tween covers 20 degrees and not 340.
  const auto near = [&](glm::vec3 angles) { return angles + 360.f * glm::round((target - angles) / 360.f); };
  const glm::vec3 one = near(degrees), other = near(flipped);
  return glm::length(one - target) <= glm::length(other - target) ? one : other;
}

}  // namespace

Tween Tween::RotateLocal(SceneObject& object, glm::vec3 degrees, float seconds) {
  return To(
      object, degrees, seconds, [&object, degrees] { return DegreesNear(object.LocalRotation(), degrees); },
      [&object](glm::vec3 value) { object.SetLocalRotation(FromDegrees(value)); });
}

Tween Tween::PunchScale(SceneObject& object, glm::vec3 punch, float seconds, int vibrato, float elasticity) {
  // Filled at the first step, so a scale changed during the delay still counts. Copies of the
  // callback share it through the pointer.
  const auto rest = std::make_shared<std::optional<glm::vec3>>();
  const float swings = float(std::max(1, vibrato));
  return Value(object, 0.f, 1.f, seconds,
               [&object, rest, punch, swings, elasticity](float time) {
                 if (!*rest) *rest = object.LocalScale();
                 // Stays at 1 up to the first peak, then falls evenly to 0. With 10 swings the
                 // peak is at time 0.05, so the first swing reaches the full punch.
                 const float left = std::min(1.f, (1 - time) / (1 - 0.5f / swings));
                 const float swing = std::sin(time * swings * glm::pi<float>()) * left;
                 // The last step sets the resting scale itself, so no rounding error remains.
                 object.SetLocalScale(time >= 1 ? **rest : **rest + punch * swing * (swing < 0 ? elasticity : 1.f));
               })
      .SetEase(Ease::Linear);
}

// ---- paths

namespace {

// A Catmull-Rom spline sampled as a polyline, with the arc length at each point.
struct Path {
  std::vector<glm::vec3> Points;
  std::vector<float> Distances;

  Path(std::span<const glm::vec3> through, int subdivisions) {
    const int last = int(through.size()) - 1;
    if (last < 0) return;
    Add(through[0]);
    for (int i = 0; i < last; ++i) {
      const glm::vec3 from = through[i], to = through[i + 1];
      // The first and last segments lack a neighbour, so one is mirrored: from 0 to 1 it is -1
      // before and 2 after.
      const glm::vec3 before = i > 0 ? through[i - 1] : 2.f * from - to;
      const glm::vec3 after = i + 2 <= last ? through[i + 2] : 2.f * to - from;
      // Starts at 1 because step 0 would repeat the end of the previous segment.
      for (int step = 1; step <= std::max(1, subdivisions); ++step) {
        const float t = float(step) / float(std::max(1, subdivisions));
        Add(0.5f * (2.f * from + (to - before) * t + (2.f * before - 5.f * from + 4.f * to - after) * t * t +
                    (3.f * from - before - 3.f * to + after) * t * t * t));
      }
    }
  }
  void Add(glm::vec3 point) {
    // Distances never decrease, which the binary search in At() depends on.
    Distances.push_back(Points.empty() ? 0 : Distances.back() + glm::distance(Points.back(), point));
    Points.push_back(point);
  }
  glm::vec3 At(float share) const {
    const float distance = share * Distances.back();
    // Finds the first distance strictly greater, so the division below can't be by zero, even
    // where points coincide. With distances 0, 1 and 3, a share of 0.5 is 1.5, a quarter of the
    // way from the second point to the third. Shares outside 0 to 1, as from an overshooting ease,
    // stop at the ends.
    const auto next = std::upper_bound(Distances.begin(), Distances.end(), distance);
    if (next == Distances.begin() || next == Distances.end())
      return next == Distances.end() ? Points.back() : Points[0];
    const std::size_t after = std::size_t(next - Distances.begin());
    const float part = (distance - next[-1]) / (*next - next[-1]);
    return glm::mix(Points[after - 1], Points[after], part);
  }
};

}  // namespace

Tween Tween::MoveOn(SceneObject& object, std::span<const glm::vec3> points, float seconds, int subdivisions,
                    bool isLocal) {
  // At() needs at least one point.
  if (points.empty()) return {};
  // The spline is sampled here, so the caller's points needn't outlive this call.
  auto path = std::make_shared<Path>(points, subdivisions);
  return Value(object, 0.f, 1.f, seconds, [&object, path, isLocal](float share) {
    const glm::vec3 place = path->At(share);
    isLocal ? object.SetLocalPosition(place) : object.SetPosition(place);
  });
}

Tween Tween::MoveAlong(SceneObject& object, std::span<const glm::vec3> points, float seconds, int subdivisions) {
  return MoveOn(object, points, seconds, subdivisions, false);
}
Tween Tween::MoveAlongLocal(SceneObject& object, std::span<const glm::vec3> points, float seconds, int subdivisions) {
  return MoveOn(object, points, seconds, subdivisions, true);
}

// ---- settings

Tween& Tween::StartFrom(glm::vec4 value) {
  // The cast gives null for a sequence or an empty handle, which have no start value to set.
  auto* run = dynamic_cast<ValueRun*>(_run.Get());
  if (run && run->IsPlaying()) {
    run->SetFrom(value);
    run->Show(value);
  }
  return *this;
}
Tween& Tween::SetEase(EaseFunction ease) {
  if (_run) _run->Options.Ease = std::move(ease);
  return *this;
}
Tween& Tween::SetDelay(float seconds) {
  if (_run) _run->Options.Delay = std::max(0.f, seconds);
  return *this;
}
Tween& Tween::SetLoops(int turns) {
  if (_run) _run->Options.Turns = turns;
  return *this;
}
Tween& Tween::SetYoyo(int turns) {
  if (_run) _run->Options.IsThereAndBack = true;
  return SetLoops(turns);
}
Tween& Tween::SetUnscaled(bool isUnscaled) {
  if (_run) _run->Options.IsUnscaled = isUnscaled;
  return *this;
}
Tween& Tween::LiveWith(const Object& owner) {
  if (_run) _run->LiveWith(owner);
  return *this;
}
Tween& Tween::OnStart(std::function<void()> callback) {
  if (_run) _run->Options.OnStart = std::move(callback);
  return *this;
}
Tween& Tween::OnUpdate(std::function<void()> callback) {
  if (_run) _run->Options.OnUpdate = std::move(callback);
  return *this;
}
Tween& Tween::OnComplete(std::function<void()> callback) {
  if (_run) _run->Options.OnComplete = std::move(callback);
  return *this;
}

// ---- control

void Tween::Kill() {
  if (_run) _run->Kill();
}
void Tween::Complete(bool withInnerCallbacks) {
  if (_run) _run->Complete(withInnerCallbacks);
}
void Tween::Restart(bool withDelay) {
  if (_run) Tweens::Start(_run, withDelay);
}
void Tween::KillAll(const Object& target) { Tweens::KillAll(target); }

// ---- waiting

Tween::Awaiter Tween::operator co_await() const { return {_run, {}, false}; }
Tween::Awaiter Tween::Until(CancellationToken token) const { return {_run, std::move(token), false}; }
Tween::Awaiter Tween::KillOn(CancellationToken token) const { return {_run, std::move(token), true}; }

namespace {
// The parameters live in the coroutine's frame, so the wait doesn't depend on the handle that
// AsTask() was called on.
Task<> WaitFor(Ref<TweenRun> run, Tween tween, CancellationToken killOn) { co_await tween.KillOn(std::move(killOn)); }
}  // namespace
Task<> Tween::AsTask(CancellationToken killOn) const {
  return _run ? WaitFor(_run, *this, std::move(killOn)) : Task<>();
}

bool Tween::Awaiter::await_ready() const {
  // Not suspending here also protects await_suspend(), which uses the run unchecked.
  if (!_run || !_run->IsPlaying()) return true;
  if (!_token.IsCancelled()) return false;
  if (_isKilled) Ref<TweenRun>(_run)->Kill();
  return true;
}

void Tween::Awaiter::ListenToToken() {
  _cancellation.Set(_token, [this] {
    // Like every cancelled wait, it resumes in the next update.
    ListLink<AtSource>::Unlink();
    // The wait has left the run's list before Kill(), so the kill can't resume it a second time.
    FrameLoop::Get().Update.Append(*this);
    if (_isKilled) Ref<TweenRun>(_run)->Kill();
  });
}

}  // namespace Engine
