#pragma once

#include "engine/audio/AudioClip.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

// Adds playing clips up into one stereo stream. It has no clock and no device: it moves on by exactly the frames it is
// asked for, whether they are wanted or only counted, so equal calls give equal sound and equal ends.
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

  // Voices have numbers chosen by the caller; calls for a number that is through do nothing.
  void Start(int number, std::shared_ptr<AudioClip> clip, const Settings& settings);
  void Stop(int number, float fadeSeconds);
  void Pause(int number, float fadeSeconds);
  void Resume(int number, float fadeSeconds);
  void SetVolume(int number, float volume, float fadeSeconds);
  void SetMuted(int number, bool isMuted);
  void PauseAll(bool isPaused);

  // True from the start until the clip has ended or was told to stop; a paused one has done neither.
  bool IsPlaying(int number) const;

  // Writes pairs of samples, left and right. What isn't decoded yet is waited for in silence.
  void Mix(float* target, int frameCount);
  // The same without sound.
  void Skip(int64_t frameCount);

  // Waits until everything that plays can be heard.
  void FinishDecoding();
  // Forgets the voices that are through and hands over their clips: the last one to let go of a clip frees a lot of
  // memory, which is nothing to do while a device waits.
  void Sweep(std::vector<std::shared_ptr<AudioClip>>& clips);

  template <class Visitor>
  void ForEachClip(Visitor visit) const {
    for (const Voice& voice : _voices) visit(*voice.Clip);
  }

 private:
  struct Voice {
    int Number;
    std::shared_ptr<AudioClip> Clip;
    double Step;     // clip frames for one frame of ours
    int64_t Length;  // in our frames, like the next
    int64_t Played = 0;
    float Volume;
    bool Loop;
    bool IsMuted;
    bool IsPaused = false;
    bool IsStopping = false;
    bool IsThrough = false;

    float Gain = 0;  // where a fade goes; it has GainLeft frames to go, GainStep each
    float GainStep = 0;
    int64_t GainLeft = 0;
  };

  Voice* Find(int number);
  void Fade(Voice& voice, float seconds);
  void Advance(Voice& voice, float* target, int64_t frameCount);
  static void Add(const Voice& voice, float* target, int64_t frameCount);

  std::vector<Voice> _voices;
  bool _isPaused = false;
};

}  // namespace Engine
