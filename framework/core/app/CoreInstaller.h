/*
 * Declares a scene component that carries links to the system camera, canvas, raycaster, splash
 * panel and popup roots and offers them to the container. FIELDS describes the links so that they
 * can be filled in as data; InstallBindings then dereferences them.
 */
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/RectTransform.h"
#include "engine/view/Camera.h"
#include "engine/world/SceneContext.h"
#include "framework/ui/Panel.h"

namespace Zolt::Core {

// Installs the framework's bindings into the root container, which lives as long as the program.
class CoreInstaller : public Component, public IInstaller {
 public:
  FIELDS(CoreInstaller) {
    FIELD(_systemCamera);
    FIELD(_gamePopupsRoot);
    FIELD(_systemPopupsRoot);
    FIELD(_systemOverlay);
    FIELD(_staticSplash);
    FIELD(_uiSystemCanvas);
    FIELD(_uiSystemGraphicRaycaster).Tip("the object that holds the system canvas");
  }
  void InstallBindings(Container& container) override;

 private:
  void BindSections(Container& container);
  // Throws std::runtime_error if the installer's scene has no BaseApp.
  void BindApplication(Container& container);
  void BindSceneInstances(Container& container);
  void BindBaseClasses(Container& container);
  void BindServices(Container& container);

  Link<Camera> _systemCamera;
  Link<RectTransform> _gamePopupsRoot;
  Link<RectTransform> _systemPopupsRoot;
  Link<RectTransform> _systemOverlay;
  // Bound as a panel that shows at start, unlike the other links, which are bound as plain
  // instances.
  Link<Panel> _staticSplash;
  Link<Canvas> _uiSystemCanvas;
  Link<GraphicRaycaster> _uiSystemGraphicRaycaster;
};

}  // namespace Zolt::Core
