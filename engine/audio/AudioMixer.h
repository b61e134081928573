#pragma once

#include "engine/audio/AudioStream.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

// Mixes playing clips into one stereo stream. Deterministic: it has no clock or device and advances by exactly the
// frames passed to Mix() or Skip(). Not thread-safe. Fades are in seconds.
class AudioMixer {
 public:
  static constexpr int FramesPerSecond = 44100;

  struct Settings {
    float Volume = 1;
    float Speed = 1;  // 2 is an octave higher and ends in half the time
    float FadeIn = 0;
    bool Loop = false;
    bool IsMuted = false;
  };

  // The caller chooses each voice's number. Calls for a stopped or finished voice do nothing.
  void Start(int number, std::shared_ptr<AudioClip> clip, const Settings& settings);
  void Stop(int number, float fadeSeconds);
  void Pause(int number, float fadeSeconds);
  void Resume(int number, float fadeSeconds);
  void SetVolume(int number, float volume, float fadeSeconds);
  void SetMuted(int number, bool isMuted);
  void PauseAll(bool isPaused);

  // True from Start() until the clip ends or Stop() is called; also true while paused.
  bool IsPlaying(int number) const;
  int PlayingCount() const;

  // Writes interleaved stereo samples. A voice whose next samples are not decoded yet stays silent and doesn't advance.
  void Mix(float* target, int frameCount);
  // Advances like Mix() without producing samples. Voices of long clips must not have streams.
  void Skip(int64_t frameCount);

  // A voice of a long clip needs a stream for Mix(). These open one for each that has none, from its current position,
  // and close all of them.
  void OpenStreams();
  void CloseStreams();
  // Opens the streams and blocks until the next Mix() of `frameCount` frames has all its samples.
  void WaitForSamples(int frameCount);

  // Removes finished voices and moves what they hold to `garbage`, for the caller to free outside the device lock.
  void Sweep(std::vector<std::shared_ptr<const void>>& garbage);

  template <class Visitor>
  void ForEachClip(Visitor visit) const {
    for (const Voice& voice : _voices) visit(*voice.Clip);
  }

 private:
  struct Voice {
    int Number;
    std::shared_ptr<AudioClip> Clip;
    std::shared_ptr<AudioStream> Stream;
    double Step;     // clip frames per output frame
    int64_t Length;  // in output frames, as is Played
    int64_t Played = 0;
    float Volume;
    bool Loop;
    bool IsMuted;
    bool IsPaused = false;
    bool IsStopping = false;
    bool IsThrough = false;

    float Gain = 0;  // target of the current fade, which has GainLeft frames left of GainStep each
    float GainStep = 0;
    int64_t GainLeft = 0;
  };

  Voice* Find(int number);
  void Fade(Voice& voice, float seconds);
  void Advance(Voice& voice, float* target, int64_t frameCount);
  // How many output frames can be mixed now.
  static int64_t ReadyFrameCount(const Voice& voice);
  static void Add(const Voice& voice, float* target, int64_t frameCount);

  std::vector<Voice> _voices;
  bool _isPaused = false;
};

}  // namespace Engine
