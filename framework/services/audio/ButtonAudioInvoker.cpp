/*
 * Connects the button's clicks to InvokeAudio(); without a Button on the object nothing is
 * subscribed.
 */
#include "framework/services/audio/ButtonAudioInvoker.h"

#include "engine/ui/widgets/Button.h"

namespace Zolt::Core {

void ButtonAudioInvoker::Created() {
  if (auto* button = Owner().Get<Button>()) _clicks = button->Clicked().Subscribe([this] { InvokeAudio(); });
}

}  // namespace Zolt::Core
