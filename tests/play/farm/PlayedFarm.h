#pragma once
#include "engine/data/Assets.h"
#include "game/app/GameComponents.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/play/GameClock.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {

// The whole game running headless, played by a Farmer and checked by a Ledger.
class PlayedFarm {
 public:
  explicit PlayedFarm(const LaunchOptions& options) : Host(WithConsent(options), {"boot", AddGameComponents}) {}

  // Plays until `isOver` or for at most `seconds`. Returns false on time-out.
  template <class Condition>
  bool PlayUntil(Condition isOver, double seconds) {
    for (int frames = static_cast<int>(seconds * FramesPerSecond); frames > 0 && !isOver(); --frames) Frame();
    return isOver();
  }
  void Play(double seconds) {
    PlayUntil([] { return false; }, seconds);
  }
  // Runs without input until a farm is open and the loading screen is hidden.
  void Open() {
    constexpr double Loading = 10, LastOfTheScreen = 0.5;
    Wait(Loading, [this] { return View.Look(Host.GetWorld()); });
    Wait(LastOfTheScreen, [] { return false; });
    View.RefreshNow(Host.GetWorld());
  }

  Host Host;
  Farmer Farmer{Host};
  Ledger Ledger;
  FarmView View;
  int FramesPerSecond = 60;

 private:
  static LaunchOptions WithConsent(LaunchOptions options) {
    options.AutoTap = "ConsentPlay";
    return options;
  }

  template <class Condition>
  void Wait(double seconds, Condition isOver) {
    for (int frames = static_cast<int>(seconds * FramesPerSecond); frames > 0 && !isOver(); --frames)
      Host.Frame(1.0f / FramesPerSecond);
  }
  void Frame() {
    Host.Frame(1.0f / FramesPerSecond);
    Farmer.Play();
    Ledger.Watch(Host.GetWorld());
  }
};

// Fails on any logged error. Set QUILLMOOR_VERBOSE=1 to print the game's log.
class FarmTest : public ::testing::Test {
 protected:
  FarmTest() {
    Assets::FindFolder();
    Log::SetQuiet(!std::getenv("QUILLMOOR_VERBOSE"));
    Log::Listen([](LogLevel level, const std::string& line) {
      if (level >= LogLevel::Error) ADD_FAILURE() << line;
    });
  }
  ~FarmTest() override {
    Log::Listen({});
    Log::SetQuiet(false);
  }
  LaunchOptions Options(int seed = 1) const {
    LaunchOptions options;
    options.IsHeadless = true;
    options.Data = _folder.Path();
    options.Seed = static_cast<std::uint32_t>(seed);
    StartAtNoon(options);
    return options;
  }
  std::string Folder() const { return _folder.Path(); }
  std::string File(const std::string& name) const { return _folder / name; }

 private:
  TemporaryFolder _folder;
};

}  // namespace Tidewell
