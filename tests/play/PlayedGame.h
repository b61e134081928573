#pragma once
#include "engine/host/Host.h"
#include "engine/platform/AtomicFile.h"
#include "game/Game.h"
#include "game/app/GameComponents.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/engine/platform/TemporaryFolder.h"

#include <sstream>

namespace Tidewell {

// Runs the shipped game headless from scripts. Successive runs share one data folder.
class PlayedGame : public ::testing::Test {
 protected:
  // Returns the run's standard output. A script that fails also fails the test.
  std::string Play(const std::string& script, const std::vector<std::string>& options = {}) {
    testing::internal::CaptureStdout();
    const int status = Run(script, options);
    std::string said = testing::internal::GetCapturedStdout();
    EXPECT_EQ(status, 0) << said;
    return said;
  }
  // For scripts that end with `kill`.
  void PlayUntilKilled(const std::string& script) {
    const bool isKilled = IsKilledInChild([&] {
      if (!std::freopen("/dev/null", "w", stdout)) return;
      Run(script);
    });
    ASSERT_TRUE(isKilled) << "the script didn't get that far";
  }
  // The values that `print NAME` wrote, in order.
  static std::vector<long> Printed(const std::string& said, const std::string& name) {
    std::vector<long> values;
    std::istringstream lines(said);
    for (std::string line; std::getline(lines, line);)
      if (line.starts_with(name + " = ")) values.push_back(std::stol(line.substr(name.size() + 3)));
    return values;
  }
  void PutSave(const std::string& section, const std::string& text) {
    AtomicFile::Write(folder / ("data/profiles/" + section + ".json"), text);
  }

  TemporaryFolder folder;
  bool IsHeadless = true;

  int Run(const std::string& script, const std::vector<std::string>& options = {}) {
    AtomicFile::Write(folder / "script.txt", script);
    std::vector<std::string> words = {"--data", folder / "data", "--script", folder / "script.txt"};
    if (IsHeadless) words.emplace_back("--headless");
    words.insert(words.end(), {"--auto-tap", "ConsentPlay"});
    words.insert(words.end(), options.begin(), options.end());
    return Host::Run(words, {"boot", AddGameComponents});
  }
};

}  // namespace Tidewell
