#pragma once
#include "framework/services/audio/AudioClipLoader.h"
#include "framework/services/audio/AudioConfig.h"

namespace Zolt::Core {

// Loads the clips of one category's sounds that are marked Preload, and retries failed loads. A key that is given up
// keeps a cancelled task, so the category's preloading then never completes.
class AudioServicePreloadsController : public Object, public IDisposable {
 public:
  static constexpr double RetryDelay = 0.25;  // seconds of game time
  static constexpr int MaxRetryAmount = 5;

  AudioServicePreloadsController(CategorySettings settings, Ref<AudioClipLoader> loader)
      : _settings(std::move(settings)), _loader(std::move(loader)) {}

  // Completes when all clips are loaded, or on Dispose().
  Task<> StartPreloading();
  // Finished if `key` is not being preloaded. Throws Cancelled if its current load has failed or fails.
  Task<> GetPreloadingTask(std::string key);
  bool AllPreloadsCompleted() const { return _tasks.empty(); }
  void Dispose() override;

 private:
  Task<> RegisterPreloading(AudioPropertyContainer sound);
  Task<AudioClipPtr> TryLoad(AssetRef sound);

  CategorySettings _settings;
  Ref<AudioClipLoader> _loader;
  std::map<std::string, Completion<>> _tasks;
  CancellationSource _disposed;
};

}  // namespace Zolt::Core
