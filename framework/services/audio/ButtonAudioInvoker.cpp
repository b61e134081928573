#include "framework/services/audio/ButtonAudioInvoker.h"

#include "engine/ui/Button.h"
#include "framework/services/audio/AudioService.h"

namespace Zolt::Core {

void ButtonAudioInvoker::Created() {
  auto* button = Owner().Get<Button>();
  if (!button || !_audioService) return;
  _clicks = button->Clicked().Subscribe([this] { _audioService->PlaySound(CommonSounds::DefaultClick); });
}

}  // namespace Zolt::Core
