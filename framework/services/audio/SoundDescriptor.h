/*
 * Ties the handle of one sound to the source that plays it. A triggered target only starts the
 * source's fade-out; the Stop state that follows then disposes the handle.
 */
#pragma once
#include "framework/services/audio/ISoundDescriptor.h"
#include "framework/ui/TargetListener.h"

namespace Zolt::Core {

// The handle of the sound that `source` is about to play. The source is referred to weakly.
class SoundDescriptor : public Object, public ISoundDescriptor {
 public:
  explicit SoundDescriptor(Core::AudioServiceSource& source);

  bool IsDisposed() const override { return _isDisposed; }
  Core::AudioServiceSource* AudioServiceSource() const override { return _source.Get(); }
  float TriggeredFadeOutDelay() const override { return _triggeredFadeOutDelay; }
  void SetTriggeredFadeOutDelay(float seconds) override { _triggeredFadeOutDelay = seconds; }
  const Signal& ObserveDestroy() const override { return _destroyed; }
  void SetTarget(Object* target) override { _targetListener.SetTarget(target); }
  void Dispose() override;

 private:
  // Cleared by Dispose() before the source is reset, so an old handle can't affect the next sound.
  Weak<Core::AudioServiceSource> _source;
  Signal _destroyed;
  TargetListener _targetListener;
  Subscriptions _subscriptions;
  // Read when the target triggers; later changes do not alter a running fade.
  float _triggeredFadeOutDelay = 0.2f;
  bool _isDisposed = false;
};

}  // namespace Zolt::Core
