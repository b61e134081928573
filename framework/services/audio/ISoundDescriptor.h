#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

class AudioServiceSource;

// Handle of one playing sound. It disposes itself when the sound ends; Dispose() ends the sound without a fade.
struct ISoundDescriptor : IDisposable {
  virtual bool IsDisposed() const = 0;
  // Null once disposed, because the source then belongs to other sounds.
  virtual Core::AudioServiceSource* AudioServiceSource() const = 0;
  // Seconds of the fade-out that the target triggers.
  virtual float TriggeredFadeOutDelay() const = 0;
  virtual void SetTriggeredFadeOutDelay(float seconds) = 0;
  // Sent once, on disposal.
  virtual const Signal& ObserveDestroy() const = 0;
  // Fades the sound out once `target` is null or destroyed, or is a component of an inactive object.
  virtual void SetTarget(Object* target) = 0;
};

}  // namespace Zolt::Core
