/*
 * Opens sound clips on demand and remembers them by requested address through weak pointers, so
 * the map does not keep a clip alive by itself.
 */
#include "framework/services/audio/AudioClipLoader.h"

#include "engine/data/Assets.h"
#include "engine/host/Application.h"
#include "framework/core/util/CoreLogger.h"

namespace Zolt::Core {

Task<AudioClipPtr> AudioClipLoader::Load(AssetRef sound, CancellationToken token) {
  token.ThrowIfCancelled();
  // A new address gets an empty weak pointer, whose lock() is null. A failed load leaves it empty
  // too, so the next call tries again.
  if (AudioClipPtr clip = _loaded[sound.Id()].lock()) co_return clip;
  const std::string path = PathOf(sound.Id());
  if (path.empty()) {
    CoreLogger::Warning("AudioClipLoader", "There is no sound file " + sound.Id());
    co_return nullptr;
  }
  const AudioClipPtr clip = AudioClip::Open(path);
  if (clip) Application::Get().GetAudio().Prepare(*clip);
  _loaded[sound.Id()] = clip;
  co_return clip;
}

std::string AudioClipLoader::PathOf(const std::string& address) const {
  // Without a slash, npos + 1 wraps to 0: with the folder "mall", "click.ogg" gives
  // "mall/click.ogg".
  const size_t nameStart = address.rfind('/') + 1;
  const std::string preferred = address.substr(0, nameStart) + _folder + '/' + address.substr(nameStart);
  return Assets::PathOf(!_folder.empty() && Assets::Exists(preferred) ? preferred : address);
}

}  // namespace Zolt::Core
