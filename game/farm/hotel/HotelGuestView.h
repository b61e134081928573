#pragma once
#include "game/Game.h"

namespace Tidewell {

// The props of a hotel visitor: a suitcase on the way in and out, and a bubble while no room is free.
class HotelGuestView : public Component {
 public:
  enum class Look { Travelling, WaitingForRoom, Staying };

  FIELDS(HotelGuestView) {
    FIELD(_luggage).Required();
    FIELD(_waitingBubble).Required();
  }
  // Does nothing for a visitor whose template has no HotelGuestView.
  static void Show(const Component& visitor, Look look);

 private:
  Link<SceneObject> _luggage;
  Link<SceneObject> _waitingBubble;
};

}  // namespace Tidewell
