#pragma once
#include "engine/motion/Tween.h"
#include "game/farm/hotel/HomeRoomModel.h"

namespace Engine {
class Particles;
}

namespace Tidewell {

class HotelHomeInteractObject;
class NearbySound;

// The effects of a hotel home: litter while a room is dirty, dust and sound while one is cleaned, sparkles when it is
// clean, and a bounce when a visitor passes the door.
class HotelHomeEffectsView : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(HotelHomeEffectsView);

  // Observes the home's present and future rooms. `home` must outlive the subscription.
  void Initialize(const HotelHomeInteractObject& home);
  void Dispose() override { _subscriptions.Clear(); }
  void ShowDoorUsed();

 private:
  void Observe(const HomeRoomModel& room);
  void OnRoomStateChanged(HomeRoomModel::State state);

  Link<SceneObject> _litter;
  Link<SceneObject> _dust;
  Link<Particles> _cleanedParticles;
  Link<NearbySound> _cleaningSound;
  Link<NearbySound> _cleanedSound;
  Link<SceneObject> _building;

  const HotelHomeInteractObject* _home = nullptr;
  Tween _bounce;
  Subscriptions _subscriptions;
};

}  // namespace Tidewell
