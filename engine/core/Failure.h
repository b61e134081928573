#pragma once
#include <functional>
#include <string>

namespace Engine {

// Call inside `catch (...)`: logs the current exception and `where()`. Identical messages are logged only once, so that
// a failure in every frame does not flood the log. Cancelled is ignored.
void ReportFailure(const std::function<std::string()>& where);

}  // namespace Engine
