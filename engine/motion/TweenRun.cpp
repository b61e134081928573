/*
 * Plays runs by turning time into changes of place. Play() resets a run, Advance() adds a frame's
 * time, and GoTo() splits the total time into a loop number and a place within that loop. PassTo()
 * hands each change of place to Pass(), where a ValueRun sets its value and a SequenceRun seeks
 * its parts with GoTo() again. Setters and callbacks may replay or kill the run, so the code
 * around them compares _interference and stops if it has changed.
 */
#include "engine/motion/TweenRun.h"

#include "engine/core/Time.h"

namespace Engine {

void TweenRun::LiveWith(const Object& owner) {
  _owner = Weak<const Object>(&owner);
  // A Weak reads as null both when unset and when its object is gone; HasLostTarget() needs to
  // tell these apart.
  _hasOwner = true;
}

void TweenRun::KillFor(const Object& object) {
  if (_target.Get() == &object || _owner.Get() == &object) Kill();
}

void TweenRun::Play(bool withDelay) {
  if (HasLostTarget()) return;
  ++_interference;
  const int mine = _interference;
  // Rewinds what the last play has changed, without callbacks. If a setter calls Play() in turn,
  // the newer call wins.
  if (_hasBegun) Pass(_place, -Outside, false);
  if (_interference != mine) return;
  _turn = 0;
  _place = -Outside;
  _time = withDelay ? 0 : Options.Delay;
  _hasBegun = false;
  _isPlaying = true;
  _firstFrame = Time::Frame();
}

void TweenRun::Advance() {
  Ref<TweenRun> keep(this);
  if (HasLostTarget()) return Kill();
  // In the frame of its creation, the frame's delta is time that passed before the tween existed.
  const bool isNew = _firstFrame == Time::Frame();
  const float seconds = isNew ? 0 : Options.IsUnscaled ? Time::UnscaledDelta() : Time::Delta();
  if (GoTo(_time + seconds, true)) Finish(true);
}

float TweenRun::PlaceInTurn(int turn, float part) const {
  // With Length 2, 0.5 seconds into turn 1 of a there-and-back run is place 1.5.
  return Options.IsThereAndBack && turn % 2 == 1 ? Options.Length - part : part;
}

void TweenRun::PassTo(float place, bool withCallbacks) { Pass(std::exchange(_place, place), place, withCallbacks); }

bool TweenRun::GoTo(double time, bool withCallbacks) {
  if (!_isPlaying || HasLostTarget()) return false;
  constexpr float ShortestTurn = 1e-4f;
  const int mine = _interference;
  const double end = Options.Turns == Endless && !_isPart ? INFINITY : TotalLength();
  // True only for the step that arrives, so a sequence which seeks a part beyond its end again
  // doesn't finish it twice.
  const bool reachesEnd = time >= end && (_time < end || !_hasBegun);
  _time = std::clamp(time, -double(Outside), end);

  const double played = _time - Options.Delay;
  if (played < 0) {
    if (_hasBegun) {
      // A sequence has rewound this part to before its start.
      _turn = 0;
      PassTo(-Outside, false);
      _hasBegun = false;
    }
    return false;
  }
  if (!_hasBegun) {
    _hasBegun = true;
    Begin();
    if (withCallbacks && Options.OnStart) Options.OnStart();
  }

  int turn = 0;
  float part = Options.Length;
  // Shorter loops, down to zero length, skip the division and go straight to the end of turn 0.
  if (Options.Length >= ShortestTurn) {
    turn = int(played / Options.Length);
    part = float(played - double(turn) * Options.Length);
    // With Length 2, Turns 3 and no delay, time 4.5 is turn 2, part 0.5. At time 6 the division
    // gives turn 3, which doesn't exist, so the run stays at the end of turn 2.
    if (_time >= end) turn = std::max(1, Options.Turns) - 1, part = Options.Length;
  }
  // Goes loop by loop, so that a long frame doesn't skip the parts of a sequence.
  while (_turn != turn && _interference == mine) {
    const bool isForward = turn > _turn;
    PassTo(PlaceInTurn(_turn, isForward ? Options.Length : 0), withCallbacks);
    if (_interference != mine) return false;
    _turn += isForward ? 1 : -1;
    // Enters the next loop from just outside it. From exactly 0, a callback at 0 wouldn't count as
    // passed.
    if (!Options.IsThereAndBack) PassTo(isForward ? -Outside : Options.Length + Outside, false);
  }
  if (_interference == mine) PassTo(PlaceInTurn(turn, part), withCallbacks);
  if (_interference == mine && withCallbacks && Options.OnUpdate) Options.OnUpdate();
  return reachesEnd && _interference == mine;
}

void TweenRun::Finish(bool withCallback) {
  Ref<TweenRun> keep(this);
  // A part stays playing, because its sequence may loop or restart.
  if (!_isPart) _isPlaying = false;
  ++_interference;
  ListLink<AtSource> waits;  // waits that onComplete adds belong to the next run
  waits.TakeAll(_waits);
  if (withCallback && Options.OnComplete) Options.OnComplete();
  while (!waits.IsEmpty()) static_cast<Wait*>(waits.First())->Continue();
}

void TweenRun::Complete(bool withInnerCallbacks) {
  if (!IsPlaying()) return;
  Ref<TweenRun> keep(this);
  const int mine = _interference;
  if (Options.Turns != Endless) {
    GoTo(TotalLength(), withInnerCallbacks);
  } else if (_hasBegun) {
    PassTo(PlaceInTurn(_turn, Options.Length), withInnerCallbacks);  // endless: finish the current loop
  }
  if (_interference == mine) Finish(true);
}

void TweenRun::Kill() {
  if (!_isPlaying) return;
  Ref<TweenRun> keep(this);
  // Cleared before the waits continue, so that a nested Kill() returns at once.
  _isPlaying = false;
  ++_interference;
  EndWaits();
}

void TweenRun::EndWaits() {
  ListLink<AtSource> waits;
  waits.TakeAll(_waits);
  while (!waits.IsEmpty()) static_cast<Wait*>(waits.First())->Continue();
}

// ---- values

void ValueRun::Begin() {
  // The start value is read once, so a replay begins from the same value.
  if (_hasFrom) return;
  _from = _get();
  _hasFrom = true;
}

void ValueRun::Pass(float, float to, bool) {
  // Places outside the loop clamp to its ends. With zero length, -Outside gives the start value
  // and 0 the end value.
  const float share = Options.Length > 0 ? std::clamp(to / Options.Length, 0.f, 1.f) : to < 0 ? 0.f : 1.f;
  _set(_from + (_to - _from) * Options.Ease(share));
}

// ---- sequences

void SequenceRun::Add(Part part) {
  _lastStart = part.Start;
  const float end = part.Start + (part.Run ? float(part.Run->TotalLength()) : 0);
  Options.Length = std::max(Options.Length, end);
  // upper_bound puts a part behind others with the same start, which keeps the order of insertion.
  auto place = std::upper_bound(_parts.begin(), _parts.end(), part.Start,
                                [](float start, const Part& other) { return start < other.Start; });
  _parts.insert(place, std::move(part));
}

void SequenceRun::Insert(float time, Ref<TweenRun> run) {
  run->BecomePart();
  Add({time, std::move(run), {}});
}

void SequenceRun::Insert(float time, Callback callback) { Add({time, {}, std::move(callback)}); }

void SequenceRun::KillFor(const Object& object) {
  TweenRun::KillFor(object);
  for (auto& part : _parts)
    if (part.Run) part.Run->KillFor(object);
}

void SequenceRun::EndWaits() {
  TweenRun::EndWaits();
  for (std::size_t i = 0; i < _parts.size(); ++i)
    if (Ref<TweenRun> run = _parts[i].Run) run->EndWaits();
}

void SequenceRun::Pass(float from, float to, bool withCallbacks) {
  const int mine = Interference();
  const bool isForward = to >= from;
  for (std::size_t i = 0; i < _parts.size() && Interference() == mine; ++i) {
    const Part& part = _parts[isForward ? i : _parts.size() - 1 - i];
    if (!part.Run) {
      // One end of the range is excluded, so that adjacent steps don't repeat a callback: one at
      // 1.0 runs in the step from 0.9 to 1.0, not in that from 1.0 to 1.1.
      const bool isPassed = isForward ? from < part.Start && part.Start <= to : to <= part.Start && part.Start < from;
      if (isPassed && withCallbacks) part.Callback();
      continue;
    }
    const float end = part.Start + float(part.Run->TotalLength());
    if (isForward ? part.Start > to || end < from : part.Start > from || end < to) continue;
    Ref<TweenRun> run = part.Run;
    if (run->GoTo(to - part.Start, withCallbacks)) run->Finish(withCallbacks);
  }
}

}  // namespace Engine
