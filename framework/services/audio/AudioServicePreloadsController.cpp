/*
 * Runs one retry loop per sound marked Preload and keeps the current attempt of each in `_tasks`.
 * Plays wait on that attempt through GetPreloadingTask, while StartPreloading waits for the map to
 * become empty. Finished clips are handed to AudioMemoryManager if they are to stay in memory.
 */
#include "framework/services/audio/AudioServicePreloadsController.h"

#include "framework/services/audio/AudioMemoryManager.h"

namespace Zolt::Core {

namespace {

void LogPreload(const std::string& message) { Log::Info(Format("[{0}][AudioPreload]: {1}", Time::Frame(), message)); }

void LogPreloadError(const std::string& message) {
  Log::Error(Format("[{0}][ERROR][AudioPreload]: {1}", Time::Frame(), message));
}

}  // namespace

Task<> AudioServicePreloadsController::StartPreloading() {
  for (const AudioPropertyContainer& sound : _settings.SoundPropertyContainers)
    if (sound.Preload) RegisterPreloading(sound).Forget();
  co_await WaitUntil([this] { return AllPreloadsCompleted(); });
}

Task<> AudioServicePreloadsController::GetPreloadingTask(std::string key) {
  const auto task = _tasks.find(key);
  // Covers the current attempt only: if that fails, the waiting play is cancelled and does not see
  // the retry.
  if (task != _tasks.end()) co_await task->second.Get(_disposed);
}

void AudioServicePreloadsController::Dispose() {
  // Ends running loads, retry delays and waits; the emptied map then lets StartPreloading
  // complete.
  _disposed.Cancel();
  _tasks.clear();
}

Task<> AudioServicePreloadsController::RegisterPreloading(AudioPropertyContainer sound) {
  const std::string key = _settings.Category + "." + sound.Name;
  for (int retries = 0;; ++retries) {
    Completion<> task;
    // Each attempt needs a new completion, because the previous one was cancelled and can't be set
    // again.
    _tasks.insert_or_assign(key, task);
    LogPreload(key + " - preload started!");
    if (AudioClipPtr clip = co_await TryLoad(sound.Sound)) {
      // Before TrySet, which resumes a waiting play that would otherwise load the clip a second time.
      if (sound.KeepInMemory) AudioMemoryManager::PutInMemory(sound.Name, clip);
      _tasks.erase(key);
      task.TrySet();
      LogPreload(key + " - preload completed!");
      co_return;
    }
    LogPreload(key + " - preload is cancelled or audioClip is null, restart preloading");
    if (retries == 0) LogPreload(key + " - added to preload map retry!");
    task.TryCancel();
    // `retries` counts from 0, so a clip that never loads is tried seven times, with six delays or
    // 1.5 s in between.
    if (retries > MaxRetryAmount) {
      LogPreloadError(Format("{0} - can't load after {1}!", key, MaxRetryAmount));
      co_return;
    }
    LogPreload(Format("{0} - delay before preload restart, retry count {1}", key, retries));
    co_await Seconds(RetryDelay, _disposed);
  }
}

// Cancelled passes through: only Dispose() and the end of the task scope cause it, and neither is retried.
Task<AudioClipPtr> AudioServicePreloadsController::TryLoad(AssetRef sound) {
  try {
    co_return co_await _loader->Load(std::move(sound), _disposed);
  } catch (const std::exception& exception) {
    // Becomes null, so that the caller retries it like an empty result.
    LogPreloadError(exception.what());
    co_return nullptr;
  }
}

}  // namespace Zolt::Core
