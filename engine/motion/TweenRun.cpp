#include "engine/motion/TweenRun.h"

#include "engine/core/Time.h"

namespace Engine {

void TweenRun::LiveWith(const Object& owner) {
  _owner = Weak<const Object>(&owner);
  _hasOwner = true;
}

void TweenRun::KillFor(const Object& object) {
  if (_target.Get() == &object || _owner.Get() == &object) Kill();
}

void TweenRun::Play(bool withDelay) {
  if (HasLostTarget()) return;
  ++_interference;
  const int mine = _interference;
  if (_hasBegun) Pass(_place, -Outside, false);
  if (_interference != mine) return;
  _turn = 0;
  _place = -Outside;
  _time = withDelay ? 0 : settings.delay;
  _hasBegun = false;
  _isPlaying = true;
  _firstFrame = Time::Frame();
}

void TweenRun::Advance() {
  Ref<TweenRun> keep(this);
  if (HasLostTarget()) return Kill();
  // The time before it was made, in the same frame, isn't its own.
  const bool isNew = _firstFrame == Time::Frame();
  const float seconds = isNew ? 0 : settings.isUnscaled ? Time::UnscaledDelta() : Time::Delta();
  if (GoTo(_time + seconds, true)) Finish(true);
}

float TweenRun::PlaceInTurn(int turn, float part) const {
  return settings.isThereAndBack && turn % 2 == 1 ? settings.length - part : part;
}

void TweenRun::PassTo(float place, bool withCallbacks) { Pass(std::exchange(_place, place), place, withCallbacks); }

bool TweenRun::GoTo(double time, bool withCallbacks) {
  if (!_isPlaying || HasLostTarget()) return false;
  constexpr float ShortestTurn = 1e-4f;
  const int mine = _interference;
  const double end = settings.turns == Endless && !_isPart ? INFINITY : TotalLength();
  const bool reachesEnd = time >= end && (_time < end || !_hasBegun);
  _time = std::clamp(time, -double(Outside), end);

  const double played = _time - settings.delay;
  if (played < 0) {
    if (_hasBegun) {
      // A sequence takes it back to before its beginning.
      _turn = 0;
      PassTo(-Outside, false);
      _hasBegun = false;
    }
    return false;
  }
  if (!_hasBegun) {
    _hasBegun = true;
    Begin();
    if (withCallbacks && settings.onStart) settings.onStart();
  }

  int turn = 0;
  float part = settings.length;
  if (settings.length >= ShortestTurn) {
    turn = int(played / settings.length);
    part = float(played - double(turn) * settings.length);
    if (_time >= end) turn = std::max(1, settings.turns) - 1, part = settings.length;
  }
  while (_turn != turn && _interference == mine) {
    const bool isForward = turn > _turn;
    PassTo(PlaceInTurn(_turn, isForward ? settings.length : 0), withCallbacks);
    if (_interference != mine) return false;
    _turn += isForward ? 1 : -1;
    if (!settings.isThereAndBack) PassTo(isForward ? -Outside : settings.length + Outside, false);
  }
  if (_interference == mine) PassTo(PlaceInTurn(turn, part), withCallbacks);
  if (_interference == mine && withCallbacks && settings.onUpdate) settings.onUpdate();
  return reachesEnd && _interference == mine;
}

void TweenRun::Finish(bool withCallback) {
  Ref<TweenRun> keep(this);
  // A part stays ready: its sequence may play it once more.
  if (!_isPart) _isPlaying = false;
  ++_interference;
  ListLink<AtSource> waits;  // those who begin to wait in the callback wait for another turn
  waits.TakeAll(_waits);
  if (withCallback && settings.onComplete) settings.onComplete();
  while (!waits.IsEmpty()) static_cast<Wait*>(waits.First())->Continue();
}

void TweenRun::Complete(bool withInnerCallbacks) {
  if (!IsPlaying()) return;
  Ref<TweenRun> keep(this);
  const int mine = _interference;
  if (settings.turns != Endless) {
    GoTo(TotalLength(), withInnerCallbacks);
  } else if (_hasBegun) {
    PassTo(PlaceInTurn(_turn, settings.length), withInnerCallbacks);  // it has no end but that of its present turn
  }
  if (_interference == mine) Finish(true);
}

void TweenRun::Kill() {
  if (!_isPlaying) return;
  Ref<TweenRun> keep(this);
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
  if (_hasFrom) return;
  _from = _get();
  _hasFrom = true;
}

void ValueRun::Pass(float, float to, bool) {
  const float share = settings.length > 0 ? std::clamp(to / settings.length, 0.f, 1.f) : to < 0 ? 0.f : 1.f;
  _set(_from + (_to - _from) * settings.ease(share));
}

// ---- sequences

void SequenceRun::Add(Part part) {
  _lastStart = part.start;
  const float end = part.start + (part.run ? float(part.run->TotalLength()) : 0);
  settings.length = std::max(settings.length, end);
  auto place = std::upper_bound(_parts.begin(), _parts.end(), part.start,
                                [](float start, const Part& other) { return start < other.start; });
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
    if (part.run) part.run->KillFor(object);
}

void SequenceRun::EndWaits() {
  TweenRun::EndWaits();
  for (std::size_t i = 0; i < _parts.size(); ++i)
    if (Ref<TweenRun> run = _parts[i].run) run->EndWaits();
}

void SequenceRun::Pass(float from, float to, bool withCallbacks) {
  const int mine = Interference();
  const bool isForward = to >= from;
  for (std::size_t i = 0; i < _parts.size() && Interference() == mine; ++i) {
    const Part& part = _parts[isForward ? i : _parts.size() - 1 - i];
    if (!part.run) {
      const bool isPassed = isForward ? from < part.start && part.start <= to : to <= part.start && part.start < from;
      if (isPassed && withCallbacks) part.callback();
      continue;
    }
    const float end = part.start + float(part.run->TotalLength());
    if (isForward ? part.start > to || end < from : part.start > from || end < to) continue;
    Ref<TweenRun> run = part.run;
    if (run->GoTo(to - part.start, withCallbacks)) run->Finish(withCallbacks);
  }
}

}  // namespace Engine
