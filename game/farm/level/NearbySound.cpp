#include "game/farm/level/NearbySound.h"

#include "framework/services/audio/AudioService.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

void NearbySound::DescribeFields(FieldList<NearbySound>& f) {
  FIELD(_sound).Required();
  FIELD(_range).Range(0, 100).Tip("greatest distance to the player at which it is played");
}

void NearbySound::Construct(AudioService* audioService, ILazyPlayerInstanceProvider* player) {
  _audioService = audioService;
  _player = player;
}

void NearbySound::Play() const {
  const PlayerCharacter* player = _player ? _player->PlayerInstance() : nullptr;
  if (_audioService && player && glm::distance(player->CurrentPosition(), Owner().Position()) <= _range)
    _audioService->PlaySound(_sound);
}

}  // namespace Tidewell
