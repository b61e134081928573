#pragma once
#include "game/Game.h"
#include "game/farm/level/FarmSounds.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

struct ILazyPlayerInstanceProvider;

// A sound of a farm object that is quieter the farther the player is away, so that a busy farm stays quiet.
class NearbySound : public Component {
 public:
  FIELDS(NearbySound) {
    FIELD(_sound).Required();
    FIELD(_range).Range(1, 100).Tip("the distance to the player at which it has faded to nothing");
  }
  // Silent if either service is not bound.
  void Construct(AudioService* audioService, ILazyPlayerInstanceProvider* player);

  void Play() const;

 private:
  FarmSounds _sound = FarmSounds::Sow;
  float _range = 9;

  AudioService* _audioService = nullptr;
  ILazyPlayerInstanceProvider* _player = nullptr;
};

}  // namespace Tidewell
