#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

// A recorded sound (WAV or OGG). Its length is known at once; its samples are decoded in the background when somebody
// first wants to hear them, and never in a run without sound.
class AudioClip {
 public:
  // Nothing for a missing or damaged file, with a line in the log.
  static std::shared_ptr<AudioClip> Open(const std::string& path);

  ~AudioClip();
  AudioClip(const AudioClip&) = delete;
  AudioClip& operator=(const AudioClip&) = delete;

  const std::string& Path() const { return _path; }
  int64_t FrameCount() const { return _frameCount; }  // a frame is one sample of every channel
  int FramesPerSecond() const { return _framesPerSecond; }
  int ChannelCount() const { return _channelCount; }
  double Length() const { return static_cast<double>(_frameCount) / _framesPerSecond; }

  void StartDecoding();
  void FinishDecoding();  // waits for the last sample

  // May be asked on any thread while the clip is being decoded.
  int64_t ReadyFrameCount() const;
  const int16_t* Samples() const;

  // Whether decoding met damage that opening didn't; the rest of the clip is silent then.
  bool IsDamaged() const;

 private:
  struct Decoder;

  AudioClip() = default;

  std::string _path;
  int64_t _frameCount = 0;
  int _framesPerSecond = 1;
  int _channelCount = 1;
  std::unique_ptr<Decoder> _decoder;
};

}  // namespace Engine
