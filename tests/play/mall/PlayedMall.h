#pragma once
#include "engine/core/FrameLoop.h"
#include "engine/data/Assets.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/Popup.h"
#include "game/app/GameComponents.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/play/GameClock.h"
#include "tests/play/Steering.h"
#include "tests/play/mall/MallEvents.h"
#include "tests/play/mall/MallSave.h"

namespace Tidewell {

struct MallHost {
  explicit MallHost(const LaunchOptions& options) : Host(options, {"boot", AddGameComponents}) {}
  Host Host;
};

// One run of the whole game in mall mode, headless and steered by the test. The mall is open after construction.
class PlayedMall : public MallHost, public Steering {
 public:
  // `beforeStart` runs before the first frame, when loaded configuration can still be replaced.
  explicit PlayedMall(const LaunchOptions& options, const std::function<void()>& beforeStart = {},
                      MallEvents events = MallEvents::Off)
      : MallHost(options), Steering(Host) {
    if (events == MallEvents::Off) SetEventWeights({});
    if (beforeStart) beforeStart();
    WaitForMall();
  }
  // Saves, as when the player closes the game.
  ~PlayedMall() { Host.GetApplication().Quitting.Send(); }

  // Null on the map.
  PlayerCharacter* Player() { return CurrentScene().FindFirst<PlayerCharacter>(false); }
  // Returns when the loading screen is gone.
  void WaitForMall() {
    EXPECT_TRUE(IdleUntil([this] { return Player() != nullptr; }, 10));
    Idle(1);
  }

  // Closes every popup once it has appeared. Offers open by themselves and block the joystick.
  bool ClosesPopups = false;

 private:
  void ClosePopups() {
    for (Panel* panel : std::vector(Get<PanelHelper>().Panels().Items())) {
      if (!dynamic_cast<PopupBase*>(panel) || panel->State() != PanelState::Show) continue;
      panel->Hide();
      ReleaseStick();  // the popup has ended the joystick's drag
    }
  }

  Subscription _closing = FrameLoop::Get().EveryUpdate.Subscribe([this] {
    if (ClosesPopups) ClosePopups();
  });
};

// Fails on any logged error but the one that every waiting visitor causes. Set QUILLMOOR_VERBOSE=1 to print the game's
// log.
class MallTest : public ::testing::Test {
 protected:
  MallTest() {
    Assets::FindFolder();
    Log::SetQuiet(!std::getenv("QUILLMOOR_VERBOSE"));
    Log::Listen([](LogLevel level, const std::string& line) {
      if (level >= LogLevel::Error && line.find("Not implemented properly") == line.npos) ADD_FAILURE() << line;
    });
  }
  ~MallTest() override {
    Log::Listen({});
    Log::SetQuiet(false);
  }
  LaunchOptions Options(int seed = 1) const {
    LaunchOptions options;
    options.IsHeadless = true;
    options.Scene = "mall";
    options.Data = Folder();
    options.AutoTap = "ConsentPlay";
    options.Seed = static_cast<std::uint32_t>(seed);
    StartAtNoon(options);
    return options;
  }
  std::string Folder() const { return _folder.Path(); }

 private:
  TemporaryFolder _folder;
};

}  // namespace Tidewell
