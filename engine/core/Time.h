#pragma once
#include <exception>
#include <functional>

#include "engine/core/DateTime.h"
#include "engine/core/Task.h"

namespace Engine {

// The clocks that game code may read. Only the host advances them. In headless mode they all advance by whole frames,
// so the same input gives the same game.
class Time {
 public:
  static constexpr float PhysicsStep = 0.02f;

  static float Delta();  // seconds since the last frame, multiplied by Scale()
  static float UnscaledDelta();
  static double Now();  // scaled seconds since the start
  static double UnscaledNow();
  static double Real();  // real seconds since the start; with a window it also advances within a frame
  static std::int64_t Frame();
  static float Scale();
  static void SetScale(float scale);
  // The device's wall clock. It may be wrong, and may be set to another time at any moment.
  static DateTime UtcNow();

  // For hosts and tests.
  struct Clocks {
    float delta = 0;
    float scale = 1;
    double now = 0;
    double unscaledNow = 0;
    std::int64_t frame = 0;
    std::function<double()> real;
    std::function<double()> wall;  // seconds since 1970
  };
  static Clocks& Control();
  static void Advance(float seconds);
};

// Awaitable that resumes in the next update. Like all waits here, it throws Cancelled if the token is cancelled.
struct NextFrame : Wait {
  explicit NextFrame(CancellationToken token = {}) : _token(std::move(token)) { _isQueued = true; }
  bool await_ready() const {
    _token.ThrowIfCancelled();
    return false;
  }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> handle) {
    Join();
    Suspend(handle.promise(), _token);
  }
  void await_resume() const { ThrowIfCancelled(); }

 protected:
  virtual void Join();
  CancellationToken _token;
};

// Waits for `count` updates; does not suspend for 0.
struct Frames : NextFrame {
  explicit Frames(int count, CancellationToken token = {});
  bool await_ready() const;
  bool IsOver() override;

 private:
  std::int64_t _until;
};

enum class ClockKind { Scaled, Unscaled, Real };

struct Seconds : NextFrame {
  explicit Seconds(double seconds, CancellationToken token = {}, ClockKind clock = ClockKind::Scaled);
  bool IsOver() override;

 private:
  ClockKind _clock;
  double _until;
};

// Polls the condition once a frame; does not suspend if it is already true.
struct WaitUntil : NextFrame {
  explicit WaitUntil(std::function<bool()> condition, CancellationToken token = {});
  bool await_ready() const;
  bool IsOver() override;
  void await_resume() const {
    if (_failure) std::rethrow_exception(_failure);
    NextFrame::await_resume();
  }

 private:
  std::function<bool()> _condition;
  std::exception_ptr _failure;  // thrown by the condition; rethrown in the awaiting task
};
struct WaitWhile : WaitUntil {
  explicit WaitWhile(std::function<bool()> condition, CancellationToken token = {})
      : WaitUntil([condition = std::move(condition)] { return !condition(); }, std::move(token)) {}
};

struct EndOfUpdate : NextFrame {
  using NextFrame::NextFrame;

 protected:
  void Join() override;
};
struct EndOfFrame : NextFrame {
  using NextFrame::NextFrame;

 protected:
  void Join() override;
};

// Keeps a coroutine loop from spinning: Next() suspends for one frame only if the last iteration did not suspend.
class LoopPace {
 public:
  struct Turn : NextFrame {
    Turn(bool sameFrame, CancellationToken token) : NextFrame(std::move(token)), _sameFrame(sameFrame) {}
    bool await_ready() const {
      _token.ThrowIfCancelled();
      return !_sameFrame;
    }

   private:
    bool _sameFrame;
  };
  Turn Next(CancellationToken token = {}) {
    const std::int64_t now = Time::Frame();
    const bool sameFrame = _frame == now;
    _frame = sameFrame ? now + 1 : now;
    return Turn(sameFrame, std::move(token));
  }

 private:
  std::int64_t _frame = Time::Frame();
};

}  // namespace Engine
