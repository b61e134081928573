/*
 * Keeps audio clips alive through shared pointers in two file-wide tables. The records table
 * counts the running plays of each clip and releases the clip some time after its last stop,
 * checked on each update. The memory table holds named clips until the Subscription from
 * Initialize is disposed, which empties both.
 */
#include "framework/services/audio/AudioMemoryManager.h"

#include "engine/core/FrameLoop.h"

namespace Zolt::Core {

namespace {

struct UsageRecord {
  int LastUsageTime = 0;
  int LockersCount = 0;
};

std::unordered_map<AudioClipPtr, UsageRecord> records;
std::unordered_map<std::string, AudioClipPtr> memory;

int CurrentSecond() { return static_cast<int>(Time::Now()); }

void DropExpiredRecords(int lifetimeSeconds) {
  std::erase_if(records, [lifetimeSeconds](const auto& entry) {
    // With a lifetime of 5 and a last stop in second 10, the record stays through second 15 and is
    // dropped in second 16.
    return entry.second.LockersCount == 0 && entry.second.LastUsageTime + lifetimeSeconds < CurrentSecond();
  });
}

}  // namespace

Subscription AudioMemoryManager::Initialize(int lifetimeSeconds) {
  auto expiry = std::make_shared<Subscription>(
      FrameLoop::Get().EveryUpdate.Subscribe([lifetimeSeconds] { DropExpiredRecords(lifetimeSeconds); }));
  return Subscription([expiry] {
    expiry->Dispose();
    records.clear();
    memory.clear();
  });
}

void AudioMemoryManager::MarkPlayed(const AudioClipPtr& clip) { ++records[clip].LockersCount; }

// Each call must pair with one MarkPlayed, since only a count of exactly 0 expires. A clip without
// a record is ignored, as after the tables were cleared.
void AudioMemoryManager::MarkStopped(const AudioClipPtr& clip) {
  const auto record = records.find(clip);
  if (record == records.end()) return;
  --record->second.LockersCount;
  record->second.LastUsageTime = CurrentSecond();
}

void AudioMemoryManager::PutInMemory(const std::string& name, AudioClipPtr clip) {
  // The first clip stored under a name stays; a later one is ignored.
  memory.try_emplace(name, std::move(clip));
}

AudioClipPtr AudioMemoryManager::GetSoundFromMemory(const std::string& name) {
  const auto clip = memory.find(name);
  return clip == memory.end() ? nullptr : clip->second;
}

}  // namespace Zolt::Core
