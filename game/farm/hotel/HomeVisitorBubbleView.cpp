#include "game/farm/hotel/HomeVisitorBubbleView.h"

namespace Tidewell {

void HomeVisitorBubbleView::Initialize(Ref<HomeRoomModel> roomModel) {
  _roomModel = std::move(roomModel);
  _listenerChangeRoomStateDisposer =
      _roomModel->RxCurrentState().Subscribe([this](HomeRoomModel::State) { UpdateView(); });
  _listenerChangeCleaningProgress =
      _roomModel->RxCleaningProgress().Subscribe([this](float progress) { SetProgress(progress); });
}

void HomeVisitorBubbleView::Dispose() {
  _listenerChangeRoomStateDisposer.Dispose();
  _listenerChangeCleaningProgress.Dispose();
}

void HomeVisitorBubbleView::UpdateView() {
  using enum HomeRoomModel::State;
  const HomeRoomModel::State state = _roomModel->RxCurrentState();
  SetProgressBarActive(state == Cleaning);
  switch (state) {
    case None: return;
    case Empty: return Show(_freeRoomSprite, _freeRoomBackground);
    case Booking: return Show(_busyRoomSprite, _busyRoomBackground);
    case Dirty:
    case Cleaning: return Show(_dirtyRoomSprite, _dirtyRoomBackground);
  }
}

void HomeVisitorBubbleView::Show(const std::string& sprite, const std::string& background) {
  SetIcon(sprite, false);
  SetBackgroundImage(background);
}

}  // namespace Tidewell
