#pragma once
#include <functional>
#include <string>

namespace Engine {

// For `catch (...)`: tells the log what was thrown, and where. Only once, for what fails every frame. A cancelled wait is
// no failure.
void ReportFailure(const std::function<std::string()>& where);

}  // namespace Engine
