#include "engine/world/Template.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/tutorials/LinearTutorial.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "game/tutorials/TutorialIdCheckers.h"
#include "game/tutorials/TutorialPlayStateProxy.h"
#include "game/tutorials/TutorialsIterator.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {

namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

// What the test sees of the steps, and how it lets the waiting one complete.
struct StepLog {
  std::vector<std::string> Calls;
  Signal Continue;
};

// Waits for StepLog::Continue. A step whose object is named "Broken" throws instead.
class LoggedStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  void Construct(StepLog& log) { _log = &log; }
  void OnCompletedTutorial(bool isAfterSavedCompleted) override {
    _log->Calls.push_back((isAfterSavedCompleted ? "replay " : "done ") + Owner().Name());
    BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
  }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override {
    if (Owner().Name() == "Broken") throw std::runtime_error("no target");
    _log->Calls.push_back("wait " + Owner().Name());
    co_await _log->Continue.AsStream().WaitFirst(token);
  }

 private:
  StepLog* _log = nullptr;
};

constexpr const char* ThreeSteps =
    R"({ "components": { "LinearTutorial": { "_analyticAndSaveId": "first" } }, "children": {
  "A": { "components": { "LoggedStep": { "_isSaveStep": true, "_isSendAnalytic": true, "_analyticEventId": "a" } } },
  "Off": { "active": false, "components": { "LoggedStep": {} } },
  "B": { "components": { "LoggedStep": {} } },
  "C": { "components": { "LoggedStep": { "_isSaveStep": true } } } } })";

class LinearTutorialTest : public TestApplication {
 protected:
  LinearTutorialTest() {
    ComponentRegister::Add<LoggedStep>();
    program->BindInstance(log);
    program->BindInstance(profile);
    program->BindInstance(analytics);
    program->BindInstance(playedTime);
    program->BindInstance(mediator);
    program->BindInstance(playState);
    playedTime->Construct(*common, *profileService);
  }
  ~LinearTutorialTest() override { CloseModule(); }

  void OpenModule(std::initializer_list<std::string> tutorials) {
    module = New<Container>("module", program.Get());
    module->Bind<TutorialsIterator>();
    module->Bind<TutorialLinearIdCheckerRegister>();
    module->Run();
    root = scene->Create("Level");
    for (const std::string& text : tutorials) {
      Problems mistakes;
      Template::FromText(text, "Tutorial", mistakes)->Instantiate(*module, root.Get());
      for (const Problem& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    }
    Advance(Frame);
  }
  void CloseModule() {
    if (!module) return;
    std::exchange(module, nullptr)->Close();
    root->DestroyNow();
  }
  static std::string OneStep(const std::string& step, const std::string& id, bool isFirstOnly = false) {
    return R"({ "components": { "LinearTutorial": { "_analyticAndSaveId": ")" + id + R"(", "_isFirstShopOnly": )" +
           (isFirstOnly ? "true" : "false") + R"( } }, "children": { ")" + step +
           R"(": { "components": { "LoggedStep": { "_isSaveStep": true } } } } })";
  }
  std::vector<std::string> TakeCalls() { return std::exchange(log.Calls, {}); }
  long CountLines(std::string_view text) const {
    return std::ranges::count_if(lines, [&](const std::string& line) { return line.find(text) != line.npos; });
  }

  StepLog log;
  Ref<StepsCompletedProfile> profile = New<StepsCompletedProfile>();
  Ref<CommonProfile> common = New<CommonProfile>();
  Ref<ProfileService> profileService = New<ProfileService>();
  Ref<AnalyticsService> analytics = New<AnalyticsService>();
  Ref<PlayedTimeProvider> playedTime = New<PlayedTimeProvider>();
  Ref<ProfilesMediator> mediator = New<ProfilesMediator>();
  Ref<TutorialPlayStateProxy> playState = New<TutorialPlayStateProxy>();
  Ref<Container> program = New<Container>("boot");
  Ref<Container> module;
  Ref<SceneObject> root;
};

TEST_F(LinearTutorialTest, RestartReplaysTheSavedStepsAndPlaysTheUnsavedOnesAgain) {
  OpenModule({ThreeSteps});
  log.Continue.Send();
  log.Continue.Send();
  CloseModule();
  EXPECT_THAT(TakeCalls(), ElementsAre("wait A", "done A", "wait B", "done B", "wait C"))
      << "closing completes nothing";
  EXPECT_FALSE(playState->IsTutorialPlaying.Get());

  OpenModule({ThreeSteps});
  EXPECT_TRUE(playState->IsTutorialPlaying.Get());
  log.Continue.Send();
  log.Continue.Send();
  EXPECT_THAT(TakeCalls(), ElementsAre("replay A", "wait B", "done B", "wait C", "done C"));
  EXPECT_FALSE(playState->IsTutorialPlaying.Get());
  CloseModule();

  OpenModule({ThreeSteps});
  EXPECT_THAT(TakeCalls(), ElementsAre("replay A", "replay B", "replay C"));
  for (const char* event : {"Tutorial Start", "Tutorial Step Complete", "Tutorial Finish"})
    EXPECT_EQ(CountLines(event), 1) << event;
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(LinearTutorialTest, SavedIndexBeyondTheLastStepReplaysOnlyTheStepsThatExist) {
  profile->SaveIdAndCompletedStepsLocale.Set("first", 40);
  OpenModule({ThreeSteps});
  EXPECT_THAT(TakeCalls(), ElementsAre("replay A", "replay B", "replay C"));
}

TEST_F(LinearTutorialTest, FailingTutorialIsLoggedAndTheNextOnePlays) {
  OpenModule({OneStep("Broken", "broken"), OneStep("Next", "next")});
  log.Continue.Send();

  EXPECT_THAT(TakeCalls(), ElementsAre("wait Next", "done Next"));
  EXPECT_THAT(problems, ElementsAre(::testing::HasSubstr("no target")));
  EXPECT_FALSE(playState->IsTutorialPlaying.Get());
}

TEST_F(LinearTutorialTest, OfTwoFirstOnlyTutorialsTheSecondIsNeitherPlayedNorSaved) {
  OpenModule({OneStep("A", "a", true), OneStep("B", "b", true), OneStep("C", "c")});
  log.Continue.Send();

  EXPECT_THAT(TakeCalls(), ElementsAre("wait A", "done A", "wait C"));
  EXPECT_FALSE(profile->TutorialsStartTime.Contains("b"));
}

TEST_F(LinearTutorialTest, CheatCompletesThePlayingAndTheQueuedTutorials) {
  OpenModule({ThreeSteps, OneStep("Queued", "queued")});

  module->Get<TutorialsIterator>().CompletedAllDetectedLinearTutorial();
  Advance(2 * Frame);

  EXPECT_THAT(profile->CompletedTutorials, ElementsAre("first", "queued"));
  EXPECT_FALSE(playState->IsTutorialPlaying.Get());
}

TEST_F(LinearTutorialTest, DuplicateSaveIdIsLoggedForBothTutorials) {
  OpenModule({OneStep("A", "same"), OneStep("B", "same")});
  EXPECT_THAT(problems, ElementsAre(::testing::HasSubstr("duplicate old"), ::testing::HasSubstr("current duplicate")));
}

}  // namespace

}  // namespace Tidewell
