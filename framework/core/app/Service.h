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

// Another service, or whatever implements an interface, that must have ended its load before this one begins.
struct RequireService {
  std::string Name;
  bool atleastOne = true;
  bool (*Fits)(const Service&) = nullptr;

  template <class T>
  static RequireService Of(bool atleastOne = true);
};

// Base of every long-lived service. Each is loaded once, when those it needs have been, whatever became of them.
class Service : public Object {
 public:
  // What this class needs. Classes derived from a service with needs of its own add to the base's list.
  virtual std::vector<RequireService> Requirements() const { return {}; }
  virtual std::string LogTag() const { return TypeName(typeid(*this)); }
  virtual void Terminate() { SetState(ServiceState::Disabled); }

  ServiceState State() const { return _state; }
  Completion<bool>::Awaiter LoadAwaiter() const { return _loaded.Get(); }
  Completion<bool>::Awaiter StartAwaiter() const { return _started.Get(); }

  void CollectDependencies(const std::vector<Service*>& services);
  // Never fails; failures end in the state Failed.
  Task<> Load();
  const std::vector<Service*>& Dependencies() const { return _dependencies; }
  void Dispose();

 protected:
  virtual bool EnableVerboseLogging() const { return false; }
  virtual Task<> InitializeAsync() { return {}; }

  bool IsOnMainThread() const { return std::this_thread::get_id() == _mainThread; }
  Subscriptions& Disposers() { return _disposers; }
  void AddDisposer(Subscription subscription) { _disposers.Add(std::move(subscription)); }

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

  std::vector<Service*> _dependencies;  // each once, in the order in which they were found
  Completion<bool> _loaded;
  Completion<bool> _started;
  Subscriptions _disposers;
  std::thread::id _mainThread;
  ServiceState _state = ServiceState::Disabled;
};

template <class T>
RequireService RequireService::Of(bool atleastOne) {
  return {TypeName<T>(), atleastOne,
          [](const Service& service) { return dynamic_cast<const T*>(&service) != nullptr; }};
}

}  // namespace Zolt::Core
