/*
 * Mutes the enabled audio settings while at least one hold is open. The holds share one saved
 * state, which a static weak pointer finds without counting as a hold itself. Releasing the last
 * hold destroys that state, and its destructor writes the settings back if the profile still
 * exists.
 */
#include "framework/services/audio/AudioUtility.h"

#include <stdexcept>

namespace Zolt::Core {

namespace {

// The state that all open holds share; its shared_ptr's use count is the number of holds.
class DisposableAudio {
 public:
  explicit DisposableAudio(CommonProfile& profile)
      : _profile(profile), _currentMusicState(profile.Music), _currentSoundsState(profile.Sounds) {}
  DisposableAudio(const DisposableAudio&) = delete;
  ~DisposableAudio() {
    if (!_profile) return;
    _profile->Music = _currentMusicState;
    _profile->Sounds = _currentSoundsState;
  }

 private:
  Weak<CommonProfile> _profile;
  AudioState _currentMusicState, _currentSoundsState;
};

}  // namespace

Subscription AudioUtility::DisableAudio(CommonProfile* profile) {
  if (!profile) throw std::runtime_error("Can't find current common profile");
  static std::weak_ptr<DisposableAudio> current;
  std::shared_ptr<DisposableAudio> hold = current.lock();
  if (!hold) {
    // The state must be saved before the loop, or TemporaryMuted would be restored later. A
    // setting that is already Muted stays as it is.
    current = hold = std::make_shared<DisposableAudio>(*profile);
    for (Property<AudioState>* setting : {&profile->Music, &profile->Sounds})
      if (setting->Get() == AudioState::Enabled) setting->Set(AudioState::TemporaryMuted);
  }
  return Subscription([hold = std::move(hold)]() mutable { hold.reset(); });
}

}  // namespace Zolt::Core
