#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

// A sound file (WAV or OGG, mono or stereo). Open() reads only the header. A short clip is decoded whole, on a
// background thread after StartDecoding(), which a run without sound never calls. A long one would take 10 MB a minute,
// so each of its voices reads it through an AudioStream.
class AudioClip {
 public:
  // Returns null and logs a warning if the file is missing or damaged.
  static std::shared_ptr<AudioClip> Open(const std::string& path);

  ~AudioClip();
  AudioClip(const AudioClip&) = delete;
  AudioClip& operator=(const AudioClip&) = delete;

  const std::string& Path() const { return _path; }
  int64_t FrameCount() const { return _frameCount; }  // a frame is one sample of every channel
  int FramesPerSecond() const { return _framesPerSecond; }
  int ChannelCount() const { return _channelCount; }
  double Length() const { return static_cast<double>(_frameCount) / _framesPerSecond; }
  bool IsLong() const { return Length() > 15; }

  void StartDecoding();
  void FinishDecoding();  // blocks until the decoder thread has finished

  // Thread-safe, also during decoding. Only the first ReadyFrameCount() frames of Samples() are valid.
  int64_t ReadyFrameCount() const;
  const int16_t* Samples() const;

  // True if decoding failed after a successful Open(); the rest of the clip is then silent.
  bool IsDamaged() const;
  void ReportDamage();  // thread-safe, as is IsDamaged()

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
