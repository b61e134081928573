/*
 * Maps each template to its own pool and keeps the pools under one root object in the module's
 * scene. Construct must run before the first request, since pools need its container and root.
 */
#include "game/foundation/pools/MonoPoolsManager.h"

#include "engine/world/World.h"
#include "game/foundation/pools/IMonoPoolable.h"

namespace Tidewell {

void MonoPoolsManager::Construct(Container& container) {
  _container = &container;
  // While a module starts, the active scene may still be another module's.
  const auto& scenes = World::Current().Scenes();
  auto own =
      std::find_if(scenes.begin(), scenes.end(), [&](auto& scene) { return &scene->GetContainer() == &container; });
  Scene& scene = own != scenes.end() ? **own : *World::Current().ActiveScene();
  _poolsRoot = scene.Create("[MonoPoolsManager]");
}

void MonoPoolsManager::Dispose() {
  for (auto& [source, pool] : _poolsDict) pool->Clear();
  // Clearing the pools first lets inactive instances get OnDestroyed before the root goes.
  _poolsDict.clear();
  if (_poolsRoot) _poolsRoot->Destroy();
}

MonoPool* MonoPoolsManager::FindPool(const Template* source, MemoryPoolSettings settings) {
  if (!source) return nullptr;
  // An existing pool keeps the sizes it was created with; `settings` counts only on the first
  // request.
  if (auto found = _poolsDict.find(source); found != _poolsDict.end()) return found->second.Get();
  // MonoPool dereferences the root's IMonoPoolable without a check, so templates lacking one are
  // stopped here.
  if (!source->Example<IMonoPoolable>()) {
    Log::Error("A pool needs a template that can be used again; " + source->Address() + " can't");
    return nullptr;
  }
  Ref<MonoPool> pool = New<MonoPool>(*_container, *source, *_poolsRoot, settings);
  return (_poolsDict[source] = std::move(pool)).Get();
}

}  // namespace Tidewell
