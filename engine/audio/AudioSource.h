#pragma once
#include <memory>
#include <vector>

#include "engine/data/AssetRef.h"
#include "engine/world/Component.h"

namespace Engine {

class AudioClip;

// Plays one assigned clip and any number of one-shots through the application's AudioOutput, with a common volume and
// mute flag. Everything stops when the component is disabled.
class AudioSource : public Component {
 public:
  FIELDS(AudioSource) {
    FIELD(_sound).Tip("a clip to play whenever the component is enabled, e.g. sounds/air.ogg");
    FIELD(_loop);
    FIELD(_volume).Range(0, 1);
  }

  // These three apply from the next Play() or PlayOneShot(). One-shots never loop.
  void SetClip(std::shared_ptr<AudioClip> clip) { _clip = std::move(clip); }
  void SetLoop(bool loop) { _loop = loop; }
  void SetPitchVariation(float variation) { _pitchVariation = variation; }
  bool Loop() const { return _loop; }

  // 0 to 1.
  float Volume() const { return _volume; }
  void SetVolume(float volume);
  // The volume of the mixer group that the source plays into; multiplies Volume().
  void SetOutputVolume(float volume);
  bool Mute() const { return _mute; }
  void SetMute(bool mute);

  // Stops what is playing and starts the assigned clip.
  void Play();
  // Plays `clip` in addition to what is playing.
  void PlayOneShot(std::shared_ptr<AudioClip> clip);
  void Pause();
  void UnPause();
  void Stop();
  // True until the clip and all one-shots have ended or Stop() is called; also true while paused.
  bool IsPlaying() const;

  void Enabled() override;
  void Disabled() override { Stop(); }

 private:
  void StartVoice(std::shared_ptr<AudioClip> clip, bool loop);

  AssetRef _sound;
  bool _loop = false;
  float _volume = 1;
  float _outputVolume = 1;
  float _pitchVariation = 0;
  bool _mute = false;
  std::shared_ptr<AudioClip> _clip;
  std::vector<int> _voices;
};

}  // namespace Engine
