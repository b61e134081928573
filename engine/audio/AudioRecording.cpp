#include "engine/audio/AudioRecording.h"

#include "engine/audio/AudioMixer.h"

#include <sndfile.h>

namespace Engine {

struct AudioRecording::File {
  ~File() { sf_close(Handle); }
  SNDFILE* Handle;
};

AudioRecording::AudioRecording(const std::string& path) : _path(path) {
  SF_INFO info{};
  info.samplerate = AudioMixer::FramesPerSecond;
  info.channels = 2;
  info.format = SF_FORMAT_WAV | SF_FORMAT_PCM_16;
  SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
  if (!file) throw std::runtime_error("Can't record to " + path + ": " + sf_strerror(nullptr));
  sf_command(file, SFC_SET_UPDATE_HEADER_AUTO, nullptr, SF_TRUE);
  _file = std::make_unique<File>(file);
}

AudioRecording::~AudioRecording() = default;

void AudioRecording::Write(const float* samples, int frameCount) {
  if (sf_writef_float(_file->Handle, samples, frameCount) != frameCount)
    throw std::runtime_error("The recording " + _path + " ends early: " + sf_strerror(_file->Handle));
}

}  // namespace Engine
