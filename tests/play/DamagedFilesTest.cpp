#include <random>

#include "engine/data/Assets.h"
#include "tests/play/PlayedGame.h"

namespace Tidewell {
namespace {

// Starts the game on a copy of the assets in which some files are truncated, have random bytes, or have values of the
// wrong type. The game may report errors and lack things; it must not crash. DamagedGameTest.cpp covers whole JSON.
class DamagedFiles : public ::testing::TestWithParam<const char*> {
 protected:
  DamagedFiles() {
    Assets::FindFolder();
    for (const auto& address : Assets::List("")) {
      if (address.find("/source/") != address.npos) continue;
      AtomicFile::Write(folder / ("assets/" + address), *Assets::Read(address));
      if (address.ends_with(".json") || address.ends_with(".glb")) addresses.push_back(address);
    }
    AtomicFile::Write(folder / "script", "wait 4\n");
  }

  std::string Damage(std::string text) {
    const auto any = [&](std::size_t end) { return end ? chance() % end : 0; };
    switch (any(4)) {
      case 0: return text.substr(0, any(text.size()));
      case 1:
        for (std::size_t i = any(20) + 1; i > 0 && !text.empty(); --i)
          text[any(std::min<std::size_t>(text.size(), 3000))] = char(any(256));
        return text;
      default:
        for (int i = 0; i < 3; ++i) {
          constexpr const char* Values[] = {"null",  "[]",   "{}",   "-1",        "1e99",
                                            "\"x\"", "true", "\"\"", "\"../..\"", "99999999999"};
          const auto colon = text.find(": ", any(text.size()));
          if (colon != text.npos)
            text.replace(colon + 2, text.find_first_of(",}\n", colon + 2) - colon - 2, Values[any(std::size(Values))]);
        }
        return text;
    }
  }

  // Empty unless the game crashed or a sanitizer ended it; a failed script does not count.
  std::string EndingOf(const char* scene) {
    return RunInChild([&] {
      if (!std::freopen("/dev/null", "w", stdout) || !std::freopen((folder / "errors").c_str(), "w", stderr)) _exit(1);
      Host::Run({"--headless", "--auto-tap", "ConsentPlay", "--scene", scene, "--assets", folder / "assets", "--data",
                 folder / "data", "--script", folder / "script"},
                {scene, AddGameComponents});
    });
  }

  void ExpectNoCrashes(const char* scene) {
    constexpr int Runs = 20, FilesPerRun = 3;
    for (int run = 0; run < Runs; ++run) {
      std::string damaged;
      std::map<std::string, std::string> whole;
      for (int i = 0; i < FilesPerRun; ++i) {
        const std::string& address = addresses[chance() % addresses.size()];
        const std::string path = folder / ("assets/" + address);
        whole.emplace(path, *AtomicFile::Read(path));
        AtomicFile::Write(path, Damage(*AtomicFile::Read(path)));
        damaged += " " + address;
      }
      EXPECT_EQ(EndingOf(scene), "") << "run " << run << " with" << damaged << "\n"
                                     << *AtomicFile::Read(folder / "errors");
      for (auto& [path, text] : whole) AtomicFile::Write(path, text);
    }
  }

  std::mt19937 chance{7};
  // In memory, because every file is flushed.
  TemporaryFolder folder{std::filesystem::exists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path()};
  std::vector<std::string> addresses;
};

TEST_P(DamagedFiles, NeverCrashTheGame) { ExpectNoCrashes(GetParam()); }

using DamagedMapFiles = DamagedFiles;

TEST_F(DamagedMapFiles, NeverCrashTheMap) {
  std::erase_if(addresses, [](const std::string& address) {
    return !address.ends_with(".json") || (address.find("map") == address.npos && address.find("Map") == address.npos);
  });
  // The taps collect, buy a road and a shop, and open the shop's popup.
  AtomicFile::Write(folder / "script",
                    "until 30 Load Module From Scene gameplay\nfinish GoToMap\nuntil 10 Load Module From Scene map\n"
                    "wait 2\ntap 510 1500\ntap 510 1290\ntap 350 1070\ntap 350 1070\nwait 4\n");
  ExpectNoCrashes("boot");
}

INSTANTIATE_TEST_SUITE_P(Scenes, DamagedFiles, ::testing::Values("boot", "demo"));

}  // namespace
}  // namespace Tidewell
