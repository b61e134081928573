/*
 * Pairs rooms with bubbles by index. All bubbles start hidden, and each appears once it has a
 * room, either in Initialize or when the home adds one later.
 */
#include "game/farm/hotel/HotelHomeVisitorsIndicatorView.h"

#include "framework/core/util/CoreLogger.h"
#include "game/farm/hotel/HomeVisitorBubbleView.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"

namespace Tidewell {

void HotelHomeVisitorsIndicatorView::DescribeFields(FieldList<HotelHomeVisitorsIndicatorView>& f) {
  FIELD(_bubbles).Required().Tip("in room order; at least the highest room count of the home's levels");
}

void HotelHomeVisitorsIndicatorView::Created() {
  for (auto& bubble : _bubbles) bubble->Owner().SetActive(false);
}

void HotelHomeVisitorsIndicatorView::Initialize(const HotelHomeInteractObject& home) {
  // Added reports only later rooms, so the present ones are passed to the same method by hand.
  for (std::size_t i = 0; i < home.Rooms().Count(); ++i) OnRoomAdded(home.Rooms()[i], i);
  _listenerAddNewRoomsDisposable =
      home.Rooms().Added().Subscribe([this](const auto& added) { OnRoomAdded(added.Item, added.Index); });
}

void HotelHomeVisitorsIndicatorView::OnRoomAdded(const Ref<HomeRoomModel>& room, std::size_t index) {
  // With three bubbles, index 3 is the fourth room: the error names 4, and the room works on
  // without a bubble.
  if (index >= _bubbles.size())
    return CoreLogger::LogError(
        "HotelHomeVisitorsIndicatorView",
        Format("There are {0} bubble rooms, you try get", _bubbles.size()) + std::to_string(index + 1));
  HomeVisitorBubbleView& bubble = *_bubbles[index];
  bubble.Initialize(room);
  bubble.SetProgressBarActive(false);
  bubble.Owner().SetActive(true);
}

void HotelHomeVisitorsIndicatorView::Dispose() {
  // Includes bubbles that never got a room, so their Dispose must cope with that.
  for (auto& bubble : _bubbles) bubble->Dispose();
  _listenerAddNewRoomsDisposable.Dispose();
}

}  // namespace Tidewell
