/*
 * Starts a scene's container in a fixed order: bindings, injection, then awakening of the objects.
 * Update ticks it from then on.
 */
#include "engine/world/SceneContext.h"

#include "engine/world/Scene.h"
#include "engine/world/Template.h"

namespace Engine {

std::vector<Ref<IInstaller>>& SceneContext::Installers() {
  // The list is built on the first call only; objects linked later are not searched.
  if (!std::exchange(_hasCollected, true)) {
    for (auto& object : _installerObjects) {
      if (!object) continue;
      for (auto& component : object->Components())
        if (auto* installer = dynamic_cast<IInstaller*>(component.Get())) _installers.emplace_back(installer);
    }
  }
  return _installers;
}

Container& SceneContext::GetContainer() { return Owner().GetScene()->GetContainer(); }

void SceneContext::Run() {
  // Set before any work, so that a nested or second call does nothing.
  if (std::exchange(_hasRun, true)) return;
  Scene& scene = *Owner().GetScene();
  Container& container = scene.GetContainer();
  const auto installers = Installers();
  for (auto& installer : installers) installer->InstallBindings(container);
  const auto roots = scene.Roots();
  for (auto& root : roots) container.WhenRun([root](Container& running) { InjectTree(running, *root); });
  container.Run();
  scene.Awaken();
}

void SceneContext::Update() {
  if (_hasRun) GetContainer().Tick();
}

}  // namespace Engine
