#pragma once
#include "engine/world/SceneObject.h"

namespace Engine {

// Adds bindings to a scene's container. Usually a component of that scene.
struct IInstaller {
  virtual ~IInstaller() = default;
  virtual void InstallBindings(Container& container) = 0;
};

// Starts a scene's container. Run() calls the installers, injects every component of the scene, initializes the
// container, then awakens the scene. Until then only root objects marked "early" get Created and Enabled.
class SceneContext : public Component {
 public:
  FIELDS(SceneContext) {
    FIELD(_installerObjects).Name("_installers").Tip("objects whose installers run, in this order");
  }

  std::vector<Ref<IInstaller>>& Installers();
  void Run();
  Container& GetContainer();

  void Update();

 private:
  std::vector<Link<SceneObject>> _installerObjects;
  std::vector<Ref<IInstaller>> _installers;
  bool _hasCollected = false;
  bool _hasRun = false;
};

}  // namespace Engine
