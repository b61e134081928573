#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include "engine/net/WebRequests.h"

namespace Engine {

// What stands behind the program's name when it is started.
struct LaunchOptions {
  bool IsHeadless = false;
  std::string Scene;   // another first scene than the game's own
  std::string Data;    // the persistent data folder; empty: the user's
  std::string Assets;  // where "assets" lies; empty: looked for
  std::string Script;
  glm::ivec2 Size{0};  // of the window or the pictures; 0: fitted to the display
  glm::vec4 Notch{0};  // left, top, right, bottom parts of the screen that something covers
  double Speed = 1;
  std::uint32_t Seed = 0;            // 0: a new one each time with a window, always the same without
  std::optional<double> Clock;       // seconds since 1970
  std::optional<double> ClockAhead;  // seconds after the end of the last run
  std::optional<Network> Network;

  static const char* Help();
  // Null with a line in `error` that says what to do.
  static std::optional<LaunchOptions> Parse(const std::vector<std::string>& words, std::string& error);
};

}  // namespace Engine
