/*
 * Checks the parts that run while the program starts: services that depend on each other, the
 * build information, the command line, scene loading, suppressed application events, timing logs
 * and container bindings. Service and scene tests start a task, advance the fixture's clock past
 * its waits, and compare the states and captured log lines. The others call the code directly.
 * Build information and the assets folder are shared by the whole process, so they are put back
 * after use, by the base fixture or by the test itself.
 */
#include "engine/data/Assets.h"
#include "engine/host/Build.h"
#include "engine/host/LaunchOptions.h"
#include "engine/platform/AtomicFile.h"
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "framework/core/app/ContainerExtensions.h"
#include "framework/core/app/MonoFacade.h"
#include "framework/core/app/SceneTools.h"
#include "framework/core/util/DebugStopwatch.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class StartUpTest : public TestApplication {};

struct FailingService : Service {
  Task<> InitializeAsync() override {
    co_await Seconds(1);
    throw std::runtime_error("out of order");
  }
};
// Waits on a request that is already cancelled, so its load ends by cancellation and not by an
// ordinary exception.
struct CancelledService : Service {
  Task<> InitializeAsync() override {
    CancellationSource request;
    request.Cancel();
    co_await Seconds(1, request);
  }
};
struct UnboundService : Service {};
struct DependentService : Service {
  std::vector<RequireService> Requirements() const override {
    return {RequireService::Of<FailingService>(), RequireService::Of<CancelledService>(),
            RequireService::Of<UnboundService>()};
  }
};

TEST_F(StartUpTest, ServiceWaitsForItsRequirementsAndLoadsEvenIfTheyFailAreCancelledOrAreMissing) {
  const auto dependent = New<DependentService>();
  const auto failing = New<FailingService>();
  const auto cancelled = New<CancelledService>();
  const std::vector<Service*> services{dependent.Get(), failing.Get(), cancelled.Get()};
  // Each service collects its dependencies before the first one loads. The dependent service is
  // first in the list, so it has to wait for services that start after it.
  for (auto* service : services) service->CollectDependencies(services);
  for (auto* service : services) service->Load().Forget();

  // At 0.9 seconds FailingService is still in its one-second wait. At 1.1 it has thrown, which
  // releases the dependent service.
  Advance(0.9);
  EXPECT_EQ(dependent->State(), ServiceState::WaitingForDependencies);
  Advance(0.2);

  EXPECT_EQ(failing->State(), ServiceState::Failed);
  EXPECT_EQ(cancelled->State(), ServiceState::Failed);
  EXPECT_EQ(dependent->State(), ServiceState::Ready);
  // The order follows the run: the missing service is noticed while dependencies are collected,
  // the cancellation comes next, and the exception after a full second.
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Trying to add UnboundService as dependency"),
                                    "CancelledService was cancelled while it loaded", "out of order"));
}

TEST_F(StartUpTest, GeneratedBuildInfoIsValidAndHasTheApplicationsVersion) {
  EXPECT_TRUE(BuildInfo::IsValid());
  EXPECT_EQ(BuildInfo::Version(), application.Version());
  EXPECT_EQ(BuildInfo::Type(), Build::IsRelease() ? BuildType::Release : BuildType::Development);
}

TEST_F(StartUpTest, MalformedBuildInfoFallsBackToDevelopment) {
  // BUILD_TYPE 0 alone means Release, as the incomplete text below shows. Development here means
  // that the second text is dropped as a whole and not used in part.
  for (const char* text : {"", R"({"BUILD_TYPE": 0, "VERSION": "7.0", "EIGHTH": 1})"}) {
    BuildInfo::UseText(text);
    EXPECT_EQ(BuildInfo::Type(), BuildType::Development) << text;
    EXPECT_EQ(BuildInfo::Version(), application.Version()) << text;
    EXPECT_FALSE(BuildInfo::IsValid());
  }
  BuildInfo::UseText(R"({"BUILD_TYPE": 0, "BRANCH": "", "COMMIT": "a", "DISTRIBUTOR": "b"})");
  EXPECT_EQ(BuildInfo::Type(), BuildType::Release) << "an incomplete text keeps its values";
  EXPECT_FALSE(BuildInfo::IsValid());
}

TEST_F(StartUpTest, OnlyAReleaseThatAPersonPlaysPrintsNoInfoLines) {
  const auto level = [](const std::vector<std::string>& words, bool isRelease) {
    std::string error;
    // The parsed options are dereferenced unchecked, so the words passed in must be valid.
    return LaunchOptions::Parse(words, error)->PrintedLevel(isRelease);
  };
  EXPECT_EQ(level({}, true), LogLevel::Warning);
  EXPECT_EQ(level({}, false), LogLevel::Info);
  EXPECT_EQ(level({"--headless"}, true), LogLevel::Info);
  EXPECT_EQ(level({"--script", "file"}, true), LogLevel::Info);
}

