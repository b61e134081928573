#pragma once
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/world/TemplatePreload.h"
#include "engine/world/World.h"
#include "framework/Framework.h"

namespace Zolt::Core {

class SceneExtension {
 public:
  template <class T>
  static std::vector<T*> FindComponentsOfType(const Scene& scene, bool includeInactive) {
    return scene.FindAll<T>(includeInactive);
  }
  template <class T>
  static T* FindFirstComponentOfType(const Scene& scene, bool includeInactive) {
    return scene.FindFirst<T>(includeInactive);
  }
};

class SceneTools {
 public:
  // Loads a scene additively and returns its first T. Throws if the scene or the component is missing. A scene without
  // the component stays loaded, and the active scene stays the same.
  template <class T>
  static Task<Ref<T>> LoadScene(InCallerScope, std::string name, bool activeAfterLoad = true) {
    co_await PreloadTemplate({}, "scenes/" + name);
    World& world = World::Current();
    Ref<Scene> before(world.ActiveScene());
    Ref<Scene> scene = world.LoadScene(name);
    if (!scene) throw std::runtime_error("Can't load scene " + name);
    const Ref<T> component(scene->FindFirst<T>(true));
    if ((!component || !activeAfterLoad) && before) world.SetActiveScene(*before);
    if (!component) throw std::runtime_error("Can't find component of type " + TypeName<T>() + " in scene " + name);
    co_return component;
  }
  // Removes the scene, then releases unused templates.
  static Task<> UnloadScene(InCallerScope, Ref<Scene> scene);
};

}  // namespace Zolt::Core
