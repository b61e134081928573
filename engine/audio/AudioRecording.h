#pragma once

#include <memory>
#include <string>

namespace Engine {

// Appends to a 16-bit stereo WAV file. The header is updated on every write, so the file stays valid after a crash.
class AudioRecording {
 public:
  // Throws std::runtime_error if the file can't be created.
  explicit AudioRecording(const std::string& path);
  ~AudioRecording();
  AudioRecording(const AudioRecording&) = delete;
  AudioRecording& operator=(const AudioRecording&) = delete;

  // Interleaved stereo samples. Throws std::runtime_error if the write fails.
  void Write(const float* samples, int frameCount);

 private:
  struct File;

  std::string _path;
  std::unique_ptr<File> _file;
};

}  // namespace Engine
