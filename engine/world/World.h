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

// All that is there at the moment: the loaded scenes and what happens in them each frame.
class World : public Object {
 public:
  World();
  ~World() override;
  static World& Current();

  // ---- scenes
  Ref<Scene> AddScene(std::string name);  // empty, and active
  // From assets/scenes/NAME.json; null, with a line in the log, if there is none. With a SceneContext in it, its objects
  // sleep until that runs, except those marked "early".
  Ref<Scene> LoadScene(const std::string& name);
  void RemoveScene(Scene& scene);
  const std::vector<Ref<Scene>>& Scenes() const { return _scenes; }
  // Where new objects without a parent go. When the active scene is removed, the first one takes over.
  Scene* ActiveScene() const { return _active.Get(); }
  void SetActiveScene(Scene& scene) { _active = Ref<Scene>(&scene); }

  Physics& GetPhysics() { return *_physics; }
  Navigation& GetNavigation() { return *_navigation; }

  // ---- one frame, called by the host in this order
  void StepPhysics();  // 0 or more times
  void Update();       // waits, the every-update stream, components, then what others hooked in (tweens, animators)
  void Contacts();     // exits before entries
  void LateUpdate();
  void EndFrame();  // destruction; then the navigation mesh follows what has changed

  // All of the above, for the time by which the clocks were moved.
  void AdvanceFrame();
  // Moves the clocks, too: for tests.
  void Advance(float seconds);

  // Systems that move things between components' updates and contacts, in the order in which they were added.
  void AddSystem(std::function<void()> update) { _systems.push_back(std::move(update)); }
  // A system that belongs to this world: made when it is first asked for, gone with the world. One that has an Update
  // gets it there.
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
    std::vector<Component*> Components;  // in the order of creation; null once they have left
    int Walks = 0;
    void Run(void (*ComponentType::*callback)(Component&));
    void Remove(Component& component);
  };
  void Join(Component& component);
  void Leave(Component& component);
  void DestroyLater(SceneObject& object) { _doomed.emplace_back(&object); }
  void Bury(std::vector<Ref<Component>> components);

  std::vector<Ref<Scene>> _scenes;
  Ref<Scene> _active;
  std::unique_ptr<Physics> _physics;
  std::unique_ptr<Navigation> _navigation;
  std::vector<Weak<Component>> _toStart;
  Calls _updates, _lateUpdates, _physicsSteps;
  std::vector<Weak<SceneObject>> _doomed;
  std::vector<Ref<Component>> _buried;         // their memory stays until the end of the frame
  std::deque<std::function<void()>> _systems;  // keeps its places while one of them adds another
  std::vector<std::pair<const std::type_info*, std::shared_ptr<void>>> _ownSystems;
  double _physicsTime = 0;
  World* _before;
};

}  // namespace Engine
