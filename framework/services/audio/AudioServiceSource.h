#pragma once
#include "framework/services/audio/AudioClipLoader.h"
#include "framework/services/audio/AudioConfig.h"

namespace Engine {
class AudioSource;
}

namespace Zolt::Core {

enum class ClipStateKeys { Playing = 0, Stopping = 1, Stop = 2, Pausing = 3, Paused = 4 };
ENUM_NAMES(ClipStateKeys, Playing, Stopping, Stop, Pausing, Paused)

// A pooled AudioSource with fades and an observable state. Durations are unscaled seconds; zero or less acts at once. A
// task completes with its fade. Cancelling `token` ends the task normally and leaves the volume where it is, and the
// state at Pausing or Stopping. A new fade ends the running one.
class AudioServiceSource : public Component, public IDisposable {
 public:
  void Initialize();

  const Property<ClipStateKeys>& ClipState() const { return *_clipState; }
  // Sent when Reset() or Dispose() ends the subscriptions to ClipState().
  const Signal& ClipStateEnded() const { return _clipStateEnded; }
  const CategoryPropertyProvider& Properties() const { return _properties; }
  AudioSource& EngineSource() const { return *_audioSource; }
  bool Mute() const;
  void SetMute(bool mute);

  // Prepares for a new sound and leaves the source Paused at volume 0.
  void ApplyParams(const CategoryPropertyProvider& properties);
  void ApplyClip(AudioClipPtr clip);

  Task<> Play(float duration, CancellationToken token);
  // Plays the clip of the previous one-shot again, over what is playing.
  Task<> PlayOneShot(float duration, CancellationToken token);
  Task<> PlayOneShot(AudioClipPtr clip, float duration, CancellationToken token);
  Task<> Pause(float duration, CancellationToken token);
  Task<> UnPause(float duration, CancellationToken token);
  Task<> Stop(float duration, CancellationToken token = {});
  // Fades to `factor` (clamped to 0..1) times Properties().Volume.
  Task<> ApplyVolume(float factor, float duration, CancellationToken token);
  Task<> ApplyAbsoluteVolume(float volume, float duration, CancellationToken token);

  // Silences the source and marks it idle. Pending Pause() and Stop() tasks no longer affect it.
  void ResetClip();
  // Replaces ClipState() with a new property.
  void Reset();
  void Dispose() override;

  // Detects the end of the clip. Idle sources are inactive and are not updated.
  void Update();

 private:
  Task<bool> FadeOut(ClipStateKeys state, float duration, CancellationToken token);
  void SetFullVolumeUnlessFading(float duration);
  void StopNow();

  Ref<AudioSource> _audioSource;
  CategoryPropertyProvider _properties;
  std::unique_ptr<Property<ClipStateKeys>> _clipState = std::make_unique<Property<ClipStateKeys>>();
  Signal _clipStateEnded;
  AudioClipPtr _oneShotClip;
  CancellationSource _fade;
  bool _isReset = true;
  int _resetCount = 0;
};

}  // namespace Zolt::Core
