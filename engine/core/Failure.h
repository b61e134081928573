#pragma once
#include <functional>
#include <string>

namespace Engine {

// Identical messages are logged only once, so that a failure in every frame does not flood the log.
void LogFailureOnce(const std::string& message);

// Call inside `catch (...)`: logs the current exception and `where()` with LogFailureOnce. Cancelled is ignored.
void ReportFailure(const std::function<std::string()>& where);

}  // namespace Engine
