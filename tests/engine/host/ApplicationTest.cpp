/*
 * Checks that a subscriber's exception ends up in the log, without reaching the sender or keeping
 * later subscribers from their call.
 */
#include "engine/host/Application.h"
#include "tests/engine/platform/LogLines.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;

TEST(Application, ThrowingSubscriberIsLoggedAndTheLaterOnesAreStillCalled) {
  const TemporaryFolder folder;
  // The folder is declared first so that it outlives the application that uses it.
  Application application({.DataFolder = folder.Path()});
  const LogLines log;
  std::string calls;
  Subscriptions subscriptions;
  // The throwing subscriber must come first, or the second call would prove nothing.
  subscriptions += application.FocusChanged.Subscribe([](bool) { throw std::runtime_error("no focus"); });
  subscriptions += application.FocusChanged.Subscribe([&](bool hasFocus) { calls += hasFocus ? "gained " : "lost "; });
  subscriptions += application.Quitting.Subscribe([] { throw std::runtime_error("no end"); });
  subscriptions += application.Quitting.Subscribe([&] { calls += "quit"; });

  EXPECT_NO_THROW(application.SetFocus(false));
  EXPECT_NO_THROW(application.Quitting.Send());

  EXPECT_EQ(calls, "lost quit");
  EXPECT_THAT(log.Get(), ElementsAre(HasSubstr("no focus"), HasSubstr("no end")));
}

}  // namespace
}  // namespace Engine
