#include "engine/audio/AudioStream.h"

#include <chrono>

namespace Engine {

AudioStream::AudioStream(std::shared_ptr<AudioClip> clip, int64_t firstFrame, bool loop)
    : _clip(std::move(clip)),
      _loop(loop),
      _samples(std::make_unique_for_overwrite<int16_t[]>(static_cast<size_t>(Capacity * _clip->ChannelCount()))),
      _ready(firstFrame),
      _firstNeeded(firstFrame),
      _thread([this] { Decode(); }) {}

AudioStream::~AudioStream() {
  {
    const std::lock_guard lock(_mutex);
    _isUnwanted = true;
  }
  _changed.notify_all();
  _thread.join();
}

void AudioStream::WaitFor(int64_t frame) {
  std::unique_lock lock(_mutex);
  _changed.notify_all();
  _changed.wait(lock, [&] { return _ready >= frame; });
}

// Returns false if the stream is no longer wanted.
bool AudioStream::WaitForRoom(int64_t frameCount) {
  // Release() doesn't notify, because the audio thread must not wait for the mutex.
  constexpr std::chrono::milliseconds LookAgain(100);
  std::unique_lock lock(_mutex);
  while (!_isUnwanted && _ready + frameCount > _firstNeeded + Capacity) _changed.wait_for(lock, LookAgain);
  return !_isUnwanted;
}

void AudioStream::Decode() {
  constexpr int64_t Piece = 8192;
  const int channels = _clip->ChannelCount();
  const int64_t length = _clip->FrameCount();
  SoundFile file = Open();
  int64_t position = 0;  // in the file
  const auto read = [&](int16_t* target, int64_t count) {
    while (count > 0) {
      if (position == length && _loop) {
        file = Open();  // exact, which seeking isn't in every format
        position = 0;
      }
      int64_t done = std::min(count, length - position);
      if (done > 0 && file) done = sf_readf_short(file.get(), target, done);
      if (done <= 0 || !file) {
        if (position < length) _clip->ReportDamage();
        done = position < length ? std::min(count, length - position) : count;
        std::fill_n(target, done * channels, int16_t{0});
      }
      position = std::min(position + done, length);
      target += done * channels;
      count -= done;
    }
  };

  for (int64_t skipped = _loop ? _ready % length : _ready.load(); skipped > 0; skipped -= std::min(skipped, Piece)) {
    if (!WaitForRoom(0)) return;
    read(_samples.get(), std::min(skipped, Piece));
  }
  for (;;) {
    const int64_t ready = _ready;
    const int64_t place = ready % Capacity;
    const int64_t count = std::min(Piece, Capacity - place);
    if (!WaitForRoom(count)) return;
    read(_samples.get() + place * channels, count);
    {
      const std::lock_guard lock(_mutex);
      _ready = ready + count;
    }
    _changed.notify_all();
  }
}

SoundFile AudioStream::Open() const {
  SF_INFO info{};
  SoundFile file(sf_open(_clip->Path().c_str(), SFM_READ, &info));
  if (info.channels != _clip->ChannelCount()) file.reset();  // the file has been replaced
  return file;
}

}  // namespace Engine
