#pragma once
#include "engine/core/Color.h"
#include "engine/motion/TweenRun.h"

#include <span>
#include <type_traits>

#include <glm/glm.hpp>

namespace Engine {

class SceneObject;

// Handle to an interpolation that the world advances every frame. It starts automatically, but not before the creating
// statement ends, so settings can be chained:
//
//   Tween::Scale(indicator, 1.2f, 0.3f).SetEase(Ease::InOutSine).OnComplete([this] { Hide(); });
//   co_await Tween::Move(product, shelf, 0.3f).KillOn(token);
//
// It is killed, without OnComplete, when its target is destroyed. A handle may be dropped, copied or used afterwards.
class Tween {
 public:
  Tween() = default;  // an empty handle, which behaves like a finished tween

  // ---- factories. The start value is read when the tween begins, after its delay, unless From() sets it.
  static Tween Scale(SceneObject& object, float scale, float seconds) {
    return Scale(object, glm::vec3(scale), seconds);
  }
  static Tween Scale(SceneObject& object, glm::vec3 scale, float seconds);
  static Tween ScaleX(SceneObject& object, float scale, float seconds) { return ScaleAxis(object, 0, scale, seconds); }
  static Tween ScaleY(SceneObject& object, float scale, float seconds) { return ScaleAxis(object, 1, scale, seconds); }
  static Tween ScaleZ(SceneObject& object, float scale, float seconds) { return ScaleAxis(object, 2, scale, seconds); }
  static Tween Move(SceneObject& object, glm::vec3 position, float seconds);
  static Tween MoveLocal(SceneObject& object, glm::vec3 position, float seconds);
  // Euler angles in degrees. Takes the shorter way; use From() to rotate by more than 180 degrees.
  static Tween RotateLocal(SceneObject& object, glm::vec3 degrees, float seconds);
  // Follows a spline through all points, at constant speed before easing.
  static Tween MoveAlong(SceneObject& object, std::span<const glm::vec3> points, float seconds, int subdivisions = 10);
  static Tween MoveAlongLocal(SceneObject& object, std::span<const glm::vec3> points, float seconds,
                              int subdivisions = 10);
  // Oscillates the scale by `punch` in `vibrato` decaying swings. `elasticity` (0 to 1) scales the swings that go below
  // the original scale.
  static Tween PunchScale(SceneObject& object, glm::vec3 punch, float seconds, int vibrato = 10, float elasticity = 1);

  // Tweens any value through callbacks. They are not called after `target` is destroyed, so they may capture it.
  template <class T>
  static Tween Value(const Object& target, T from, T to, float seconds,
                     std::type_identity_t<std::function<void(T)>> set) {
    auto run = New<ValueRun>(target, Pack(to), nullptr, [set](const glm::vec4& value) { set(Unpack<T>(value)); });
    run->SetFrom(Pack(from));
    return Start(std::move(run), seconds);
  }
  template <class T>
  static Tween To(const Object& target, T to, float seconds, std::type_identity_t<std::function<T()>> get,
                  std::type_identity_t<std::function<void(T)>> set) {
    return Start(
        New<ValueRun>(
            target, Pack(to), [get] { return Pack(get()); }, [set](const glm::vec4& value) { set(Unpack<T>(value)); }),
        seconds);
  }

  // ---- settings
  // Sets the start value and applies it immediately.
  template <class T>
  Tween& From(T value) {
    return StartFrom(Pack(value));
  }
  Tween& SetEase(EaseFunction ease);
  Tween& SetDelay(float seconds);
  Tween& SetLoops(int turns);                     // each loop restarts from the start value
  Tween& SetYoyo(int turns = TweenRun::Endless);  // alternates forward and backward
  Tween& SetEndless() { return SetLoops(TweenRun::Endless); }
  Tween& SetUnscaled(bool isUnscaled = true);  // ignores the time scale, so it runs while paused
  Tween& LiveWith(const Object& owner);        // also killed when `owner` is destroyed
  Tween& OnStart(std::function<void()> callback);
  Tween& OnUpdate(std::function<void()> callback);
  Tween& OnComplete(std::function<void()> callback);

  // ---- control
  bool IsPlaying() const { return _run && _run->IsPlaying(); }
  float Elapsed() const { return _run ? float(_run->Elapsed()) : 0; }  // seconds, excluding the delay
  void Kill();                                                         // keeps the current value
  // Jumps to the end and calls OnComplete. Callbacks of a sequence's parts run only if `withInnerCallbacks`.
  void Complete(bool withInnerCallbacks = false);
  // Plays from the beginning, also after it has finished.
  void Restart(bool withDelay = true);
  static void KillAll(const Object& target);

  // ---- awaiting. The wait ends when the tween completes or is killed.
  struct Awaiter;
  Awaiter operator co_await() const;
  // Cancelling `token` ends the wait normally, without throwing; the tween continues.
  Awaiter Until(CancellationToken token) const;
  // Cancelling `token` kills the tween and ends the wait normally, without throwing.
  Awaiter KillOn(CancellationToken token) const;
  Task<> AsTask(CancellationToken killOn = {}) const;

 protected:
  explicit Tween(Ref<TweenRun> run) : _run(std::move(run)) {}
  static Tween Start(Ref<TweenRun> run, float seconds);
  Ref<TweenRun> _run;

 private:
  friend class Sequence;
  static Tween ScaleAxis(SceneObject& object, int axis, float scale, float seconds);
  static Tween MoveOn(SceneObject& object, std::span<const glm::vec3> points, float seconds, int subdivisions,
                      bool isLocal);
  Tween& StartFrom(glm::vec4 value);

  static glm::vec4 Pack(float value) { return glm::vec4(value); }
  static glm::vec4 Pack(glm::vec2 value) { return {value, 0, 0}; }
  static glm::vec4 Pack(glm::vec3 value) { return {value, 0}; }
  static glm::vec4 Pack(glm::vec4 value) { return value; }
  static glm::vec4 Pack(Color value) { return {value.R, value.G, value.B, value.A}; }
  template <class T>
  static T Unpack(const glm::vec4& value) {
    if constexpr (std::is_same_v<T, float>)
      return value.x;
    else if constexpr (std::is_same_v<T, Color>)
      return {value.x, value.y, value.z, value.w};
    else
      return T(value);
  }
};

struct Tween::Awaiter : Wait {
  Awaiter(Ref<TweenRun> run, CancellationToken token, bool isKilled)
      : _run(std::move(run)), _token(std::move(token)), _isKilled(isKilled) {}
  bool await_ready() const;
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> handle) {
    _run->Join(*this);
    Suspend(handle.promise(), {});  // no token: cancelling _token must not throw Cancelled
    ListenToToken();
  }
  void await_resume() const { ThrowIfCancelled(); }

 private:
  void ListenToToken();
  Ref<TweenRun> _run;
  CancellationToken _token;
  bool _isKilled;
  CancellationCallback _cancellation;
};

}  // namespace Engine
