/*
 * Moves sources between the idle deque and the list of playing ones. Pop() activates a source and
 * subscribes to its state. When that state reaches Stop, or its subscriptions end, ClipStopped()
 * closes the entry and Push() idles or destroys the source. PlaySound() takes a source before the
 * clip is loaded, so the source counts as playing during the load and can be lost to this sound
 * meanwhile.
 */
#include "framework/services/audio/AudioServiceSourcesController.h"

#include "engine/audio/AudioSource.h"
#include "engine/world/Scene.h"
#include "framework/services/audio/AudioMemoryManager.h"
#include "framework/services/audio/SoundDescriptor.h"

namespace Zolt::Core {

// Sources already playing count too: with 2 present and elementsCount 5 it creates 3, and with 5
// or more present it still creates 1.
void AudioServiceSourcesController::PreparePool(int elementsCount, int maxElementsCount) {
  _maxElementsCount = maxElementsCount;
  for (int missing = std::max(1, elementsCount - SourceCount()); missing > 0; --missing) CreateSource();
}

void AudioServiceSourcesController::CreateSource() {
  const Ref<SceneObject> object = _root->GetScene()->Create("AudioServiceSource");
  object->SetParent(_root.Get(), false);
  auto& source = object->Add<AudioServiceSource>();
  source.Initialize();
  object->SetActive(false);
  _pool.emplace_back(&source);
}

// Takes from the front, where Push() puts returned sources, so the one returned last is reused
// first. The object must be active, because inactive sources are not updated and would not detect
// the end of their clip.
Ref<AudioServiceSource> AudioServiceSourcesController::Pop() {
  if (_pool.empty()) CreateSource();
  Ref<AudioServiceSource> source = std::move(_pool.front());
  _pool.pop_front();
  source->Owner().SetActive(true);
  // Stop covers a sound that ends by itself or by a fade. ClipStateEnded() covers Reset() and
  // Dispose(), which end the subscriptions to the state. The callbacks capture a plain pointer, so
  // that they do not own the source that they listen to.
  Subscriptions end;
  end += source->ClipState().SubscribeToChanges([this, source = source.Get()](ClipStateKeys state) {
    if (state == ClipStateKeys::Stop) ClipStopped(source);
  });
  end += source->ClipStateEnded().Subscribe([this, source = source.Get()] { ClipStopped(source); });
  _playing.push_back({source, std::move(end)});
  return source;
}

auto AudioServiceSourcesController::FindPlaying(const AudioServiceSource* source)
    -> std::vector<PlayingSource>::iterator {
  return std::ranges::find(_playing, source, [](const PlayingSource& playing) { return playing.Source.Get(); });
}

// Requires that `source` is in _playing, since the search result is used unchecked. The
// subscriptions go first, so that a later Reset() or Dispose() of the source can't lead here a
// second time for the same entry.
void AudioServiceSourcesController::ClipStopped(AudioServiceSource* source) {
  const auto playing = FindPlaying(source);
  playing->End.Dispose();
  if (playing->MarkedClip) AudioMemoryManager::MarkStopped(playing->MarkedClip);
  // Holds the source while its entry is erased. Erasing before Push() also keeps the source out of
  // SourceCount() there.
  Ref<AudioServiceSource> returned = playing->Source;
  _playing.erase(playing);
  Push(std::move(returned));
}

void AudioServiceSourcesController::Push(Ref<AudioServiceSource> source) {
  source->ResetClip();
  if (!source->IsAlive()) return;
  // The returned source is in neither list now, hence the + 1. With a maximum of 3, it is kept if
  // 2 others exist and destroyed if 3 do.
  if (_maxElementsCount > 0 && SourceCount() + 1 > _maxElementsCount) {
    source->Dispose();
    source->Owner().Destroy();
    return;
  }
  source->Owner().SetActive(false);
  _pool.push_front(std::move(source));
}

// The pool subscribes to the source in Pop(), before the handle does, so the pool is the first to
// hear of Stop. Disposing the handle resets the source, and that brings it back to the pool
// through ClipStateEnded().
Task<Ref<ISoundDescriptor>> AudioServiceSourcesController::PlaySound(AudioPropertyContainer sound,
                                                                     CategoryPropertyProvider properties,
                                                                     CancellationToken token) {
  if (!CanPlay()) co_return nullptr;
  const Ref<AudioServiceSource> source = Pop();
  source->ApplyParams(properties);
  const Ref<ISoundDescriptor> descriptor = New<SoundDescriptor>(*source);
  try {
    const AudioClipPtr clip = co_await GetClip(sound, descriptor, token);
    // If the handle was disposed during the load, the source may already play another sound and
    // must not be touched.
    if (!descriptor->IsDisposed()) co_await ApplySound(source, clip, sound, token);
  } catch (...) {
    descriptor->Dispose();
    if (!token.IsCancelled()) throw;
  }
  // A fade that is cancelled ends normally instead of throwing, so the token is checked on this
  // path too. After the catch block the second Dispose() does nothing.
  if (!token.IsCancelled()) co_return descriptor;
  descriptor->Dispose();
  co_return nullptr;
}

Task<AudioClipPtr> AudioServiceSourcesController::GetClip(AudioPropertyContainer sound,
                                                          Ref<ISoundDescriptor> descriptor, CancellationToken token) {
  token.ThrowIfCancelled();
  if (sound.KeepInMemory)
    if (AudioClipPtr stored = AudioMemoryManager::GetSoundFromMemory(sound.Name)) co_return stored;
  const AudioClipPtr clip = co_await _loader->Load(sound.Sound, token);
  if (!clip) co_return nullptr;
  // A clip kept in memory is stored by name. Any other gets a usage record, and its entry
  // remembers it for ClipStopped(). A handle disposed during the load returns a null source, which
  // matches no entry, so no record is made for a sound that has already ended.
  if (sound.KeepInMemory) {
    AudioMemoryManager::PutInMemory(sound.Name, clip);
  } else if (const auto playing = FindPlaying(descriptor->AudioServiceSource()); playing != _playing.end()) {
    playing->MarkedClip = clip;
    AudioMemoryManager::MarkPlayed(clip);
  }
  co_return clip;
}

// Not a coroutine: it reads `sound` before it returns the source's own task, so the reference need
// not outlive the call.
Task<> AudioServiceSourcesController::ApplySound(Ref<AudioServiceSource> source, AudioClipPtr clip,
                                                 const AudioPropertyContainer& sound, CancellationToken token) {
  // Without a clip the source is still stopped, because reaching Stop is what returns it to the
  // pool and disposes the handle.
  if (!clip) return source->Stop(sound.Provider.FadeOutOr(source->Properties()), std::move(token));
  const float fadeIn = sound.Provider.FadeInOr(source->Properties());
  // SetMuted() reaches only playing sources, so one fresh from the pool gets the current setting
  // here.
  source->SetMute(_isMuted);
  source->EngineSource().SetPitchVariation(sound.PitchVariation);
  if (sound.PlayOneShot) return source->PlayOneShot(std::move(clip), fadeIn, std::move(token));
  source->ApplyClip(std::move(clip));
  return source->Play(fadeIn, std::move(token));
}

// Nothing is awaited between Pop() and ApplyClip(), so the source surely still belongs to this
// sound and the handle needs no check. The clip gets no usage record.
Task<Ref<ISoundDescriptor>> AudioServiceSourcesController::PlaySound(AudioClipPtr clip,
                                                                     CategoryPropertyProvider properties,
                                                                     CancellationToken token) {
  constexpr float FadeIn = 0.1f;
  if (!CanPlay()) co_return nullptr;
  const Ref<AudioServiceSource> source = Pop();
  source->ApplyParams(properties);
  const Ref<ISoundDescriptor> descriptor = New<SoundDescriptor>(*source);
  source->ApplyClip(std::move(clip));
  co_await source->Play(FadeIn, std::move(token));
  co_return descriptor;
}

void AudioServiceSourcesController::SetMuted(bool isMuted) {
  for (const PlayingSource& playing : _playing) playing.Source->SetMute(isMuted);
  _isMuted = isMuted;
}

// The flag is set first, so that code run by the notifications can't start a sound. Both lists are
// emptied before the loops, so such code can't change a list being walked. Each entry's
// subscriptions end before its source is disposed, as ClipStopped() would otherwise search the
// emptied list.
void AudioServiceSourcesController::Dispose() {
  _isDisposed = true;
  for (PlayingSource& playing : std::exchange(_playing, {})) {
    playing.End.Dispose();
    playing.Source->Dispose();
  }
  for (const auto& source : std::exchange(_pool, {})) source->Dispose();
}

}  // namespace Zolt::Core
