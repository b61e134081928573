#pragma once
#include "engine/world/SceneObject.h"

namespace Engine {

// Binds what a scene needs. Usually a component of the scene; several of them can add to one container.
struct IInstaller {
  virtual ~IInstaller() = default;
  virtual void InstallBindings(Container& container) = 0;
};

// The container of a scene. Until it runs, the scene's objects are there but asleep, except those marked "early".
// Running it installs, injects every object of the scene, wakes them, and starts what the container has to start.
class SceneContext : public Component {
 public:
  FIELDS(SceneContext) { FIELD(_installerObjects).Name("_installers").Tip("objects whose installers run, in this order"); }

  std::vector<Ref<IInstaller>>& Installers();
  // The framework's container is the parent of every later one.
  void Run();
  Container& GetContainer() { return *_container; }
  bool HasRun() const { return _hasRun; }

  // The context of the first scene.
  static SceneContext* First();

  void Update();
  void Destroyed() override;

 private:
  std::vector<Link<SceneObject>> _installerObjects;
  std::vector<Ref<IInstaller>> _installers;
  Ref<Container> _container;
  bool _hasCollected = false;
  bool _hasRun = false;
};

}  // namespace Engine
