#include "framework/services/audio/SoundDescriptor.h"

#include "framework/services/audio/AudioServiceSource.h"

namespace Zolt::Core {

SoundDescriptor::SoundDescriptor(Core::AudioServiceSource& source) : _source(source) {
  _subscriptions += source.ClipState().SubscribeToChanges([this](ClipStateKeys state) {
    if (state == ClipStateKeys::Stop) Dispose();
  });
  // A source above the pool's maximum is disposed before this handle is notified of Stop.
  _subscriptions += source.ClipStateEnded().Subscribe([this] { Dispose(); });
  _subscriptions += _targetListener.Triggered().Subscribe([this] {
    if (_source) _source->Stop(_triggeredFadeOutDelay).Forget();
  });
}

void SoundDescriptor::Dispose() {
  if (std::exchange(_isDisposed, true)) return;
  const Ref<SoundDescriptor> keep(this);  // a subscriber may release the last reference
  _subscriptions.Dispose();
  if (const Ref source(std::exchange(_source, nullptr).Get()); source) source->Reset();
  _destroyed.Send();
  _destroyed.Dispose();
}

}  // namespace Zolt::Core
