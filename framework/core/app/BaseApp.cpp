/*
 * Carries one game module from loading to unloading in a single coroutine, PlayModuleInternal().
 * It loads the scene, adds the installer, runs the container, initializes and begins the module's
 * objects, then waits for the token and takes everything down again. ModuleHistory receives the
 * base camera, the loading time and the module events, while SystemView hides and shows the
 * loading screen around the module's run. The two camera methods are a pair: one stacks the system
 * camera on the module's base cameras, the other removes it.
 */
#include "framework/core/app/BaseApp.h"

#include "framework/core/app/IBeginable.h"
#include "framework/core/app/SceneTools.h"
#include "framework/core/util/DebugStopwatch.h"

namespace Zolt::Core {

Task<> BaseApp::PlayModuleInternal(std::string scene, Ref<ModuleToken> token, CancellationSource lifetime,
                                   Ref<IInstaller> installer) {
  // Looked up before the module's scene is loaded, while the active scene is still the one to
  // return to.
  auto& base = *SceneExtension::FindFirstComponentOfType<SceneContext>(*World::Current().ActiveScene(), true);
  Ref<Scene> baseScene(base.Owner().GetScene());
  Ref<SceneContext> context;
  Ref<Container> container;
  {
    DebugStopwatch loading("Load Module From Scene " + scene);
    const double start = Time::Real();
    {
      DebugStopwatch step("Load Scene", loading);
      context = co_await SceneTools::LoadScene<SceneContext>({}, scene);
    }
    {
      DebugStopwatch step("Build Cameras Stack", loading);
      _moduleHistory->SetBaseCamera(&BuildCamerasStack(*context->Owner().GetScene()));
    }
    {
      DebugStopwatch step("Korvane - Prepare Installers", loading);
      // Must come before Run(), which installs the bindings; the token and arguments reach the
      // module this way.
      context->Installers().push_back(installer);
    }
    {
      DebugStopwatch step("Korvane - Run (Install and Resolve)", loading);
      context->Run();
      container = Ref<Container>(&context->GetContainer());
      co_await NextFrame();
    }
    {
      DebugStopwatch step("Initialize IInitializeAsync", loading);
      std::vector<Task<>> tasks;
      {
        // The tasks are created inside the container's task scope, but the guard ends before the
        // co_await, so the scope isn't left entered while this coroutine is suspended.
        TaskScope::Enter enter(&container->GetTaskScope());
        for (auto* one : container->GetAll<IInitializeAsync>()) tasks.push_back(one->InitializeAsync());
      }
      co_await WhenAll(std::move(tasks));
    }
    // Counts loading and initialization, but not Begin() or the hiding of the loading screen.
    // ShowLoading() gets the average for this scene below.
    _moduleHistory->ReportLoadingTime(scene, static_cast<float>(Time::Real() - start));
    {
      DebugStopwatch step("Broadcast event - module loaded", loading);
      _moduleHistory->SendModuleLoaded(*container);
    }
    {
      DebugStopwatch step("Call IBeginale.Begin", loading);
      TaskScope::Enter enter(&container->GetTaskScope());
      for (auto* one : container->GetAll<IBeginable>()) one->Begin();
    }
    {
      DebugStopwatch step("Broadcast event - module began", loading);
      _moduleHistory->SendModuleBegan(*container);
    }
    {
      DebugStopwatch step("Hide loading", loading);
      co_await _systemView->HideLoading();
    }
  }

  co_await token->WaitForResult();
  // Cancels the module's lifetime token first, while its scene and container still exist.
  lifetime.Cancel();

  DebugStopwatch unloading("Unload Module Scene " + scene);
  {
    DebugStopwatch step("Show loading", unloading);
    co_await _systemView->ShowLoading(_moduleHistory->GetAverageLoadingTime(scene));
  }
  Ref<Scene> moduleScene(context->Owner().GetScene());
  {
    DebugStopwatch step("Destroy cameras stack", unloading);
    _moduleHistory->SetBaseCamera(&DestroyCamerasStack(*baseScene, *moduleScene));
  }
  {
    DebugStopwatch step("Broadcast event - module unloaded", unloading);
    _moduleHistory->SendModuleUnloaded(*container);
  }
  {
    DebugStopwatch step("Unload scene", unloading);
    // Drops this coroutine's own references before the unload; the container had to last until
    // SendModuleUnloaded().
    container = nullptr;
    context = nullptr;
    co_await SceneTools::UnloadScene({}, std::move(moduleScene));
  }
}

// Makes the system camera an overlay on each base camera of the module's scene and returns the
// last base camera found.
Camera& BaseApp::BuildCamerasStack(Scene& moduleScene) {
  _systemCamera->SetRenderType(CameraRenderType::Overlay);
  Camera* result = _systemCamera;
  for (auto* camera : SceneExtension::FindComponentsOfType<Camera>(moduleScene, true)) {
    if (camera->RenderType() != CameraRenderType::Base) continue;
    camera->Stack().emplace_back(_systemCamera);
    result = camera;
  }
  _systemCamera->SetClearDepth(true);
  return *result;
}

Camera& BaseApp::DestroyCamerasStack(Scene& baseScene, Scene& moduleScene) {
  for (auto* camera : SceneExtension::FindComponentsOfType<Camera>(moduleScene, true)) {
    if (camera->RenderType() != CameraRenderType::Base) continue;
    auto& stack = camera->Stack();
    const auto entry = std::find(stack.begin(), stack.end(), Weak<Camera>(_systemCamera));
    if (entry != stack.end()) stack.erase(entry);
  }
  // The system camera was made an overlay for the module, so this finds it only if it isn't one
  // any more. Without another base camera in the scene, it becomes the base camera again.
  for (auto* camera : SceneExtension::FindComponentsOfType<Camera>(baseScene, true))
    if (camera->RenderType() == CameraRenderType::Base) return *camera;
  _systemCamera->SetRenderType(CameraRenderType::Base);
  return *_systemCamera;
}

}  // namespace Zolt::Core
