#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include "engine/core/Log.h"
#include "engine/net/WebRequests.h"

namespace Engine {

// The parsed command line. Help() describes the options.
struct LaunchOptions {
  bool IsHeadless = false;
  bool ChecksData = false;
  std::string Scene;   // overrides the game's first scene
  std::string Data;    // the persistent data folder; empty: the user's
  std::string Assets;  // the assets folder; empty: searched for
  std::string Script;
  std::string AutoTap;  // name of an element to tap if it appears during start-up
  glm::ivec2 Size{0};   // of the window or the pictures; 0: fitted to the display
  glm::vec4 Notch{0};   // covered pixels at the left, top, right and bottom
  double Speed = 1;
  std::uint32_t Seed = 0;            // 0: random with a window, fixed when headless
  std::optional<double> Clock;       // seconds since 1970
  std::optional<double> ClockAhead;  // seconds after the end of the last run
  std::optional<Network> Network;

  // A first scene other than the game's own keeps its data in a subfolder of its name.
  std::string DataFolderPath(const std::string& gamesFirstScene) const;
  // A release that a person plays prints only warnings and errors.
  LogLevel PrintedLevel(bool isRelease) const {
    return isRelease && !IsHeadless && Script.empty() ? LogLevel::Warning : LogLevel::Info;
  }

  static const char* Help();
  // Returns nullopt and sets `error` to a one-line message if the arguments are invalid.
  static std::optional<LaunchOptions> Parse(const std::vector<std::string>& words, std::string& error);
};

}  // namespace Engine
