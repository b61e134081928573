#pragma once
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

class HomeRoomModel;
class HotelHomeInteractObject;

// Base of the steps that watch every room of a home, including rooms that are added while they wait.
class BaseHotelRoomsTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(BaseHotelRoomsTutorialStep);
  void Dispose() override { _subscriptions.Clear(); }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;
  // Sets `done` when the room is as the step wants it.
  virtual Subscription WatchRoom(const HomeRoomModel& room, Completion<> done) = 0;

 private:
  Link<HotelHomeInteractObject> _home;
  Subscriptions _subscriptions;
};

// Completes when a room is dirty; one that is dirty already counts.
class WaitAnyDirtyRoomInHotelHomeTutorialStep : public BaseHotelRoomsTutorialStep {
 protected:
  Subscription WatchRoom(const HomeRoomModel& room, Completion<> done) override;
};

// Completes when a dirty room becomes empty after the step has started.
class WaitAnyCleanedRoomInHotelHomeTutorialStep : public BaseHotelRoomsTutorialStep {
 protected:
  Subscription WatchRoom(const HomeRoomModel& room, Completion<> done) override;
};

}  // namespace Tidewell
