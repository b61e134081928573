/*
 * Writes short text scripts, runs the demo on them headless through Host::Run, and judges each run
 * by its exit status, its two output streams and the objects and waits still counted in the
 * process. Play performs one whole run and Printed picks the sampled numbers out of the text it
 * returns. Counts taken after Play cover what outlived the run, as Host::Run has returned by then.
 */
#include <sstream>

#include "engine/host/Host.h"
#include "engine/platform/AtomicFile.h"
#include "framework/FrameworkComponents.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Zolt::Core {
namespace {

using Engine::AtomicFile, Engine::TaskScope, Engine::Host, Engine::Object;

// Soak test: runs the whole demo for several minutes while every panel is shown, hidden and interrupted.
class DemoTest : public ::testing::Test {
 protected:
  // A second Play in the same test uses the same data folder, so it starts from whatever the first
  // run stored there.
  std::string Play(const std::string& script) {
    AtomicFile::Write(folder / "script", script);
    testing::internal::CaptureStdout();
    testing::internal::CaptureStderr();
    const int status = Host::Run({"--headless", "--data", folder / "data", "--script", folder / "script"},
                                 {"demo", AddFrameworkComponents});
    std::string said = testing::internal::GetCapturedStdout();
    const std::string complained = testing::internal::GetCapturedStderr();
    EXPECT_EQ(status, 0) << complained;
    EXPECT_EQ(complained, "");
    return said;
  }
  // Gives the samples in the order of printing. For the name "objects", the line "objects = 12" is
  // cut after 7 + 3 characters and yields 12; other lines are skipped.
  static std::vector<long> Printed(const std::string& said, const std::string& name) {
    std::vector<long> values;
    std::istringstream lines(said);
    for (std::string line; std::getline(lines, line);)
      if (line.starts_with(name + " = ")) values.push_back(std::stol(line.substr(name.size() + 3)));
    return values;
  }
  TemporaryFolder folder;
};

TEST_F(DemoTest, LongRunLeaksNoObjectsTasksOrMemory) {
  const std::string round =
      "tap Buttons/Widgets\nwait 1\ntap Buttons/Texts\nwait 1\ntap Buttons/Panels\nwait 1\ntap All\n"
      "until 100 All panels came and went\ntap Panels/Window/Close\nwalk 2 -2\nwalk 0 1\nwait 20\n"
      "print objects\nprint tasks\nprint bytes\n";
  // Four rounds print four samples. The checks compare the last with index 1, so what the first
  // round allocates once does not count as growth.
  const std::string said = Play("wait 1\n" + round + round + round + round);
  const auto objects = Printed(said, "objects"), tasks = Printed(said, "tasks"), bytes = Printed(said, "bytes");
  ASSERT_EQ(objects.size(), 4u);
  // The number of running tweens varies a little between samples.
  EXPECT_NEAR(objects[3], objects[1], 12);
  EXPECT_NEAR(tasks[3], tasks[1], 1);
  EXPECT_NEAR(bytes[3], bytes[1], 16 * 1024) << "what the heap keeps for itself";
}

TEST_F(DemoTest, QuittingDuringAnimationsReleasesAllObjectsAndTasks) {
  // A complete first run, so that objects which stay alive after any run are already in the
  // baseline.
  Play("wait 1");
  const int objects = Object::Count();
  Play("wait 3\ntap Buttons/Panels\nwait 1\ntap All\nwait 5\n");  // quits while panels are animating
  EXPECT_EQ(Object::Count(), objects);
  EXPECT_EQ(TaskScope::CountAllWaits(), 0);
}

}  // namespace
}  // namespace Zolt::Core
