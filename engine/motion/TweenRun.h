#pragma once
#include "engine/core/Task.h"
#include "engine/motion/Easing.h"

#include <functional>
#include <vector>

#include <glm/vec4.hpp>

namespace Engine {

// What runs behind a Tween. All it shows follows from its time, so that a sequence can play it forwards, backwards and
// again.
class TweenRun : public Object {
 public:
  using Callback = std::function<void()>;
  static constexpr int Endless = -1;

  struct Settings {
    EaseFunction Ease;
    float Length = 0;  // of one turn, in seconds
    float Delay = 0;
    int Turns = 1;
    bool IsThereAndBack = false;
    bool IsUnscaled = false;
    Callback OnStart, OnUpdate, OnComplete;
  };
  Settings Settings;

  explicit TweenRun(const Object& target) : _target(&target) {}

  // Ends when either is gone.
  void LiveWith(const Object& owner);
  // Kills it, or those of its parts, that are for this object.
  virtual void KillFor(const Object& object);

  bool IsPlaying() const { return _isPlaying && !HasLostTarget(); }
  bool IsPart() const { return _isPart; }
  double Elapsed() const { return std::max(0.0, _time - Settings.Delay); }
  // Delay and all turns. In a sequence, which has to end, an endless one has a single turn.
  double TotalLength() const { return Settings.Delay + double(Settings.Length) * std::max(1, Settings.Turns); }

  void Play(bool withDelay = true);  // from the beginning
  void Advance();                    // by this frame
  void Complete(bool withInnerCallbacks);
  void Kill();
  void Join(Wait& wait) { _waits.Append(wait); }
  // Whose home new objects get that its callbacks make.
  TaskScope* ScopeOfTarget() const { return _target ? _target->GetScope() : GetScope(); }

 protected:
  static constexpr float Outside = 1e-3f;  // so far before the beginning, or behind the end, nothing has happened yet

  // Before it moves: the moment to look where things stand.
  virtual void Begin() {}
  virtual void EndWaits();
  // Moves within a turn.
  virtual void Pass(float from, float to, bool withCallbacks) = 0;

  // Moves to a time since the beginning, delay included. True if that reached the end.
  bool GoTo(double time, bool withCallbacks);
  void Finish(bool withCallback);
  // Changes whenever somebody interferes: whoever is walking through turns or parts then stops.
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

// Moves up to four numbers from where they are to where they should be.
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

// Plays others at their times.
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
    Callback Callback;  // where there is no run
  };
  void Add(Part part);

  std::vector<Part> _parts;  // by their starts
  float _lastStart = 0;
};

}  // namespace Engine
