#include "engine/world/SceneContext.h"

#include "engine/world/Scene.h"
#include "engine/world/Template.h"

namespace Engine {
namespace {
SceneContext* first = nullptr;
}

SceneContext* SceneContext::First() { return first; }

std::vector<Ref<IInstaller>>& SceneContext::Installers() {
  if (!std::exchange(_hasCollected, true)) {
    for (auto& object : _installerObjects) {
      if (!object) continue;
      for (auto& component : object->Components())
        if (auto* installer = dynamic_cast<IInstaller*>(component.Get())) _installers.emplace_back(installer);
    }
  }
  return _installers;
}

void SceneContext::Run() {
  if (std::exchange(_hasRun, true)) return;
  Container* parent = first ? &first->GetContainer() : nullptr;
  _container = New<Container>(Owner().GetScene()->Name().c_str(), parent);
  if (!first) first = this;
  const auto installers = Installers();
  for (auto& installer : installers) installer->InstallBindings(*_container);
  Scene& scene = *Owner().GetScene();
  const auto roots = scene.Roots();
  for (auto& root : roots) _container->WhenRun([root](Container& container) { InjectTree(container, *root); });
  _container->Run();
  scene.Awaken();
}

void SceneContext::Update() {
  if (_container) _container->Tick();
}

void SceneContext::Destroyed() {
  if (_container) _container->Close();
  if (first == this) first = nullptr;
}

}  // namespace Engine
