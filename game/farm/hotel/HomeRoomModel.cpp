#include "game/farm/hotel/HomeRoomModel.h"

#include "game/characters/npc/VisitorCharacter.h"

namespace Tidewell {

VisitorCharacter* HomeRoomModel::CurrentVisitor() const { return _currentVisitor.Get(); }

void HomeRoomModel::BookingVisitor(VisitorCharacter& visitor) {
  _currentVisitor = visitor;
  _rxCurrentState = State::Booking;
}

void HomeRoomModel::MarkDirty() {
  // Visitors are pooled. A room that kept its last visitor would be mistaken for that object's next booking.
  _currentVisitor = nullptr;
  _rxCurrentState = State::Dirty;
}

Task<> HomeRoomModel::CleaningAsync(float duration, CancellationToken token) {
  if (_rxCurrentState.Get() != State::Dirty) co_return;
  _rxCurrentState = State::Cleaning;
  for (float elapsed = 0; elapsed < duration;) {
    elapsed += Time::Delta();
    _rxCleaningProgress.Send(elapsed / duration);
    co_await NextFrame();
    if (token.IsCancelled()) {
      _rxCurrentState = State::Dirty;
      co_return;
    }
  }
  _rxCurrentState = State::Empty;
}

}  // namespace Tidewell
