#pragma once
#include "engine/host/Application.h"
#include "framework/core/app/BuildInfo.h"
#include "framework/core/network/InternetTime.h"
#include "tests/engine/TestWorld.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Zolt::Core {

// Fixture with an Application: an empty data folder, the local network, a world, and a clock that starts at `Noon` and
// moves only in Advance. Log lines are captured instead of printed.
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
  double clockShift = 0;  // seconds by which the device's clock is ahead
  TemporaryFolder folder;
  Application application;
  std::vector<std::string> lines, problems;  // problems: warnings and errors

 private:
  // Saves call fsync, which is free on tmpfs.
  static std::filesystem::path MemoryFolder() {
    return std::filesystem::exists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path();
  }
};

}  // namespace Zolt::Core
