#pragma once
#include <exception>
#include <functional>

#include "engine/core/DateTime.h"
#include "engine/core/Task.h"

namespace Engine {

// Every clock that game code can read. The host alone moves them: without a window they advance with the frames and with
// nothing else, so the same touches lead to the same game.
class Time {
 public:
  static constexpr float PhysicsStep = 0.02f;

  static float Delta();  // seconds since the last frame, slowed or hurried by Scale
  static float UnscaledDelta();
  static double Now();  // scaled seconds since the start
  static double UnscaledNow();
  static double Real();  // real seconds since the start; goes on within a frame when there is a window
  static std::int64_t Frame();
  static float Scale();
  static void SetScale(float scale);
  // The device's clock.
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

// Waits for the next update.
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

// Waits n updates; none at all for 0.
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

// Asks once a frame, and now: if the condition holds already, there is no wait.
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
  std::exception_ptr _failure;  // of the condition; it belongs to whoever waits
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

// Paces a loop: waits for the next frame only when the last turn took none.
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
