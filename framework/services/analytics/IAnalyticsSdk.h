#pragma once
#include <future>
#include <variant>

#include "framework/Framework.h"

// The two interfaces that a publisher implements with an analytics and crash-reporting SDK. All calls are made on the
// main thread and must return at once.

namespace Zolt::Core {

enum class DependencyStatus { Available, UnavailableDisabled, UnavailableMissing, UnavailableOther };
ENUM_NAMES(DependencyStatus, Available, UnavailableDisabled, UnavailableMissing, UnavailableOther)

struct IAnalyticsSdk {
  struct Parameter {
    std::string Name;
    std::variant<std::string, double> Value;
    bool operator==(const Parameter&) const = default;
  };

  virtual ~IAnalyticsSdk() = default;
  // The result, or an exception, may be set from any thread.
  virtual std::future<DependencyStatus> CheckAndFixDependenciesAsync() = 0;
  virtual void SetAnalyticsCollectionEnabled(bool isEnabled) = 0;
  virtual void SetUserId(const std::string& id) = 0;
  virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
  virtual void LogEvent(const std::string& name, const std::vector<Parameter>& parameters) = 0;
};

struct ICrashReporter {
  virtual ~ICrashReporter() = default;
  virtual void SetUserId(const std::string& id) = 0;
  virtual void LogException(const std::string& description) = 0;
};

}  // namespace Zolt::Core
