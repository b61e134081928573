/*
 * Checks the path from a vibration request to the haptics layer, first through the service and its
 * profile setting, then through the buttons of the debug page. Both tests compare the names that
 * FakeHaptics recorded, in order.
 */
#include "framework/services/vibration/VibrationService.h"

#include "framework/services/vibration/VibrationDebug.h"
#include "tests/framework/debug/GuiPageTest.h"
#include "tests/framework/services/ServiceTest.h"
#include "tests/framework/services/vibration/FakeHaptics.h"

namespace Zolt::Core {

using VibrationServiceTest = ServiceTest;

TEST_F(VibrationServiceTest, PlaysEachPatternOnlyWhileTheSettingIsEnabled) {
  auto& profile = Add<CommonProfile>();
  auto& haptics = Add<FakeHaptics>();
  container->Bind<VibrationService>();
  auto& vibration = Load<VibrationService>();

  profile.Vibration = VibrationState::Disabled;
  // Were this call not suppressed, "pop" would come before "default" in the list below.
  vibration.Vibrate(VibrationType::Pop);
  profile.Vibration = VibrationState::Enabled;
  // Five values go in and four patterns come out, so one value must play nothing.
  for (int type = 0; type <= 4; ++type) vibration.Vibrate(static_cast<VibrationType>(type));

  EXPECT_THAT(haptics.Played, testing::ElementsAre("default", "pop", "peek", "nope"));
  EXPECT_EQ(Count(lines, "Device android version detected: 34"), 1);
}

using VibrationDebugTest = GuiPageTest;

TEST_F(VibrationDebugTest, EachButtonPlaysItsPattern) {
  // Its default setting must allow vibration, or the taps would record nothing.
  const auto profile = New<CommonProfile>();
  const auto haptics = New<FakeHaptics>();
  const auto vibration = New<VibrationService>();
  vibration->Construct(*profile, haptics.Get());
  const auto page = New<VibrationDebug>();
  page->Construct(*vibration);
  draw = [&] { page->Draw(prefs); };

  for (const char* button : {"Nope", "Peek", "Pop", "Default"}) gui.Tap(button);

  EXPECT_THAT(haptics->Played, testing::ElementsAre("nope", "peek", "pop", "default"));
}

}  // namespace Zolt::Core
