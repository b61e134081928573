#pragma once
#include <functional>
#include <string>

namespace Engine {

// Identical messages are logged only once, so that a failure in every frame does not flood the log.
void LogFailureOnce(const std::string& message);

// Call inside `catch (...)`: logs the current exception and `where()` with LogFailureOnce. Cancelled is ignored.
void ReportFailure(const std::function<std::string()>& where);

// Calls `action` and passes an exception from it to ReportFailure. `what` describes the action in the log.
template <class F>
void Attempt(const char* what, F&& action) {
  try {
    action();
  } catch (...) {
    ReportFailure([what] { return what; });
  }
}

}  // namespace Engine
