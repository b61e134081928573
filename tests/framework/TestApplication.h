#pragma once
#include "engine/host/Application.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/network/InternetTime.h"
#include "tests/engine/TestWorld.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Zolt::Core {

// A program to stand in: an empty data folder, a local network, a world, and time that a test advances. It is the noon
// of a day in 2026. Lines that go to the log are kept, not shown.
class TestApplication : public Engine::TestWorld {
 protected:
  TestApplication() : folder(MemoryFolder()), application({.DataFolder = folder.Path()}) {
    Time::Control() = {};
    Time::Control().wall = [this] { return Noon.ToUnixSeconds() + Time::UnscaledNow() + clockShift; };
    InternetTime::Forget();
    Log::SetQuiet(true);
    Log::Listen([this](LogLevel level, const std::string& line) {
      (level == LogLevel::Info ? lines : problems).push_back(line);
    });
  }
  ~TestApplication() override {
    Log::Listen(nullptr);
    Log::SetQuiet(false);
    BuildInfo::UseText(std::nullopt);
    Time::Control() = {};
  }

  void Advance(double seconds) {
    for (double left = seconds; left > 1e-6; left -= Frame) {
      application.Update(Frame);
      world->Advance(Frame);
    }
  }
  static void BuildAs(const std::string& version, const std::string& type = "Development") {
    BuildInfo::UseText(R"({"VERSION": ")" + version + R"(", "BUILD_TYPE": ")" + type + R"("})");
  }

  const DateTime Noon = DateTime::Utc(2026, 6, 15, 12);
  double clockShift = 0;  // somebody has set the device's clock: seconds ahead
  TemporaryFolder folder;
  Application application;
  std::vector<std::string> lines, problems;  // problems: warnings and errors

 private:
  // Saves are flushed: in memory that costs nothing.
  static std::filesystem::path MemoryFolder() {
    return std::filesystem::exists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path();
  }
};

}  // namespace Zolt::Core
