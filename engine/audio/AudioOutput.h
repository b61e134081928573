#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioMixer.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

class AudioDevice;
class AudioRecording;

struct SoundSettings {
  float Volume = 1;  // 0 to 1
  float Pitch = 1;
  float PitchVariation = 0;  // 0.1: each time another pitch, up to a tenth higher or lower
  float FadeIn = 0;          // seconds
  bool Loop = false;
  bool IsMuted = false;
};

// Everything that can be heard. When a sound has ended is told by the game's own time, so a game without a device, or
// faster than real time, goes on just like one with loudspeakers.
class AudioOutput {
 public:
  using Voice = int;  // 0 is none; calls for a voice that is through do nothing

  AudioOutput();
  ~AudioOutput();

  // Without this call, and without a device (which is logged), everything works in silence.
  void OpenDevice();

  Voice Play(std::shared_ptr<AudioClip> clip, const SoundSettings& settings = {});

  // Fades are in seconds.
  void Stop(Voice voice, float fade = 0);
  void Pause(Voice voice, float fade = 0);
  void Resume(Voice voice, float fade = 0);
  void SetVolume(Voice voice, float volume, float fade = 0);
  void SetMuted(Voice voice, bool isMuted);

  // True from the start until the clip has ended or Stop() was called; a paused voice has done neither.
  bool IsPlaying(Voice voice) const { return _heard.IsPlaying(voice); }

  // Holds everything, also what is started meanwhile.
  void PauseAll();
  void ResumeAll();

  // Once a frame, with the game time that has passed, not scaled by slow motion.
  void Update(double elapsedSeconds);

  // Writes what would be heard to a WAV file, exactly as long as the game time that passes until StopRecording().
  // False, with a line in the log, if the file can't be written.
  bool Record(const std::string& path);
  void StopRecording();

 private:
  void Change(const std::function<void(AudioMixer&)>& change);
  void WriteRecording(int64_t frameCount);
  void LogDamage();

  AudioMixer _heard;  // runs in game time, and is the one that is asked
  std::unique_ptr<AudioDevice> _device;
  std::unique_ptr<AudioRecording> _recording;
  std::vector<std::string> _damaged;
  uint32_t _chance = 1;
  double _unmixedFrames = 0;
  Voice _lastVoice = 0;
};

}  // namespace Engine
