/*
 * Waits until some room of a home meets a condition. The base class subscribes to the rooms and
 * awaits one shared completion, while the derived steps decide in WatchRoom which state change
 * sets it. The subscriptions last until Dispose.
 */
#include "game/farm/tutorial/HotelSteps.h"

#include "game/farm/hotel/HomeRoomModel.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"

namespace Tidewell {

using RoomState = HomeRoomModel::State;

void BaseHotelRoomsTutorialStep::DescribeFields(FieldList<BaseHotelRoomsTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_home).Required();
}

Task<> BaseHotelRoomsTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  const Completion<> done;
  for (const auto& room : _home->Rooms()) _subscriptions += WatchRoom(*room, done);
  // Covers rooms added later; a home without rooms simply waits for the first one.
  _subscriptions += _home->Rooms().Added().Subscribe(
      [this, done](const ItemChange<Ref<HomeRoomModel>>& added) { _subscriptions += WatchRoom(*added.Item, done); });
  co_await done.Get(token);
}

Subscription WaitAnyDirtyRoomInHotelHomeTutorialStep::WatchRoom(const HomeRoomModel& room, Completion<> done) {
  return room.RxCurrentState().Subscribe([done](RoomState state) mutable {
    if (state == RoomState::Dirty) done.TrySet();
  });
}

Subscription WaitAnyCleanedRoomInHotelHomeTutorialStep::WatchRoom(const HomeRoomModel& room, Completion<> done) {
  // Each room's subscription keeps its own previous state. Dirty, Cleaning, Empty completes the
  // step at Empty, because the state before was Cleaning. A room that is empty at the start has
  // None before it and does not count.
  return room.RxCurrentState().Subscribe([done, previous = RoomState::None](RoomState state) mutable {
    const RoomState before = std::exchange(previous, state);
    if (state == RoomState::Empty && (before == RoomState::Dirty || before == RoomState::Cleaning)) done.TrySet();
  });
}

}  // namespace Tidewell
