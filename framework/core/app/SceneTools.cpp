/*
 * Takes a scene out of the world and releases unused templates one frame later.
 */
#include "framework/core/app/SceneTools.h"
#include "engine/world/Template.h"

namespace Zolt::Core {

Task<> SceneTools::UnloadScene(InCallerScope, Ref<Scene> scene) {
  World::Current().RemoveScene(*scene);
  // Drops this coroutine's own reference, which would otherwise last through the wait and the
  // release.
  scene = nullptr;
  co_await NextFrame();
  Template::ReleaseUnused();
}

}  // namespace Zolt::Core
