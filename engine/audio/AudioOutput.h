#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioMixer.h"

#include <functional>
#include <future>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

class AudioDevice;
class AudioRecording;

struct SoundSettings {
  float Volume = 1;  // 0 to 1
  float Pitch = 1;
  float PitchVariation = 0;  // 0.1: a random pitch up to 10% higher or lower
  float FadeIn = 0;          // seconds
  bool Loop = false;
  bool IsMuted = false;
};

struct AudioConfiguration {
  int BufferFrames = 1024;  // of the device; fewer mean less latency and more risk of dropouts
};

// Plays audio clips. Playback state follows game time (Update), not the device, so the game behaves the same without a
// device or faster than real time. Main thread only.
class AudioOutput {
 public:
  using Voice = int;  // 0 is none; calls for a finished voice do nothing

  AudioOutput();
  ~AudioOutput();  // waits for the device to close, but for a second at most

  // Optional: without it, or if no device opens (which is logged), everything works silently. Opens it in the
  // background, and again if it is lost, as when the sound server restarts; playing voices are heard from then on.
  void OpenDevice();
  const AudioConfiguration& Configuration() const { return _configuration; }
  // Reopens the device, if one is open, with `configuration`. Playing voices continue.
  void Reset(const AudioConfiguration& configuration);

  // Starts decoding `clip` in the background if there is a device, so that a later Play() is heard at once.
  void Prepare(AudioClip& clip);

  // Returns 0 for a null clip.
  Voice Play(std::shared_ptr<AudioClip> clip, const SoundSettings& settings = {});

  // Fades are in seconds.
  void Stop(Voice voice, float fade = 0);
  void Pause(Voice voice, float fade = 0);
  void Resume(Voice voice, float fade = 0);
  void SetVolume(Voice voice, float volume, float fade = 0);
  void SetMuted(Voice voice, bool isMuted);

  // True from Play() until the clip ends or Stop() is called; also true while paused.
  bool IsPlaying(Voice voice) const { return _heard.IsPlaying(voice); }
  // The number of voices for which IsPlaying() is true.
  int VoiceCount() const { return _heard.PlayingCount(); }

  // Pauses all voices, including those started before ResumeAll().
  void PauseAll();
  void ResumeAll();

  // Call once per frame with the unscaled frame time.
  void Update(double elapsedSeconds);

  // Writes the output to a WAV file, exactly as long as the game time that passes until StopRecording(). Returns false
  // and logs a warning if the file can't be created.
  bool Record(const std::string& path);
  void StopRecording();

 private:
  void Change(const std::function<void(AudioMixer&)>& change);
  void WriteRecording(int64_t frameCount);
  void LogDamage();
  void KeepDeviceOpen(double elapsedSeconds);
  void OpenInBackground();
  void UseDeviceInBackground(std::function<void(std::unique_ptr<AudioDevice>&)> use);
  void HandVoicesToDevice();
  bool HasDevice() const { return _device || _busyDevice.valid(); }

  AudioMixer _heard;  // runs in game time; answers IsPlaying() and feeds the recording
  AudioConfiguration _configuration;
  std::unique_ptr<AudioDevice> _device;                   // null while a thread opens it
  std::future<std::unique_ptr<AudioDevice>> _busyDevice;  // returns it, perhaps still lost
  std::unique_ptr<AudioRecording> _recording;
  std::vector<std::string> _damaged;
  uint32_t _chance = 1;
  double _unmixedFrames = 0;
  double _sinceOpening = 0;  // seconds
  Voice _lastVoice = 0;
};

}  // namespace Engine
