/*
 * Each click starts the sound, except that a loop already playing is faded out instead; _voice
 * links the click that starts it to the one that stops it.
 */
#include "engine/demo/SoundButton.h"

#include "engine/data/Assets.h"
#include "engine/host/Application.h"

namespace Engine {

AudioOutput::Voice SoundButton::Play(const std::string& sound, const SoundSettings& settings) {
  if (sound.empty()) return 0;
  auto clip = AudioClip::Open(Assets::PathOf(sound));
  return clip ? Application::Get().GetAudio().Play(std::move(clip), settings) : 0;
}

void SoundButton::Started() {
  _clicks = _button->Clicked().Subscribe([this] { Press(); });
}

void SoundButton::Press() {
  const bool isPlaying = Application::Get().GetAudio().IsPlaying(_voice);
  if (_isLooping && isPlaying) return Stop();
  _voice = Play(_sound, {.FadeIn = _isLooping ? 0.5f : 0.0f, .Loop = _isLooping});
}

void SoundButton::Stop() {
  // One-shot sounds play to their end, even when the component is disabled.
  if (_isLooping) Application::Get().GetAudio().Stop(std::exchange(_voice, 0), 0.5f);
}

}  // namespace Engine
