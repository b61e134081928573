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
  FIELDS(SceneContext);

  std::vector<Ref<IInstaller>>& Installers();
  void Run();
  Container& GetContainer();
  bool HasRun() const { return _hasRun; }

  void Update();

 private:
  std::vector<Link<SceneObject>> _installerObjects;
  std::vector<Ref<IInstaller>> _installers;
  bool _hasCollected = false;
  bool _hasRun = false;
};

}  // namespace Engine
