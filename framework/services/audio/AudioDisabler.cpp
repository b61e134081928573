/*
 * Picks the music or sounds setting by _type and mirrors it to the mute flag of the neighbouring
 * AudioSource until the component is destroyed.
 */
#include "framework/services/audio/AudioDisabler.h"

#include "engine/audio/AudioSource.h"
#include "framework/services/audio/AudioUtility.h"

namespace Zolt::Core {

void AudioDisabler::Construct(CommonProfile& profile) {
  if (_type != SoundType::Music && _type != SoundType::Sounds)
    return Log::Error(Format("Unexpected type of sound {0}", _type));
  const Property<AudioState>& setting = _type == SoundType::Music ? profile.Music : profile.Sounds;
  // Holds the source weakly, so a setting that changes after the source is gone has no effect.
  _settingSubscription = setting.Subscribe([source = Weak(Owner().Get<AudioSource>())](AudioState state) {
    if (source) source->SetMute(IsMuted(state));
  });
  Log::Error("Use new AudioService instead (" + Owner().Path() + ")");
}

}  // namespace Zolt::Core
