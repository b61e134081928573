#pragma once
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/world/Scene.h"

namespace Engine {

class Navigation;
class Physics;

// Owns the loaded scenes, physics and navigation, and runs the frame. The most recently constructed one is Current().
class World : public Object {
 public:
  World();
  ~World() override;
  static World& Current();

  // ---- scenes
  Ref<Scene> AddScene(std::string name);  // creates an empty scene and makes it the active one
  // Loads assets/scenes/NAME.json; logs and returns null if it is missing. If the scene has a SceneContext, only root
  // objects marked "early" are awakened until SceneContext::Run().
  Ref<Scene> LoadScene(const std::string& name);
  void RemoveScene(Scene& scene);
  const std::vector<Ref<Scene>>& Scenes() const { return _scenes; }
  // The scene that receives new objects without a parent. When it is removed, the first scene becomes active.
  Scene* ActiveScene() const { return _active.Get(); }
  void SetActiveScene(Scene& scene) { _active = Ref<Scene>(&scene); }

  Physics& GetPhysics() { return *_physics; }
  Navigation& GetNavigation() { return *_navigation; }

  // ---- one frame, called by the host in this order
  void StepPhysics();  // 0 or more times
  void Update();       // resumes waits, sends EveryUpdate, updates components, then systems (tweens, animators)
  void Contacts();     // trigger callbacks, exits before entries
  void LateUpdate();
  void EndFrame();  // deferred destruction, then navigation mesh updates

  // Runs all of the above for the current Time::Delta().
  void AdvanceFrame();
  // Advances Time first. For tests.
  void Advance(float seconds);

  // Adds a callback that runs every frame after the components' Update, in the order added.
  void AddSystem(std::function<void()> update) { _systems.push_back(std::move(update)); }
  // Returns this world's instance of T, created on first use. If T has Update(), it is added with AddSystem().
  template <class T>
  T& System() {
    for (auto& [type, system] : _ownSystems)
      if (*type == typeid(T)) return *static_cast<T*>(system.get());
    auto made = std::make_shared<T>();
    _ownSystems.emplace_back(&typeid(T), made);
    if constexpr (requires { made->Update(); }) AddSystem([system = made.get()] { system->Update(); });
    return *made;
  }

  int ObjectCount() const;

 private:
  friend class Component;
  friend class SceneObject;
  struct Calls {
    std::vector<Component*> Components;  // in order of enabling; null where removed, until Run() compacts it
    int Walks = 0;
    void Run(void (*ComponentType::*callback)(Component&));
    void Remove(Component& component);
  };
  void Join(Component& component);
  void Leave(Component& component);
  void DestroyLater(SceneObject& object) { _toDestroy.emplace_back(&object); }
  void KeepUntilEndOfFrame(std::vector<Ref<Component>> components);

  std::vector<Ref<Scene>> _scenes;
  Ref<Scene> _active;
  std::unique_ptr<Physics> _physics;
  std::unique_ptr<Navigation> _navigation;
  std::vector<Weak<Component>> _toStart;
  Calls _updates, _lateUpdates, _physicsSteps;
  std::vector<Weak<SceneObject>> _toDestroy;
  std::vector<Ref<Component>> _destroyedComponents;  // destroyed components, kept in memory until the end of the frame
  std::deque<std::function<void()>> _systems;        // a deque, because a running system may add another
  std::vector<std::pair<const std::type_info*, std::shared_ptr<void>>> _ownSystems;
  double _physicsTime = 0;
  World* _before;
};

}  // namespace Engine
