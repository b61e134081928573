#pragma once
#include "engine/world/SceneContext.h"
#include "framework/Framework.h"
#include "framework/core/util/ResourceRef.h"

namespace Engine {
class CanvasGroup;
}

namespace Zolt::Core {

class VersionPanel;

// Binds the debug menu, its tools and the framework's own pages. Bootstrapper runs it only in development builds.
class DebugInstaller : public Component, public IInstaller {
 public:
  FIELDS(DebugInstaller);
  void InstallBindings(Container& container) override;

 private:
  Link<CanvasGroup> _background;
  ResourceRef _consolePath{"Debug/Console"};
  ResourceRef _monitorPath{"Debug/Monitor"};
  Link<VersionPanel> _versionPanel;
};

void AddDebugComponents();

}  // namespace Zolt::Core
