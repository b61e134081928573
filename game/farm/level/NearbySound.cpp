/*
 * Plays a farm object's sound at a volume that falls in a straight line with the player's
 * distance.
 */
#include "game/farm/level/NearbySound.h"

#include "framework/services/audio/AudioService.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

void NearbySound::Construct(AudioService* audioService, ILazyPlayerInstanceProvider* player) {
  _audioService = audioService;
  _player = player;
}

void NearbySound::Play() const {
  const PlayerCharacter* player = _player ? _player->PlayerInstance() : nullptr;
  if (!_audioService || !player) return;
  // With a range of 9, a player 3 away hears about 0.67; at 9 or more the sound isn't started.
  const float volume = 1 - glm::distance(player->CurrentPosition(), Owner().Position()) / _range;
  if (volume <= 0) return;
  _audioService->PlaySound(_sound);
  _audioService->SetSoundVolume(_sound, volume);
}

}  // namespace Tidewell
