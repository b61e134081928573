#pragma once
#include "engine/core/Color.h"
#include "engine/motion/TweenRun.h"

#include <span>
#include <type_traits>

#include <glm/glm.hpp>

namespace Engine {

class SceneObject;

// A small movement that runs by itself, and a handle to it. It begins in the frame in which it is made, so the rest of
// the sentence still counts:
//
//   Tween::Scale(indicator, 1.2f, 0.3f).SetEase(Ease::InOutSine).OnComplete([this] { Hide(); });
//   co_await Tween::Move(product, shelf, 0.3f).KillOn(token);
//
// It ends, without completing, when its target is destroyed. A handle may be dropped, copied, and used after the end.
class Tween {
 public:
  Tween() = default;  // one that has ended

  // ---- what moves. Starts from where things stand when it begins, unless From says otherwise.
  static Tween Scale(SceneObject& object, float scale, float seconds) {
    return Scale(object, glm::vec3(scale), seconds);
  }
  static Tween Scale(SceneObject& object, glm::vec3 scale, float seconds);
  static Tween ScaleX(SceneObject& object, float scale, float seconds) { return ScaleAxis(object, 0, scale, seconds); }
  static Tween ScaleY(SceneObject& object, float scale, float seconds) { return ScaleAxis(object, 1, scale, seconds); }
  static Tween ScaleZ(SceneObject& object, float scale, float seconds) { return ScaleAxis(object, 2, scale, seconds); }
  static Tween Move(SceneObject& object, glm::vec3 position, float seconds);
  static Tween MoveLocal(SceneObject& object, glm::vec3 position, float seconds);
  // Degrees around each axis. More than half a turn needs a From.
  static Tween Rotate(SceneObject& object, glm::vec3 degrees, float seconds);
  static Tween RotateLocal(SceneObject& object, glm::vec3 degrees, float seconds);
  // A soft line through all points, at even speed before easing.
  static Tween MoveAlong(SceneObject& object, std::span<const glm::vec3> points, float seconds, int subdivisions = 10);
  static Tween MoveAlongLocal(SceneObject& object, std::span<const glm::vec3> points, float seconds,
                              int subdivisions = 10);
  // Swings out by so much and back, `vibrato` times in all, each time less. Elasticity says how far it swings past the
  // rest: 1 as far as out, 0 not at all.
  static Tween PunchScale(SceneObject& object, glm::vec3 punch, float seconds, int vibrato = 10, float elasticity = 1);

  // Anything else. The target is whoever the function belongs to.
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

  // ---- how
  // Shows this start at once.
  template <class T>
  Tween& From(T value) {
    return StartFrom(Pack(value));
  }
  Tween& SetEase(EaseFunction ease);
  Tween& SetDelay(float seconds);
  Tween& SetLoops(int turns);                     // each from the start
  Tween& SetYoyo(int turns = TweenRun::Endless);  // there, back, there...
  Tween& SetEndless() { return SetLoops(TweenRun::Endless); }
  Tween& SetUnscaled(bool isUnscaled = true);  // also runs while the game stands still
  Tween& LiveWith(const Object& owner);        // ends with this one, too
  Tween& OnStart(std::function<void()> callback);
  Tween& OnUpdate(std::function<void()> callback);
  Tween& OnComplete(std::function<void()> callback);

  // ---- control
  bool IsPlaying() const { return _run && _run->IsPlaying(); }
  float Elapsed() const { return _run ? float(_run->Elapsed()) : 0; }  // since the delay
  void Kill();                                                         // stays where it is
  // To the end at once. The callback for its own end is called in any case, those of parts only if wanted.
  void Complete(bool withInnerCallbacks = false);
  // From the beginning, also after its end.
  void Restart(bool withDelay = true);
  static void KillAll(const Object& target);

  // ---- waiting for the end, however it comes
  struct Awaiter;
  Awaiter operator co_await() const;
  // Cancelling ends the wait, and the tween goes on.
  Awaiter Until(CancellationToken token) const;
  // Cancelling ends both: everything stays where it is.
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
    Suspend(handle.promise(), {});  // the end of the token is no failure here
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
