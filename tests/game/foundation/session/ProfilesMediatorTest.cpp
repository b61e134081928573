/*
 * Drives the autosave timer through simulated time and recognizes a save by the "Save profiles"
 * line it logs.
 */
#include "framework/core/saves/ProfileSaverService.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

class ProfilesMediatorTests : public TestApplication {
 protected:
  ProfilesMediatorTests() {
    config->AutoSaveCooldown = 10;
    mediator->Construct(*config, *saver);
  }
  auto Saves() const { return std::count(lines.begin(), lines.end(), "[ProfilesMediator] Save profiles"); }

  Ref<ApplicationConfig> config = New<ApplicationConfig>();
  Ref<ProfileSaverService> saver = New<ProfileSaverService>();
  Ref<ProfilesMediator> mediator = New<ProfilesMediator>();
};

TEST_F(ProfilesMediatorTests, AutosavesAtTheIntervalOnceStarted) {
  Advance(30);
  EXPECT_EQ(Saves(), 0);
  mediator->TryStartTimer();
  mediator->TryStartTimer();
  Advance(25);
  EXPECT_EQ(Saves(), 2);
  mediator->Save();  // restarts the interval
  // Without the restart, the 5 s already run would make the next save due in 5 more, inside these
  // 9 s.
  Advance(9);
  EXPECT_EQ(Saves(), 3);
  Advance(1.1);
  EXPECT_EQ(Saves(), 4);
  world->Advance(35);  // one very long frame causes only one save
  // The 35 s frame leaves no debt behind, so no further save follows within 9 s.
  Advance(9);
  EXPECT_EQ(Saves(), 5);
}

}  // namespace
}  // namespace Tidewell
