#pragma once
#include <string>
#include <thread>
#include <vector>

#include "framework/Framework.h"

namespace Zolt::Core {

enum class ServiceState {
  Disabled = 0,  // not loaded yet, or terminated
  WaitingForDependencies = 1,
  Initializing = 2,
  Failed = 3,
  Ready = 4,
};
ENUM_NAMES(ServiceState, Disabled, WaitingForDependencies, Initializing, Failed, Ready)

inline bool IsReady(ServiceState state) { return state == ServiceState::Ready; }
inline bool IsInitializing(ServiceState state) {
  return state == ServiceState::WaitingForDependencies || state == ServiceState::Initializing;
}
inline bool IsDisabled(ServiceState state) { return state == ServiceState::Disabled || state == ServiceState::Failed; }

class Service;

// A start-up dependency: every service that is a T must finish loading before the dependent one starts.
struct RequireService {
  std::string Name;
  bool AtleastOne = true;
  bool (*Fits)(const Service&) = nullptr;

  template <class T>
  static RequireService Of(bool atleastOne = true);
};

// Base of the services that live as long as the program. Each is loaded once, after its requirements have finished
// loading, successfully or not.
class Service : public Object {
 public:
  // The services to load first. An override should include its base class's list.
  virtual std::vector<RequireService> Requirements() const { return {}; }
  virtual std::string LogTag() const { return TypeName(typeid(*this)); }
  virtual void Terminate() { SetState(ServiceState::Disabled); }

  ServiceState State() const { return _state; }
  Completion<bool>::Awaiter LoadAwaiter() const { return _loaded.Get(); }
  Completion<bool>::Awaiter StartAwaiter() const { return _started.Get(); }

  void CollectDependencies(const std::vector<Service*>& services);
  // If InitializeAsync fails or is cancelled, this is logged and the state is Failed.
  Task<> Load();
  const std::vector<Service*>& Dependencies() const { return _dependencies; }
  void Dispose();

 protected:
  virtual bool EnableVerboseLogging() const { return false; }
  virtual Task<> InitializeAsync() { return {}; }

  bool IsOnMainThread() const { return std::this_thread::get_id() == _mainThread; }
  Subscriptions& Disposers() { return _subscriptions; }
  void AddDisposer(Subscription subscription) { _subscriptions.Add(std::move(subscription)); }

  void Log(const std::string& message) const;
  void Log(bool condition, const std::string& message) const {
    if (condition) Log(message);
  }
  void LogWarning(const std::string& message) const;
  void LogWarning(bool condition, const std::string& message) const {
    if (condition) LogWarning(message);
  }
  void LogError(const std::string& message) const;
  void LogException(const std::exception& exception) const { Engine::Log::Exception(exception.what()); }
  void VerboseLog(const std::string& message) const;

 private:
  void SetState(ServiceState state);
  std::string Line(const char* level, const std::string& message) const;

  std::vector<Service*> _dependencies;  // unique, in order of discovery
  Completion<bool> _loaded;
  Completion<bool> _started;
  Subscriptions _subscriptions;
  std::thread::id _mainThread;
  ServiceState _state = ServiceState::Disabled;
};

template <class T>
RequireService RequireService::Of(bool atleastOne) {
  return {TypeName<T>(), atleastOne,
          [](const Service& service) { return dynamic_cast<const T*>(&service) != nullptr; }};
}

}  // namespace Zolt::Core
