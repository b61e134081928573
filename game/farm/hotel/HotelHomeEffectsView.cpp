/*
 * Turns the state changes of a home's rooms into effects. Every room in the list is watched, those
 * present at the start as well as those added later. A change recomputes litter and dust from the
 * whole home, while the sounds and the sparkles follow the new state of the room that changed. The
 * door bounce is separate: the home requests it.
 */
#include "game/farm/hotel/HotelHomeEffectsView.h"

#include "engine/motion/Particles.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"
#include "game/farm/level/NearbySound.h"

namespace Tidewell {

void HotelHomeEffectsView::DescribeFields(FieldList<HotelHomeEffectsView>& f) {
  FIELD(_litter).Required().Tip("active while a room is dirty or being cleaned");
  FIELD(_dust).Required().Tip("active while a room is being cleaned");
  FIELD(_cleanedParticles).Required();
  FIELD(_cleaningSound).Required();
  FIELD(_cleanedSound).Required();
  FIELD(_building).Required().Tip("the model alone: scaling a navigation obstacle would rebuild the navigation mesh");
}

void HotelHomeEffectsView::Initialize(const HotelHomeInteractObject& home) {
  _home = &home;
  for (const auto& room : home.Rooms()) Observe(*room);
  _subscriptions += home.Rooms().Added().Subscribe([this](const auto& added) { Observe(*added.Item); });
}

void HotelHomeEffectsView::Observe(const HomeRoomModel& room) {
  _subscriptions +=
      room.RxCurrentState().SubscribeToChanges([this](HomeRoomModel::State state) { OnRoomStateChanged(state); });
}

void HotelHomeEffectsView::OnRoomStateChanged(HomeRoomModel::State state) {
  using enum HomeRoomModel::State;
  // Litter and dust belong to the home, so the changed room's state isn't enough: when one room
  // becomes Empty while another is still Dirty, the litter has to stay.
  const bool isCleaning =
      std::ranges::any_of(_home->Rooms(), [](const auto& room) { return room->RxCurrentState().Get() == Cleaning; });
  _litter->SetActive(isCleaning || _home->HasDirtyRooms());
  _dust->SetActive(isCleaning);
  if (state == Cleaning) _cleaningSound->Play();
  if (state != Empty) return;
  _cleanedParticles->Play();
  _cleanedSound->Play();
}

void HotelHomeEffectsView::ShowDoorUsed() {
  // Visitors who pass within the 0.35 seconds share one bounce, so two tweens never scale the
  // building at once.
  if (!_bounce.IsPlaying()) _bounce = Tween::PunchScale(*_building, glm::vec3(0.02f, 0.05f, 0.02f), 0.35f, 2);
}

}  // namespace Tidewell
