/*
 * Takes a service through its start-up and formats its log lines. CollectDependencies must run
 * first, since it resolves the requirements to the services that Load then waits for. Load
 * completes _started once the dependencies are done and _loaded at the end, and other services
 * wait on the latter.
 */
#include "framework/core/app/Service.h"

namespace Zolt::Core {

void Service::CollectDependencies(const std::vector<Service*>& services) {
  // The calling thread is taken as the main thread, which Line later uses to decide on the frame
  // number.
  _mainThread = std::this_thread::get_id();
  SetState(ServiceState::WaitingForDependencies);
  for (auto& requirement : Requirements()) {
    bool isFound = false;
    for (auto* service : services) {
      if (!requirement.Fits(*service)) continue;
      isFound = true;
      // One service can fit several requirements, for example its own class and a base class, but
      // is listed once.
      if (std::find(_dependencies.begin(), _dependencies.end(), service) == _dependencies.end())
        _dependencies.push_back(service);
    }
    if (!isFound && requirement.AtleastOne)
      LogError("Trying to add " + requirement.Name + " as dependency but it isn't exist in SceneContext");
  }
  VerboseLog(Format("Total count of dependencies is {0}:", _dependencies.size()));
  for (auto* dependency : _dependencies) VerboseLog(TypeName(typeid(*dependency)));
}

// Requirements must not form a cycle, or the services in it would wait for each other forever.
Task<> Service::Load() {
  try {
    for (auto* dependency : _dependencies) co_await dependency->LoadAwaiter();
    SetState(ServiceState::Initializing);
    _started.TrySet(true);
    if (co_await WasCancelled(InitializeAsync())) {
      co_await NextFrame();  // throws Cancelled if the program is shutting down
      throw std::runtime_error(LogTag() + " was cancelled while it loaded");
    }
    SetState(ServiceState::Ready);
  } catch (const std::exception& exception) {
    LogException(exception);
    SetState(ServiceState::Failed);
  }
  // Also reached after a failure caught above, so dependents go on instead of waiting; they can
  // check State().
  _loaded.TrySet(true);
}

void Service::Dispose() {
  // Subscriptions end first, so an override of Terminate runs after they are disposed.
  _subscriptions.Dispose();
  Terminate();
}

void Service::SetState(ServiceState state) {
  if (state == _state) return;
  VerboseLog(Format("Change state from {0} to {1}", _state, state));
  _state = state;
}

std::string Service::Line(const char* level, const std::string& message) const {
  // Off the main thread the line is written without a frame number.
  if (!IsOnMainThread()) return Format("[{0}][{1}]: {2}", level, LogTag(), message);
  return Format("[{0}][{1}][{2}]: {3}", Time::Frame(), level, LogTag(), message);
}

void Service::Log([[maybe_unused]] const std::string& message) const {
#ifdef ENABLE_CORE_LOGGING
  Engine::Log::Info(Line("LOG", message));
#endif
}
void Service::LogWarning([[maybe_unused]] const std::string& message) const {
#ifdef ENABLE_CORE_LOGGING
  Engine::Log::Warning(Line("WARNING", message));
#endif
}
void Service::LogError(const std::string& message) const { Engine::Log::Error(Line("ERROR", message)); }
void Service::VerboseLog([[maybe_unused]] const std::string& message) const {
#ifdef ENABLE_CORE_LOGGING
  if (EnableVerboseLogging()) Engine::Log::Info(Format("[VERBOSE][{0}]: {1}", LogTag(), message));
#endif
}

}  // namespace Zolt::Core
