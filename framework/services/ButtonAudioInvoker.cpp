/*
 * Plays the default click sound when the owner's button is clicked; without a button or an audio
 * service it subscribes to nothing.
 */
#include "framework/services/ButtonAudioInvoker.h"

#include "engine/ui/Button.h"
#include "framework/services/AudioService.h"

namespace Zolt::Core {

void ButtonAudioInvoker::Created() {
  auto* button = Owner().Get<Button>();
  if (!button || !_audioService) return;
  _clicks = button->Clicked().Subscribe([this] { _audioService->PlaySound(CommonSounds::DefaultClick); });
}

}  // namespace Zolt::Core
