#include "engine/input/EventSystem.h"
#include "engine/ui/GraphicRaycaster.h"
#include "framework/core/saves/Prefs.h"
#include "framework/core/util/InputUtility.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

class InputUtilityTests : public TestApplication {};

TEST_F(InputUtilityTests, InputReturnsWhenTheLastBlockIsReleased) {
  EXPECT_THROW((void)InputUtility::DisableEventSystem(), std::runtime_error);
  auto events = New<EventSystem>();
  {
    Subscription flight = InputUtility::DisableEventSystem();
    {
      Subscription tutorial = InputUtility::DisableEventSystem();
      EXPECT_FALSE(events->IsEnabled());
    }
    EXPECT_FALSE(events->IsEnabled());
  }
  EXPECT_TRUE(events->IsEnabled());

  Subscription lost = InputUtility::DisableEventSystem();
  InputUtility::ForceDebugDisposeEventSystem();
  EXPECT_TRUE(events->IsEnabled());
  lost.Dispose();  // already released by force, so it must not decrement
  Subscription next = InputUtility::DisableEventSystem();
  EXPECT_FALSE(events->IsEnabled());
}

TEST_F(InputUtilityTests, DisableUiInputDisablesTheRaycasterUntilReleased) {
  auto& raycaster = scene->Create("Canvas")->Add<GraphicRaycaster>();
  InputUtility::SetUiGraphicRaycaster(&raycaster);
  Subscription hold = InputUtility::DisableUiInput();
  EXPECT_FALSE(raycaster.IsEnabled());
  hold.Dispose();
  EXPECT_TRUE(raycaster.IsEnabled());
}

TEST_F(InputUtilityTests, DisposableCounterDecrementsOnceAndNeverBelowZero) {
  Property<int> watchers{0};
  DisposableCounter first(watchers);
  {
    DisposableCounter second(watchers);
    EXPECT_EQ(watchers, 2);
  }
  first.Dispose();
  first.Dispose();
  EXPECT_EQ(watchers, 0);
  DisposableCounter late(watchers);
  watchers = 0;
  late.Dispose();
  EXPECT_EQ(watchers, 0);
  EXPECT_EQ(problems.size(), 1u);
}

class PrefsTests : public TestApplication {};

TEST_F(PrefsTests, KeysArePrefixedAndTheFirstResultIsCached) {
  Prefs root("Root");
  Prefs child("Child", &root);
  EXPECT_EQ(child.GetInt("Level", 5), 5);
  EXPECT_EQ(child.GetInt("Level", 7), 5);
  child.SetInt("Level", 3);
  child.SetBool("Open", true);
  child.SetVector2("Place", {1.5f, -2});
  EXPECT_EQ(application.GetPreferences().GetInt("Root.Child.Level"), 3);
  EXPECT_EQ(child.GetInt("Open.b"), 1);

  Prefs nextRun("Root.Child");
  EXPECT_TRUE(nextRun.GetBool("Open"));
  EXPECT_EQ(nextRun.GetVector2("Place"), glm::vec2(1.5f, -2));
}

}  // namespace
}  // namespace Zolt::Core
