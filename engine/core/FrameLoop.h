#pragma once
#include "engine/core/Reactive.h"
#include "engine/core/Task.h"

namespace Engine {

// FIFO queue of suspended coroutines. Run() resumes those whose wait is over or cancelled; waits added meanwhile are
// first checked by the next Run().
class WaitQueue {
 public:
  void Append(Wait& wait) { _waits.Append(wait); }
  void Run();

 private:
  ListLink<AtSource> _waits;
};

// Singleton with the points in a frame at which coroutines resume and subscribers are called. World runs them.
class FrameLoop {
 public:
  static FrameLoop& Get();

  WaitQueue Update;                // NextFrame, Frames, Seconds and WaitUntil resume here
  Subject<Unit> EveryUpdate;       // sent right after the Update queue
  Subject<Unit> EveryPhysicsStep;  // sent before the Update queue, 0 or more times a frame
  Subject<Unit> EveryLateUpdate;   // sent after trigger contacts and the components' LateUpdate
  WaitQueue EndOfUpdate;
  WaitQueue EndOfFrame;
};

}  // namespace Engine
