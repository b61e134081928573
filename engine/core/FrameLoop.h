#pragma once
#include "engine/core/Reactive.h"
#include "engine/core/Task.h"

namespace Engine {

// Waits that resume in the order in which they began, at one point of the frame.
class WaitQueue {
 public:
  void Append(Wait& wait) { _waits.Append(wait); }
  void Run();

 private:
  ListLink<AtSource> _waits;
};

// The heartbeat. The host calls the steps of a frame in the one order that everything relies on; what follows here are
// the places in a frame where game code can hook in.
class FrameLoop {
 public:
  static FrameLoop& Get();

  WaitQueue Update;                // waits for a frame, for time, for a condition
  Subject<Unit> EveryUpdate;       // right after them
  Subject<Unit> EveryPhysicsStep;  // before them, 0 or more times a frame
  Subject<Unit> EveryLateUpdate;   // after contacts
  WaitQueue EndOfUpdate;
  WaitQueue EndOfFrame;
};

}  // namespace Engine
