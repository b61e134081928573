#pragma once
#include "game/Game.h"

namespace Tidewell {

class HomeRoomModel;
class HomeVisitorBubbleView;
class HotelHomeInteractObject;

// Shows one bubble for each room of a home. A room beyond the last bubble logs an error and gets none.
class HotelHomeVisitorsIndicatorView : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(HotelHomeVisitorsIndicatorView);

  void Created() override;
  void Initialize(const HotelHomeInteractObject& home);
  void Dispose() override;
  std::size_t BubblesCount() const { return _bubbles.size(); }

 private:
  void OnRoomAdded(const Ref<HomeRoomModel>& room, std::size_t index);

  std::vector<Link<HomeVisitorBubbleView>> _bubbles;
  Subscription _listenerAddNewRoomsDisposable;
};

}  // namespace Tidewell
