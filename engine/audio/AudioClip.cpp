/*
 * Checks a sound's header when it is opened and decodes the samples later, on a thread that
 * belongs to the clip. The thread announces its progress in an atomic frame count, so a reader can
 * use the beginning while the rest is still being decoded. Since the thread writes to memory that
 * the clip owns, the destructor stops it and waits for it.
 */
#include "engine/audio/AudioClip.h"

#include <atomic>
#include <thread>

#include "engine/audio/SoundFile.h"

namespace Engine {

namespace {

constexpr double LongestClip = 15 * 60;  // seconds; a damaged header may claim any length

}  // namespace

struct AudioClip::Decoder {
  std::unique_ptr<int16_t[]> Samples;
  std::atomic<int64_t> ReadyFrameCount = 0;
  std::atomic<bool> IsDamaged = false;
  std::atomic<bool> IsUnwanted = false;
  std::thread Thread;

  void Decode(const std::string& path, int64_t frameCount, int channelCount) {
    constexpr int64_t Piece = 8192;
    SF_INFO info{};
    SoundFile file(sf_open(path.c_str(), SFM_READ, &info));
    // The file is opened a second time and may have changed; another channel count wouldn't fit
    // the buffer.
    bool isReadable = file && info.channels == channelCount;
    int64_t done = 0;
    while (isReadable && done < frameCount && !IsUnwanted) {
      int64_t read =
          sf_readf_short(file.get(), Samples.get() + done * channelCount, std::min(Piece, frameCount - done));
      isReadable = read > 0;
      done += std::max<int64_t>(read, 0);
      // Stored after the samples are written, so whoever sees the new count also sees the samples.
      ReadyFrameCount = done;
    }
    // The buffer starts with arbitrary contents, so what was not decoded must become silence
    // before the full length is declared ready.
    std::fill(Samples.get() + done * channelCount, Samples.get() + frameCount * channelCount, 0);
    IsDamaged = !isReadable;
    ReadyFrameCount = frameCount;
  }
};

std::shared_ptr<AudioClip> AudioClip::Open(const std::string& path) {
  SF_INFO info{};
  SoundFile file(sf_open(path.c_str(), SFM_READ, &info));
  std::string problem;
  // The header's values mean something only if the file opened, and the rate must be positive
  // because Length() divides by it. At 48,000 frames a second the limit is 43,200,000 frames.
  if (!file) {
    problem = sf_strerror(nullptr);
  } else if (info.frames <= 0 || info.samplerate <= 0 || info.channels < 1 || info.channels > 2) {
    problem = "it holds no sound with one or two channels";
  } else if (static_cast<double>(info.frames) > LongestClip * info.samplerate) {
    problem = "it is damaged, or longer than 15 minutes";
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
  // Set before the wait, so that the decoder stops after its current piece and not at the end of
  // the file.
  _decoder->IsUnwanted = true;
  FinishDecoding();
}

void AudioClip::StartDecoding() {
  // The buffer doubles as the sign that decoding has begun, so later calls do nothing.
  if (_decoder->Samples) return;
  // Not zero-initialized: clearing the buffer of a whole music track would stall the frame.
  _decoder->Samples = std::make_unique_for_overwrite<int16_t[]>(static_cast<size_t>(_frameCount * _channelCount));
  _decoder->Thread = std::thread([this] { _decoder->Decode(_path, _frameCount, _channelCount); });
}

void AudioClip::FinishDecoding() {
  // Returns at once if decoding was never started or has been waited for already.
  if (_decoder->Thread.joinable()) _decoder->Thread.join();
}

int64_t AudioClip::ReadyFrameCount() const { return _decoder->ReadyFrameCount; }

const int16_t* AudioClip::Samples() const { return _decoder->Samples.get(); }

bool AudioClip::IsDamaged() const { return _decoder->IsDamaged; }

void AudioClip::ReportDamage() { _decoder->IsDamaged = true; }

}  // namespace Engine
