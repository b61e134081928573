#pragma once

#include <functional>
#include <string>

namespace Engine {

// Takes one finished line about something that went wrong and that the game survives.
using Report = std::function<void(const std::string& line)>;

}  // namespace Engine
