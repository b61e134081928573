/*
 * Fills a container with the debug menu, its tools and its pages. InstallBindings first creates
 * the dispatcher object, then binds the linked scene objects, the two tools instantiated from
 * templates, and the classes that the container builds itself. The template paths and scene links
 * come from the fields listed in DescribeFields.
 */
#include "framework/debug/DebugInstaller.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/world/Scene.h"
#include "engine/world/Template.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/debug/menu/DebugMenu.h"
#include "framework/debug/menu/DebugMenuOpener.h"
#include "framework/debug/menu/GuiDispatcher.h"
#include "framework/debug/menu/LogConsole.h"
#include "framework/debug/menu/PerformanceMonitor.h"
#include "framework/debug/pages/AnalyticsConfigDrawer.h"
#include "framework/debug/pages/AudioConfigDrawer.h"
#include "framework/debug/pages/BuildInfoDrawer.h"
#include "framework/debug/pages/CommonConfigDrawer.h"
#include "framework/debug/pages/ConfigGUI.h"
#include "framework/debug/pages/DiagnosticEntry.h"
#include "framework/debug/pages/InappConfigDrawer.h"
#include "framework/debug/pages/NotificationsConfigDrawer.h"
#include "framework/services/ads/IAdsMediator.h"
#include "framework/services/sdk/UserInfo.h"
#include "framework/services/vibration/VibrationDebug.h"
#include "framework/ui/system/VersionPanel.h"

namespace Zolt::Core {
namespace {

// The game runs without a tool whose template is missing; loading it has logged the reason.
template <class T>
void BindFromTemplate(Container& container, const ResourceRef& resource, SceneObject& parent) {
  // If Instantiate yields null, T stays unbound, so whatever uses the tool has to cope with its
  // absence.
  if (T* tool = TemplateRef<T>("templates/" + resource.Path).Instantiate(container, &parent))
    container.BindInstance(*tool);
}

void CreateDispatcher(Scene& scene) {
  const auto object = scene.Create("GuiDispatcher");
  // The highest possible order puts the debug GUI above canvases with a lower one.
  object->Add<Canvas>().SetOrder(INT_MAX);
  object->Add<GuiDispatcher>();
}

}  // namespace

// The two paths are not required because the header gives them defaults, while the links have
// none.
void DebugInstaller::DescribeFields(FieldList<DebugInstaller>& f) {
  FIELD(_background).Required().Tip("covers the game while the menu is open");
  FIELD(_consolePath);
  FIELD(_monitorPath);
  FIELD(_versionPanel).Required();
}

void DebugInstaller::InstallBindings(Container& container) {
  CreateDispatcher(*Owner().GetScene());
  // NonLazy asks for the registry to be built even if nothing has requested it.
  container.Bind<GuiRenderableRegistry>().NonLazy();
  // The id tells this CanvasGroup apart from others in the container, so a consumer must request
  // it under the same text. The link is dereferenced here and must be set, as must _versionPanel
  // below.
  container.BindInstance(*_background).Id("DEBUG_BACKGROUND");
  BindFromTemplate<LogConsole>(container, _consolePath, Owner());
  BindFromTemplate<PerformanceMonitor>(container, _monitorPath, Owner());
  container.BindInstance(*_versionPanel);
  container.Bind<DebugMenu>();
  container.Bind<DebugMenuOpener>();
  container.Bind<BuildInfoDrawer>();
  container.Bind<DiagnosticEntry>();
  container.Bind<VibrationDebug>();

  container.Bind<ConfigGUI>();
  container.Bind<CommonConfigDrawer>();
  container.Bind<AnalyticsConfigDrawer>();
  container.Bind<AudioConfigDrawer>();
  container.Bind<InappConfigDrawer>();
  container.Bind<NotificationsConfigDrawer>();
}

// Besides the installer, this registers the two tools that InstallBindings takes from templates.
// GuiDispatcher is not among them; CreateDispatcher adds it by its type.
void AddDebugComponents() { ComponentRegister::Add<DebugInstaller, LogConsole, PerformanceMonitor>(); }

}  // namespace Zolt::Core
