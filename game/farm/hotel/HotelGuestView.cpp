#include "game/farm/hotel/HotelGuestView.h"

namespace Tidewell {

void HotelGuestView::Show(const Component& visitor, Look look) {
  const auto* view = visitor.Owner().Get<HotelGuestView>();
  if (!view) return;
  view->_luggage->SetActive(look != Look::Staying);
  view->_waitingBubble->SetActive(look == Look::WaitingForRoom);
}

}  // namespace Tidewell