TEST_F(StartUpTest, EmptyDataFolderIsRefusedInsteadOfTakingThePlayersOwn) {
  std::string error;
  EXPECT_FALSE(LaunchOptions::Parse({"--data", ""}, error));
  EXPECT_THAT(error, HasSubstr("--data"));
}

TEST_F(StartUpTest, SceneWithoutTheNeededComponentStaysLoadedBesideTheActiveScene) {
  // Remembered because the assets folder is static state that later tests also use. It is restored
  // at the end, after the templates are forgotten.
  const std::string assets = Assets::Folder();
  AtomicFile::Write(folder / "assets/scenes/bare.json", R"({ "children": { "Stone": {} } })");
  Assets::FindFolder(folder / "assets");

  // Nobody awaits the task, so its failure shows up as a captured problem.
  SceneTools::LoadScene<SceneContext>({}, "bare").Forget();
  Advance(1);

  EXPECT_EQ(world->ActiveScene(), scene.Get());
  EXPECT_EQ(world->Scenes().size(), 2u);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Can't find component of type SceneContext in scene bare")));
  Template::ForgetAll();
  Assets::FindFolder(assets);
}

TEST_F(StartUpTest, FacadeEventStaysSuppressedUntilEveryDisableIsUndone) {
  auto& facade = scene->Create("MonoFacade")->Add<MonoFacade>();
  std::vector<MonoEventType> events;
  const Subscription subscription =
      facade.OnEventFired().Subscribe([&](MonoEventType event) { events.push_back(event); });

  // FocusLost is disabled by the helper and once more by the next line. Undoing the helper's part
  // leaves one disable, so the first loss of focus is still silent while the gain is sent.
  DisablePauseAndFocusEvents(facade);
  facade.DisableEvent(MonoEventType::FocusLost);
  application.Pause(true);
  EnablePauseAndFocusEvents(facade);
  application.SetFocus(false);
  application.SetFocus(true);
  facade.EnableEvent(MonoEventType::FocusLost);
  application.SetFocus(false);

  // Suppressed events are dropped and not sent later: neither the pause nor the first loss of
  // focus appears after the enabling.
  EXPECT_THAT(events, ElementsAre(MonoEventType::FocusGain, MonoEventType::FocusLost));
  // With no disable left to undo, one more enable throws.
  EXPECT_THROW(facade.EnableEvent(MonoEventType::FocusLost), std::runtime_error);
}

TEST_F(StartUpTest, TimingTreeIsLoggedOnceWithTheSlowestStepFirst) {
  {
    DebugStopwatch root("root");
    // Declared after `root`, so it is destroyed first and its time is already in the tree when
    // `root` ends.
    const DebugStopwatch step("step", root);
    Advance(3 * Frame);
  }
  EXPECT_THAT(lines, ElementsAre(testing::MatchesRegex("Elapsed=.*Child=1.* - root:\n--Elapsed=.*Frames=3 - step\n")));

  // The children are given as 5 and 20 ms and printed slowest first. Their sum is the 25 ms in
  // brackets, and the other 5 ms of the 30 belong to the root itself.
  EXPECT_EQ(DebugStopwatch::Describe({"root", 2, 30, {{"quick", 0, 5, {}}, {"slow", 2, 20, {}}}}),
            "Elapsed=30ms; Frames=2; Child=2 (25ms) - root:\n"
            "--Elapsed=20ms; Frames=2 - slow\n"
            "--Elapsed=5ms; Frames=0 - quick\n");
}

TEST_F(StartUpTest, CustomClassWithAnIdAnswersToItsInterfaceWithAndWithoutIt) {
  struct IBell {
    virtual ~IBell() = default;
  };
  struct Bell : Object, IBell {};
  const auto container = New<Container>();
  BindCustomClass<Bell, IBell>(*container, std::string("DOOR"));

  // The conversion to IBell* makes the comparisons below test for one and the same instance. The
  // class itself is found under its id alone, so the last lookup returns null.
  IBell* bell = &container->Get<Bell>("DOOR");
  EXPECT_EQ(container->TryGet<IBell>("DOOR"), bell);
  EXPECT_EQ(container->TryGet<IBell>(), bell);
  EXPECT_EQ(container->TryGet<Bell>(), nullptr);
}

}  // namespace
}  // namespace Zolt::Core
