#pragma once
#include <deque>

#include "framework/services/audio/AudioServiceSource.h"
#include "framework/services/audio/ISoundDescriptor.h"

namespace Zolt::Core {

// The pool of one category's sources. A source is taken for each sound and returned when the sound ends or its handle
// is disposed. The pool grows on demand; sources above the maximum are destroyed when they are returned.
class AudioServiceSourcesController : public Object, public IDisposable {
 public:
  // Sources are created as children of `root`.
  AudioServiceSourcesController(SceneObject& root, Ref<AudioClipLoader> loader)
      : _root(root), _loader(std::move(loader)) {}

  // Creates at least one source. A maximum of 0 or less means none.
  void PreparePool(int elementsCount, int maxElementsCount);

  // Completes when the fade-in has finished. Yields null, without throwing, if `token` is cancelled by then or the
  // controller is disposed. If the clip can't be loaded, the handle is already disposed.
  Task<Ref<ISoundDescriptor>> PlaySound(AudioPropertyContainer sound, CategoryPropertyProvider properties,
                                        CancellationToken token);
  // Plays a loaded clip with a short fade-in, ignoring IsMuted().
  Task<Ref<ISoundDescriptor>> PlaySound(AudioClipPtr clip, CategoryPropertyProvider properties,
                                        CancellationToken token);

  bool IsMuted() const { return _isMuted; }
  void SetMuted(bool isMuted);
  // Ends all sounds.
  void Dispose() override;

 private:
  struct PlayingSource {
    Ref<AudioServiceSource> Source;
    Subscriptions End;
    AudioClipPtr MarkedClip;  // has a usage record in AudioMemoryManager
  };

  bool CanPlay() const { return _root && !_isDisposed; }
  int SourceCount() const { return static_cast<int>(_pool.size() + _playing.size()); }
  void CreateSource();
  Ref<AudioServiceSource> Pop();
  void Push(Ref<AudioServiceSource> source);
  std::vector<PlayingSource>::iterator FindPlaying(const AudioServiceSource* source);
  void ClipStopped(AudioServiceSource* source);
  Task<AudioClipPtr> GetClip(AudioPropertyContainer sound, Ref<ISoundDescriptor> descriptor, CancellationToken token);
  Task<> ApplySound(Ref<AudioServiceSource> source, AudioClipPtr clip, const AudioPropertyContainer& sound,
                    CancellationToken token);

  Weak<SceneObject> _root;
  Ref<AudioClipLoader> _loader;
  std::deque<Ref<AudioServiceSource>> _pool;
  std::vector<PlayingSource> _playing;
  int _maxElementsCount = -1;
  bool _isMuted = false;
  bool _isDisposed = false;
};

}  // namespace Zolt::Core
