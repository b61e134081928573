#pragma once
#include "engine/core/Task.h"
#include "engine/motion/Easing.h"

#include <functional>
#include <vector>

#include <glm/vec4.hpp>

namespace Engine {

// The shared state behind Tween handles. Its output is a function of its time, so a sequence can play it forwards,
// backwards and repeatedly.
class TweenRun : public Object {
 public:
  using Callback = std::function<void()>;
  static constexpr int Endless = -1;

  struct Settings {
    EaseFunction Ease;
    float Length = 0;  // of one loop, in seconds
    float Delay = 0;
    int Turns = 1;
    bool IsThereAndBack = false;
    bool IsUnscaled = false;
    Callback OnStart, OnUpdate, OnComplete;
  };
  Settings Options;

  explicit TweenRun(const Object& target) : _target(&target) {}

  // The run is then killed when either the target or `owner` is destroyed.
  void LiveWith(const Object& owner);
  // Kills this run, and any of its parts, whose target or owner is `object`.
  virtual void KillFor(const Object& object);

  bool IsPlaying() const { return _isPlaying && !HasLostTarget(); }
  double Elapsed() const { return std::max(0.0, _time - Options.Delay); }
  // The delay plus all loops, in seconds. An endless run counts as one loop, which is what a sequence plays of it.
  double TotalLength() const { return Options.Delay + double(Options.Length) * std::max(1, Options.Turns); }

  void Play(bool withDelay = true);  // from the beginning
  void Advance();                    // by the frame's delta time
  void Complete(bool withInnerCallbacks);
  void Kill();
  void Join(Wait& wait) { _waits.Append(wait); }
  // The task scope in which its callbacks run.
  TaskScope* ScopeOfTarget() const { return _target ? _target->GetScope() : GetScope(); }

 protected:
  static constexpr float Outside = 1e-3f;  // seconds before the start or after the end that count as outside

  // Called when the delay has passed, before the first Pass(); reads the start value.
  virtual void Begin() {}
  virtual void EndWaits();
  // Applies the change between two times within one loop.
  virtual void Pass(float from, float to, bool withCallbacks) = 0;

  // Seeks to `time`, which includes the delay. Returns true if this call reached the end.
  bool GoTo(double time, bool withCallbacks);
  void Finish(bool withCallback);
  // Changes on Play(), Finish() and Kill(). Loops that run callbacks compare it to detect re-entrant calls and stop.
  int Interference() const { return _interference; }
  void BecomePart() { _isPart = true; }

 private:
  friend class SequenceRun;
  friend class Tweens;
  bool HasLostTarget() const { return !_target || (_hasOwner && !_owner); }
  float PlaceInTurn(int turn, float part) const;
  void PassTo(float place, bool withCallbacks);

  Weak<const Object> _target, _owner;
  bool _hasOwner = false;
  bool _isPart = false;
  bool _isListed = false;
  bool _isPlaying = true;
  bool _hasBegun = false;
  std::int64_t _firstFrame = -1;
  double _time = 0;
  int _turn = 0;
  float _place = -Outside;
  int _interference = 0;
  ListLink<AtSource> _waits;
};

// Interpolates a value of up to four floats.
class ValueRun : public TweenRun {
 public:
  using Getter = std::function<glm::vec4()>;
  using Setter = std::function<void(const glm::vec4&)>;

  ValueRun(const Object& target, glm::vec4 to, Getter get, Setter set)
      : TweenRun(target), _to(to), _get(std::move(get)), _set(std::move(set)) {}
  void SetFrom(glm::vec4 from) { _from = from, _hasFrom = true; }
  void Show(glm::vec4 value) { _set(value); }

 protected:
  void Begin() override;
  void Pass(float from, float to, bool withCallbacks) override;

 private:
  glm::vec4 _from{0}, _to;
  bool _hasFrom = false;
  Getter _get;
  Setter _set;
};

// Plays child runs and callbacks at their start times.
class SequenceRun : public TweenRun {
 public:
  using TweenRun::TweenRun;
  void Insert(float time, Ref<TweenRun> run);
  void Insert(float time, Callback callback);
  float LastStart() const { return _lastStart; }
  void KillFor(const Object& object) override;

 protected:
  void EndWaits() override;
  void Pass(float from, float to, bool withCallbacks) override;

 private:
  struct Part {
    float Start;
    Ref<TweenRun> Run;
    Callback Callback;  // used if `run` is null
  };
  void Add(Part part);

  std::vector<Part> _parts;  // sorted by start
  float _lastStart = 0;
};

}  // namespace Engine
