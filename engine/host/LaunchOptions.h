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
  bool isHeadless = false;
  std::string scene;   // another first scene than the game's own
  std::string data;    // the persistent data folder; empty: the user's
  std::string assets;  // where "assets" lies; empty: looked for
  std::string script;
  glm::ivec2 size{0};  // of the window or the pictures; 0: fitted to the display
  glm::vec4 notch{0};  // left, top, right, bottom parts of the screen that something covers
  double speed = 1;
  std::uint32_t seed = 0;            // 0: a new one each time with a window, always the same without
  std::optional<double> clock;       // seconds since 1970
  std::optional<double> clockAhead;  // seconds after the end of the last run
  std::optional<Network> network;

  static const char* Help();
  // Null with a line in `error` that says what to do.
  static std::optional<LaunchOptions> Parse(const std::vector<std::string>& words, std::string& error);
};

}  // namespace Engine
