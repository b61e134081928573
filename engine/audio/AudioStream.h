#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/audio/SoundFile.h"

#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <memory>
#include <mutex>
#include <thread>

namespace Engine {

// The samples of a long clip for one voice, decoded by a background thread up to three seconds ahead. Frames are
// counted from the voice's beginning, so those of a loop go on rising; silence follows the end of other clips.
class AudioStream {
 public:
  static constexpr int64_t Capacity = 1 << 17;  // frames

  AudioStream(std::shared_ptr<AudioClip> clip, int64_t firstFrame, bool loop);
  ~AudioStream();  // waits for the thread
  AudioStream(const AudioStream&) = delete;
  AudioStream& operator=(const AudioStream&) = delete;

  // A ring that holds frame n at n % Capacity, from the last Release() to ReadyFrameCount(). These three don't block.
  const int16_t* Samples() const { return _samples.get(); }
  int64_t ReadyFrameCount() const { return _ready; }
  void Release(int64_t firstNeededFrame) { _firstNeeded = firstNeededFrame; }

  // Blocks until the frames before `frame` are ready. They must fit into the ring.
  void WaitFor(int64_t frame);

 private:
  void Decode();
  SoundFile Open() const;
  bool WaitForRoom(int64_t frameCount);

  const std::shared_ptr<AudioClip> _clip;
  const bool _loop;
  const std::unique_ptr<int16_t[]> _samples;
  std::atomic<int64_t> _ready;
  std::atomic<int64_t> _firstNeeded;
  std::mutex _mutex;
  std::condition_variable _changed;
  bool _isUnwanted = false;
  std::thread _thread;
};

}  // namespace Engine
