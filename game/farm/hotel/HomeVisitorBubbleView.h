#pragma once
#include "game/farm/hotel/HomeRoomModel.h"
#include "game/ui/bubbles/BaseBubbleView.h"

namespace Tidewell {

// Shows whether one room is free, booked or dirty, and the progress of its cleaning.
class HomeVisitorBubbleView : public BaseBubbleView, public IDisposable {
 public:
  FIELDS(HomeVisitorBubbleView) {
    f.Base<BaseBubbleView>();
    FIELD(_freeRoomSprite).Model().Required();
    FIELD(_busyRoomSprite).Model().Required();
    FIELD(_dirtyRoomSprite).Model().Required();
    FIELD(_freeRoomBackground).Required().Tip("a box style of data/ui/styles.json");
    FIELD(_busyRoomBackground).Required();
    FIELD(_dirtyRoomBackground).Required();
  }

  void Initialize(Ref<HomeRoomModel> roomModel);
  void Dispose() override;
  void UpdateView();

 private:
  void Show(const std::string& sprite, const std::string& background);

  std::string _freeRoomSprite;
  std::string _busyRoomSprite;
  std::string _dirtyRoomSprite;
  std::string _freeRoomBackground;
  std::string _busyRoomBackground;
  std::string _dirtyRoomBackground;

  Ref<HomeRoomModel> _roomModel;
  Subscription _listenerChangeRoomStateDisposer;
  Subscription _listenerChangeCleaningProgress;
};

}  // namespace Tidewell
