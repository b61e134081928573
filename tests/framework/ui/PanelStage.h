/*
 * Sets up the environment the panel tests share: a 1080 by 2340 screen, a canvas with three popup
 * roots, and a container with services and system panels. A derived test may add its own bindings
 * after construction, then calls Start to run the container and fetches loaders by type and id.
 */
#pragma once
#include "engine/EngineComponents.h"
#include "engine/data/Assets.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/view/Camera.h"
#include "engine/world/Template.h"
#include "framework/FrameworkComponents.h"
#include "framework/core/app/BaseApp.h"
#include "framework/core/network/NoInternetService.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/localization/TableLocalizer.h"
#include "framework/ui/PanelBindings.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/system/CorePanelsInstaller.h"
#include "framework/ui/system/LoadingPanel.h"
#include "framework/ui/system/StaticLogoHider.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {

// Fixture with a canvas and a container in which the system panels are bound. Start() runs the container.
class PanelStage : public TestApplication {
 protected:
  // Components are registered before they are created, and the canvas exists before the roots,
  // because AddRoot attaches to it. The system panels are bound last, after the roots, camera and
  // services.
  PanelStage() {
    AddEngineComponents();
    AddFrameworkComponents();
    Screen::SetSize({1080, 2340});
    canvas = &scene->Create("Canvas")->Add<Canvas>();
    gameRoot = AddRoot("GamePopups", BaseApp::GAME_POPUPS_ROOT_ID);
    systemRoot = AddRoot("SystemPopups", BaseApp::SYSTEM_POPUPS_ROOT_ID);
    overlayRoot = AddRoot("Overlay", BaseApp::OVERLAY_POPUPS_ROOT_ID);
    container->BindInstance(scene->Create("Camera")->Add<Camera>()).Id(BaseApp::SYSTEM_CAMERA_ID);
    container->Bind<ModuleHistory>();
    container->Bind<PanelHelper>();
    container->Bind<TableLocalizer>();
    container->Bind<SocialConfig>();
    container->Bind<CommonProfile>();
    container->Bind<NetworkService>();
    container->Bind<AdsService>();
    container->Bind<CommonConfig>();
    New<CorePanelsInstaller>()->InstallBindings(*container);
  }
  // Runs before the base destructor, so the container closes while the scene and its objects still
  // exist.
  ~PanelStage() override { container->Close(); }

  void Start() { container->Run(); }
  template <class T>
  PanelLoader<T>& Loader(const char* id = "") {
    return container->Get<PanelLoader<T>>(id);
  }
  const ReactiveList<Panel*>& Panels() { return container->Get<PanelHelper>().Panels(); }
  // Counts lines and not occurrences: a line holding the text twice adds one.
  std::size_t CountProblems(std::string_view text) const {
    return static_cast<std::size_t>(
        std::count_if(problems.begin(), problems.end(), [&](auto& line) { return line.find(text) != line.npos; }));
  }

  Ref<Container> container = New<Container>("framework");
  Canvas* canvas = nullptr;
  SceneObject* gameRoot = nullptr;
  SceneObject* systemRoot = nullptr;
  SceneObject* overlayRoot = nullptr;

 private:
  // The local Ref ends with this call, so the returned pointer relies on the scene keeping the
  // object. Fill anchors with a zero size delta make the root as large as the canvas.
  SceneObject* AddRoot(const std::string& name, const char* id) {
    auto root = scene->Create(name);
    root->SetParent(&canvas->Owner(), false);
    auto& rect = root->Add<RectTransform>();
    rect.SetAnchor(Anchor::Fill);
    rect.SetSizeDelta({0, 0});
    container->BindInstance(*root->Get<RectTransform>()).Id(id);
    return root.Get();
  }
};

}  // namespace Zolt::Core
