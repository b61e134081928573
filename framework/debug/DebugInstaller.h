#pragma once
#include "engine/world/SceneContext.h"
#include "framework/Framework.h"

namespace Engine {
class CanvasGroup;
}

namespace Zolt::Core {

class VersionPanel;

// The path of a template below assets/templates, without extension: "Debug/Console".
struct ResourceRef {
  FIELDS(ResourceRef) { FIELD(Path); }
  ResourceRef() = default;
  explicit ResourceRef(std::string path) : Path(std::move(path)) {}

  std::string Path;
};

// Binds the debug menu, its tools and the framework's own pages. Bootstrapper runs it only in development builds.
class DebugInstaller : public Component, public IInstaller {
 public:
  DECLARE_FIELDS(DebugInstaller);
  void InstallBindings(Container& container) override;

 private:
  Link<CanvasGroup> _background;
  ResourceRef _consolePath{"Debug/Console"};
  ResourceRef _monitorPath{"Debug/Monitor"};
  Link<VersionPanel> _versionPanel;
};

void AddDebugComponents();

}  // namespace Zolt::Core
