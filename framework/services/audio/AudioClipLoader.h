#pragma once
#include "framework/Framework.h"

namespace Engine {
class AudioClip;
}

namespace Zolt::Core {

using AudioClipPtr = std::shared_ptr<AudioClip>;

// Loads clips from the assets. Only a file's header is read on the main thread, so Load() completes at once; a clip
// that is still in use is shared. Tests override Load() to delay it or make it fail.
class AudioClipLoader : public Object {
 public:
  AudioClipLoader() = default;
  // Prefers the clips in a subfolder: with "mall", sounds/mall/click.ogg takes the place of sounds/click.ogg.
  explicit AudioClipLoader(std::string folder) : _folder(std::move(folder)) {}

  // Null, with a log line, if the clip is missing or damaged. Throws Cancelled if `token` is cancelled.
  virtual Task<AudioClipPtr> Load(AssetRef sound, CancellationToken token);

 private:
  std::string PathOf(const std::string& address) const;

  std::string _folder;
  std::unordered_map<std::string, std::weak_ptr<AudioClip>> _loaded;
};

}  // namespace Zolt::Core
