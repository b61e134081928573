#include <random>

#include "engine/data/Assets.h"
#include "tests/play/PlayedGame.h"

namespace Tidewell {
namespace {

// Copies of the shipped files, three of them damaged each time: cut short, with rubbish in them, or with values that mean
// nothing where they stand. The game may lack something then, but it never crashes.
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

  // The signal that ended it, or 0.
  int SignalOf(const char* scene) {
    const pid_t child = fork();
    if (child == 0) {
      if (!std::freopen("/dev/null", "w", stdout) || !std::freopen("/dev/null", "w", stderr)) _exit(1);
      Host::Run({"--headless", "--auto-tap", "ConsentPlay", "--scene", scene, "--assets", folder / "assets", "--data",
                 folder / "data", "--script", folder / "script"},
                {scene, AddGameComponents});
      _exit(0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    return WIFSIGNALED(status) ? WTERMSIG(status) : 0;
  }

  void ExpectNoCrashes(const char* scene) {
    for (int run = 0; run < 20; ++run) {
      std::string damaged;
      std::map<std::string, std::string> whole;
      for (int i = 0; i < 3; ++i) {
        const std::string& address = addresses[chance() % addresses.size()];
        const std::string path = folder / ("assets/" + address);
        whole.emplace(path, *AtomicFile::Read(path));
        AtomicFile::Write(path, Damage(*AtomicFile::Read(path)));
        damaged += " " + address;
      }
      EXPECT_EQ(SignalOf(scene), 0) << "run " << run << " with" << damaged;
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
