#include "engine/audio/AudioClip.h"

#include <atomic>
#include <thread>

#include <sndfile.h>

namespace Engine {

namespace {

constexpr double LongestClip = 15 * 60;  // seconds; a damaged header may claim any length

struct CloseSoundFile {
  void operator()(SNDFILE* file) const { sf_close(file); }
};
using SoundFile = std::unique_ptr<SNDFILE, CloseSoundFile>;

}  // namespace

struct AudioClip::Decoder {
  SoundFile File;
  std::vector<int16_t> Samples;
  std::atomic<int64_t> ReadyFrameCount = 0;
  std::atomic<bool> IsDamaged = false;
  std::atomic<bool> IsUnwanted = false;
  std::thread Thread;

  void Decode(int64_t frameCount, int channelCount) {
    constexpr int64_t Piece = 8192;
    for (int64_t done = 0; done < frameCount && !IsUnwanted;) {
      int64_t wanted = std::min(Piece, frameCount - done);
      int64_t read = sf_readf_short(File.get(), Samples.data() + done * channelCount, wanted);
      if (read <= 0) {
        IsDamaged = true;
        break;
      }
      done += read;
      ReadyFrameCount = done;
    }
    File.reset();
    ReadyFrameCount = frameCount;
  }
};

std::shared_ptr<AudioClip> AudioClip::Open(const std::string& path) {
  SF_INFO info{};
  SoundFile file(sf_open(path.c_str(), SFM_READ, &info));
  std::string problem;
  if (!file) {
    problem = sf_strerror(nullptr);
  } else if (info.frames <= 0 || info.samplerate <= 0 || info.channels < 1 || info.channels > 2) {
    problem = "it holds no sound with one or two channels";
  } else if (static_cast<double>(info.frames) > LongestClip * info.samplerate) {
    problem = "it claims to be longer than 15 minutes";
  }
  if (!problem.empty()) {
    while (problem.ends_with('.') || problem.ends_with('\n')) problem.pop_back();
    Log::Warning("Can't play the sound " + path + ": " + problem);
    return nullptr;
  }
  std::shared_ptr<AudioClip> clip(new AudioClip);
  clip->_path = path;
  clip->_frameCount = info.frames;
  clip->_framesPerSecond = info.samplerate;
  clip->_channelCount = info.channels;
  clip->_decoder = std::make_unique<Decoder>();
  return clip;
}

AudioClip::~AudioClip() {
  _decoder->IsUnwanted = true;
  FinishDecoding();
}

void AudioClip::StartDecoding() {
  if (!_decoder->Samples.empty()) return;
  _decoder->Samples.resize(static_cast<size_t>(_frameCount * _channelCount));
  // Opened anew: thousands of clips may be known, and few are heard at a time.
  SF_INFO info{};
  _decoder->File.reset(sf_open(_path.c_str(), SFM_READ, &info));
  if (!_decoder->File || info.channels != _channelCount) {
    _decoder->IsDamaged = true;
    _decoder->ReadyFrameCount = _frameCount;
    return;
  }
  _decoder->Thread = std::thread([this] { _decoder->Decode(_frameCount, _channelCount); });
}

void AudioClip::FinishDecoding() {
  if (_decoder->Thread.joinable()) _decoder->Thread.join();
}

int64_t AudioClip::ReadyFrameCount() const { return _decoder->ReadyFrameCount; }

const int16_t* AudioClip::Samples() const { return _decoder->Samples.data(); }

bool AudioClip::IsDamaged() const { return _decoder->IsDamaged; }

}  // namespace Engine
