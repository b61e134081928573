/*
 * Forwards the authored key to AudioService; Construct stores the pointer before the optional
 * first play, because InvokeAudio does nothing while it is null.
 */
#include "framework/services/audio/AudioInvoker.h"

#include "framework/services/audio/AudioService.h"

namespace Zolt::Core {

void AudioInvoker::Construct(AudioService* audioService) {
  _audioService = audioService;
  if (PlayOnStart) InvokeAudio();
}

void AudioInvoker::InvokeAudio() {
  if (_audioService) _audioService->PlaySound(Key, {}, FromBeginning);
}

Task<> AudioInvoker::InvokeAudioAsync() {
  return _audioService ? _audioService->PlayAndWaitTillPlayed(Key, FromBeginning) : Task<>();
}

}  // namespace Zolt::Core
