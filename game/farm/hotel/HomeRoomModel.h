#pragma once
#include "game/Game.h"

namespace Tidewell {

class VisitorCharacter;

// One room of a hotel home. Rooms are not saved: every session starts with all of them Empty.
class HomeRoomModel : public Object {
 public:
  enum class State { None = 0, Empty = 1, Booking = 2, Dirty = 3, Cleaning = 4 };

  const Property<State>& RxCurrentState() const { return _rxCurrentState; }
  // The share of the cleaning time that has passed, every frame of a cleaning. The last value may be a little above 1.
  const Subject<float>& RxCleaningProgress() const { return _rxCleaningProgress; }
  // Null unless the room is booked.
  VisitorCharacter* CurrentVisitor() const;

  void Initialize() { _rxCurrentState = State::Empty; }
  void BookingVisitor(VisitorCharacter& visitor);
  void EnterByVisitor() { _rxCurrentState = State::Booking; }
  void ExitByVisitor() { _rxCurrentState = State::Booking; }
  void MarkDirty();
  // Makes a Dirty room Empty after `duration` seconds; does nothing in any other state. If cancelled, makes the room
  // Dirty again and returns normally.
  Task<> CleaningAsync(float duration, CancellationToken token);

 private:
  Property<State> _rxCurrentState{State::None};
  Subject<float> _rxCleaningProgress;
  Weak<VisitorCharacter> _currentVisitor;
};

}  // namespace Tidewell
