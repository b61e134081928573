/*
 * Drives one AudioSource through the states of a sound and fades its volume. Play, pause and stop
 * all change the volume through ApplyAbsoluteVolume, where a new change replaces the running fade.
 * Update notices when a sound has run out and ends it through StopNow, as a finished Stop does.
 * ResetClip and Reset clear the source between sounds.
 */
#include "framework/services/audio/AudioServiceSource.h"

#include "engine/audio/AudioSource.h"
#include "engine/motion/Tween.h"
#include "framework/services/audio/AudioMixerAsset.h"

namespace Zolt::Core {

namespace {

// Negative durations count as instant too.
bool IsInstant(float duration) { return duration < 1e-6f; }

}  // namespace

void AudioServiceSource::Initialize() { _audioSource = &Owner().Add<AudioSource>(); }

bool AudioServiceSource::Mute() const { return _audioSource->Mute(); }

void AudioServiceSource::SetMute(bool mute) { _audioSource->SetMute(mute); }

void AudioServiceSource::ApplyParams(const CategoryPropertyProvider& properties) {
  _properties = properties;
  _audioSource->SetLoop(properties.Loop);
  _audioSource->SetOutputVolume(AudioMixerAsset::MasterVolume(properties.MixerGroup));
  // Leaves the source at volume 0 and in state Paused, so that Update does not take it for a sound
  // that has run out.
  Pause(0, {}).Forget();
}

void AudioServiceSource::ApplyClip(AudioClipPtr clip) {
  _isReset = false;
  Pause(0, {}).Forget();
  _audioSource->SetClip(std::move(clip));
}

// The mixer ramps every volume change, which would blunt the attack of a voice that is started at volume 0.
void AudioServiceSource::SetFullVolumeUnlessFading(float duration) {
  if (IsInstant(duration)) _audioSource->SetVolume(_properties.Volume);
}

Task<> AudioServiceSource::Play(float duration, CancellationToken token) {
  SetFullVolumeUnlessFading(duration);
  _audioSource->Play();
  _clipState->Set(ClipStateKeys::Playing);
  return ApplyVolume(1, duration, std::move(token));
}

Task<> AudioServiceSource::PlayOneShot(float duration, CancellationToken token) {
  if (!_oneShotClip) Log::Error("Clip is null");
  SetFullVolumeUnlessFading(duration);
  _audioSource->UnPause();  // an earlier one-shot that stayed paused would keep the source taken for ever
  _audioSource->PlayOneShot(_oneShotClip);
  // A one-shot can start without ApplyClip. With the flag still set, Update would skip the source
  // and its end would go unnoticed.
  _isReset = false;
  _clipState->Set(ClipStateKeys::Playing);
  return ApplyVolume(1, duration, std::move(token));
}

Task<> AudioServiceSource::PlayOneShot(AudioClipPtr clip, float duration, CancellationToken token) {
  _oneShotClip = std::move(clip);
  return PlayOneShot(duration, std::move(token));
}

Task<> AudioServiceSource::Pause(float duration, CancellationToken token) {
  // If the fade is cancelled, the source keeps running in state Pausing, and a later request
  // decides what happens to it.
  if (!co_await FadeOut(ClipStateKeys::Pausing, duration, std::move(token))) co_return;
  _audioSource->Pause();
  _clipState->Set(ClipStateKeys::Paused);
}

Task<> AudioServiceSource::UnPause(float duration, CancellationToken token) {
  _audioSource->UnPause();
  _clipState->Set(ClipStateKeys::Playing);
  return ApplyVolume(1, duration, std::move(token));
}

Task<> AudioServiceSource::Stop(float duration, CancellationToken token) {
  _isReset = false;
  if (co_await FadeOut(ClipStateKeys::Stopping, duration, std::move(token))) StopNow();
}

// False if cancelled, or if the sound ended during the fade: the source may then be playing another one.
Task<bool> AudioServiceSource::FadeOut(ClipStateKeys state, float duration, CancellationToken token) {
  // ResetClip raises the counter. If it is 3 here and 4 after the fade, the source was cleared
  // meanwhile, and the caller must not pause or stop what it plays now.
  const int resetCount = _resetCount;
  _clipState->Set(state);
  co_await ApplyVolume(0, duration, token);
  co_return !token.IsCancelled() && resetCount == _resetCount;
}

// The state changes last, because its subscribers return the source to the pool and may take it out again.
void AudioServiceSource::StopNow() {
  _audioSource->Stop();
  _oneShotClip = nullptr;
  _clipState->Set(ClipStateKeys::Stop);
}

Task<> AudioServiceSource::ApplyVolume(float factor, float duration, CancellationToken token) {
  // With a configured volume of 0.8, a factor of 0.5 gives 0.4, and a factor of 1.7 is clamped to
  // 1 and gives 0.8.
  return ApplyAbsoluteVolume(std::clamp(factor, 0.0f, 1.0f) * _properties.Volume, duration, std::move(token));
}

Task<> AudioServiceSource::ApplyAbsoluteVolume(float volume, float duration, CancellationToken token) {
  // Comes before the instant case as well, because a fade still running would overwrite the volume
  // set there.
  const CancellationToken superseded = _fade.Renew();
  if (IsInstant(duration)) {
    _audioSource->SetVolume(volume);
    co_return;
  }
  if (token.IsCancelled()) co_return;
  // The fade ends as soon as a newer volume change or the caller's token cancels it, and the
  // volume stays where it had got to.
  const CancellationSource either(superseded, token);
  // Unscaled: the audio output keeps running while game time is stopped.
  co_await Tween::Value(*this, _audioSource->Volume(), volume, duration,
                        [this](float value) { _audioSource->SetVolume(value); })
      .SetUnscaled()
      .KillOn(either);
}

void AudioServiceSource::ResetClip() {
  ++_resetCount;
  _fade.Cancel();
  _audioSource->Stop();
  _audioSource->SetClip(nullptr);
  _oneShotClip = nullptr;
  _isReset = true;
}

void AudioServiceSource::Reset() {
  _fade.Cancel();
  // Replaced and not just set, so that subscribers from the previous sound do not follow the next
  // one.
  _clipState = std::make_unique<Property<ClipStateKeys>>();
  _clipStateEnded.Send();
}

void AudioServiceSource::Dispose() {
  ResetClip();
  _clipState->Dispose();
  _clipStateEnded.Send();
}

void AudioServiceSource::Update() {
  const ClipStateKeys state = _clipState->Get();
  // A paused source does not play either and would be taken for finished. Pausing and Stopping are
  // still watched, since a sound can run out during its fade.
  if (_isReset || state == ClipStateKeys::Stop || state == ClipStateKeys::Paused) return;
  if (!_audioSource->Loop() && !_audioSource->IsPlaying()) StopNow();
}

}  // namespace Zolt::Core
