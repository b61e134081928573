/*
 * Keeps the game's clocks and decides when waiting coroutines go on. An awaited wait enters a
 * queue of FrameLoop through Join, and WaitQueue::Run asks it IsOver on each pass until it ends or
 * is cancelled. Frames and Seconds compare a shared clock with a limit fixed at construction, so
 * time must advance between passes.
 */
#include "engine/core/Time.h"

#include "engine/core/FrameLoop.h"

namespace Engine {

void WaitQueue::Run() {
  ListLink<AtSource> now;
  // Waits added by resumed code land in _waits, not in `now`, so a task that awaits in a loop
  // can't prolong this pass.
  now.TakeAll(_waits);
  while (!now.IsEmpty()) {
    auto* wait = static_cast<Wait*>(now.First());
    if (wait->IsCancelled() || wait->IsOver())
      wait->Continue();
    else
      _waits.Append(*wait);
  }
}

FrameLoop& FrameLoop::Get() {
  static FrameLoop loop;
  return loop;
}

Time::Clocks& Time::Control() {
  static Clocks clocks;
  return clocks;
}

float Time::Delta() { return Control().delta * Control().scale; }
float Time::UnscaledDelta() { return Control().delta; }
double Time::Now() { return Control().now; }
double Time::UnscaledNow() { return Control().unscaledNow; }
double Time::Real() { return Control().real ? Control().real() : Control().unscaledNow; }
std::int64_t Time::Frame() { return Control().frame; }
float Time::Scale() { return Control().scale; }
void Time::SetScale(float scale) { Control().scale = scale; }
DateTime Time::UtcNow() { return DateTime::FromUnixSeconds(Control().wall ? Control().wall() : Control().unscaledNow); }

void Time::Advance(float seconds) {
  auto& clocks = Control();
  clocks.delta = seconds;
  clocks.unscaledNow += seconds;
  // At scale 0.5, Advance(0.02) adds 0.01 here and 0.02 to unscaledNow. A later SetScale changes
  // Delta() at once, but not the time already added.
  clocks.now += static_cast<double>(seconds) * clocks.scale;
  ++clocks.frame;
}

void NextFrame::Join() { FrameLoop::Get().Update.Append(*this); }
void EndOfUpdate::Join() { FrameLoop::Get().EndOfUpdate.Append(*this); }
void EndOfFrame::Join() { FrameLoop::Get().EndOfFrame.Append(*this); }

// Frames(2) built in frame 10 ends in frame 12.
Frames::Frames(int count, CancellationToken token) : NextFrame(std::move(token)), _until(Time::Frame() + count) {}
bool Frames::await_ready() const {
  _token.ThrowIfCancelled();
  return _until <= Time::Frame();
}
bool Frames::IsOver() { return Time::Frame() >= _until; }

namespace {
double Read(ClockKind clock) {
  switch (clock) {
    case ClockKind::Scaled: return Time::Now();
    case ClockKind::Unscaled: return Time::UnscaledNow();
    case ClockKind::Real: return Time::Real();
  }
  return 0;
}
}  // namespace

Seconds::Seconds(double seconds, CancellationToken token, ClockKind clock)
    : NextFrame(std::move(token)), _clock(clock), _until(Read(clock) + seconds) {}
bool Seconds::IsOver() { return Read(_clock) >= _until; }

WaitUntil::WaitUntil(std::function<bool()> condition, CancellationToken token)
    : NextFrame(std::move(token)), _condition(std::move(condition)) {}
bool WaitUntil::await_ready() const {
  _token.ThrowIfCancelled();
  return _condition();
}
bool WaitUntil::IsOver() {
  // An exception leaving here would break off WaitQueue::Run with waits still in `now`. Returning
  // true resumes the task, where await_resume rethrows it.
  try {
    return _condition();
  } catch (...) {
    _failure = std::current_exception();
    return true;
  }
}

}  // namespace Engine
