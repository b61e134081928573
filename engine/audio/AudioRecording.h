#pragma once

#include <memory>
#include <string>

namespace Engine {

// A WAV file that grows. It can be read at any time, also after a crash.
class AudioRecording {
 public:
  // Throws std::runtime_error if the file can't be made.
  explicit AudioRecording(const std::string& path);
  ~AudioRecording();
  AudioRecording(const AudioRecording&) = delete;
  AudioRecording& operator=(const AudioRecording&) = delete;

  // Pairs of samples, left and right. Throws when the disk is full.
  void Write(const float* samples, int frameCount);

 private:
  struct File;

  std::string _path;
  std::unique_ptr<File> _file;
};

}  // namespace Engine
