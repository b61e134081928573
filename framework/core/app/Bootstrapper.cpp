/*
 * Runs the start of the application as one coroutine, Start(), launched from Created(). It makes
 * sure that only the boot scene is loaded, adds the installers to the scene's context, runs the
 * container and collects the services from it. These are then loaded, one by one in development
 * builds and together otherwise, before BaseApp::StartGame() is called. The stopwatches nest under
 * one root, which lives in Start() and is passed to the helpers by pointer.
 */
#include "framework/core/app/Bootstrapper.h"

#include <stdexcept>

#include "engine/host/Application.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/app/BaseApp.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/app/SceneTools.h"
#include "framework/core/saves/ProfileService.h"

namespace Zolt::Core {

// Created() can't wait, so the coroutine is left to run on its own over the following frames.
void Bootstrapper::Created() { Start().Forget(); }

// Picks out the profile service by its type; with _services still empty the loop does nothing.
void Bootstrapper::SaveProfilesManually() {
  for (auto* service : _services)
    if (auto* profiles = dynamic_cast<ProfileService*>(service)) profiles->Editor_SaveProfilesManually();
}

std::string Bootstrapper::GetAppVersion() { return Application::Get().Version(); }

Task<> Bootstrapper::Start() {
  World& world = World::Current();
  if (world.Scenes().size() >= 2) {
    // Copied, because the scene that holds the name is among those removed below.
    const std::string boot = Owner().GetScene()->Name();
    LogWarning("Multiple scenes are currently loaded. Force open " + boot);
    // Lets the frame finish first, so the scenes aren't removed from within Created(). In the
    // loop, the temporary Ref keeps each scene alive while RemoveScene() works on it.
    co_await EndOfFrame();
    while (!world.Scenes().empty()) world.RemoveScene(*Ref<Scene>(world.Scenes().back()));
    // The boot scene is now loaded alone, so a Bootstrapper created in it gets past the check
    // above.
    world.LoadScene(boot);
    co_return;
  }
  LogAppInfo();

  const bool isDevelopment = BuildInfo::Type() == BuildType::Development;
  DebugStopwatch root("Core Startup");
  SceneContext* context = nullptr;
  {
    DebugStopwatch step("Basic Preparations", root);
    Log("Basic Preparations");
    Application::Get().TargetFrameRate = 60;
    Application::Get().KeepsScreenOn = true;
    context = SceneExtension::FindFirstComponentOfType<SceneContext>(*world.ActiveScene(), true);
    if (!context) throw std::runtime_error("You have to add korvane scene context");
  }
  if (isDevelopment) co_await PrepareDevelopment(&root);
  {
    DebugStopwatch step("Korvane - Prepare Installers", root);
    Log("Korvane - Prepare Installers");
    // Installers have to be in the list before Run() below, as that is when they are used.
    context->Installers().emplace_back(_coreInstaller.Get());
    if (isDevelopment && _debugInstaller)
      if (auto* debug = _debugInstaller->Get<IInstaller>()) context->Installers().emplace_back(debug);
  }
  {
    DebugStopwatch step("Korvane - Run (Install and Resolve)", root);
    Log("Korvane - Run (Install and Resolve)");
    context->Run();
    co_await NextFrame();
  }
  Container& container = context->GetContainer();
  {
    DebugStopwatch step("Find Services", root);
    Log("Find Services In Container");
    _services = container.GetAll<Service>();
  }
  {
    DebugStopwatch step("Collect Services Dependencies", root);
    // Done for every service before the first one loads, as LoadOneByOne() sorts by these
    // dependencies.
    for (auto* service : _services) service->CollectDependencies(_services);
  }
  // Loading one by one gives each service a time and log lines of its own. LoadAllAtOnce() does no
  // sorting, so any waiting between services is up to Service::Load().
  if (isDevelopment) {
    co_await LoadOneByOne(&root);
  } else {
    DebugStopwatch step("Initialize all services at the same time for release build", root);
    co_await LoadAllAtOnce();
  }
  DebugStopwatch step("Start App", root);
  Log("Find BaseApp in container to start the game");
  container.Get<BaseApp>().StartGame();
}

Task<> Bootstrapper::PrepareDevelopment(DebugStopwatch* root) {
  Log("Enable debug version widget");
  // The panel is optional, and so is a label within it.
  if (_debugVersionPanel) {
    _debugVersionPanel->SetActive(true);
    if (auto* label = _debugVersionPanel->GetInChildren<Label>()) label->SetText("DEV " + GetAppVersion());
  }
  {
    DebugStopwatch step("Skip 1s frame before initialization", *root);
    Log("Skip 1st frame before initialization");
    co_await NextFrame();
  }
  {
    DebugStopwatch step("Skip 2nd frame before initialization", *root);
    Log("Skip 2nd frame before initialization");
    co_await NextFrame();
  }
  // Assets are local files, so there is no cache to wait for.
  DebugStopwatch step("Waiting for Vantor Cache", *root);
  Log("Waiting for Vantor Cache");
}

Task<> Bootstrapper::LoadOneByOne(DebugStopwatch* root) {
  {
    DebugStopwatch step("Collect Services Dependencies", *root);
    Log("Sort services for per service diagnostic");
    std::vector<Service*> order;
    const auto isPlaced = [&](Service* one) { return std::find(order.begin(), order.end(), one) != order.end(); };
    // Moves over the first service whose dependencies are all placed, then searches again from the
    // front. With A needing B, the list A, B gives B first and then A. Services that are free at
    // the same time keep their relative order.
    while (!_services.empty()) {
      const auto next = std::find_if(_services.begin(), _services.end(), [&](Service* service) {
        return std::all_of(service->Dependencies().begin(), service->Dependencies().end(), isPlaced);
      });
      // No remaining service can be placed, as when A needs B and B needs A. Without this exit the
      // loop would never end.
      if (next == _services.end()) {
        std::string names;
        for (auto* service : _services) names += " " + Engine::TypeName(typeid(*service));
        throw std::runtime_error("These services wait for one another:" + names);
      }
      order.push_back(*next);
      _services.erase(next);
    }
    // The loop has emptied _services, so the sorted list must go back for SaveProfilesManually()
    // and the loading below.
    _services = std::move(order);
    std::string names = "Services Order:";
    for (auto* service : _services) names += "\n" + Engine::TypeName(typeid(*service));
    Log(names);
  }
  // The loop stays suspended over _services during each load, so the vector mustn't change
  // meanwhile.
  for (auto* service : _services) {
    const std::string name = Engine::TypeName(typeid(*service));
    DebugStopwatch step("Run " + name + " (" + service->LogTag() + ")", *root);
    Log(name + " started");
    co_await service->Load();
    Log(Format("{0} loaded with state {1}", name, service->State()));
  }
}

Task<> Bootstrapper::LoadAllAtOnce() {
  std::vector<Task<>> loads;
  // Calls Load() on every service before waiting for the first.
  for (auto* service : _services) loads.push_back(service->Load());
  co_await WhenAll(std::move(loads));
}

// Writes only if ENABLE_CORE_LOGGING is defined, though callers build the message either way. This
// method hides the engine's Log inside the class, hence the qualified name in the body.
void Bootstrapper::Log([[maybe_unused]] const std::string& message) const {
#ifdef ENABLE_CORE_LOGGING
  Engine::Log::Info(Format("[{0}][{1}]: {2}", Time::Frame(), "Bootstrapper", message));
#endif
}
void Bootstrapper::LogWarning([[maybe_unused]] const std::string& message) const {
#ifdef ENABLE_CORE_LOGGING
  Engine::Log::Warning(Format("[{0}][{1}]: {2}", Time::Frame(), "Bootstrapper", message));
#endif
}
void Bootstrapper::LogAppInfo() const {
  auto& application = Application::Get();
  Log("App starter.\nIdentifier=" + application.Identifier() + "\nProductName=" + application.ProductName() + "\n");
}

}  // namespace Zolt::Core
