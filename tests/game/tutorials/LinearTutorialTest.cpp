/*
 * Plays tutorials made from inline JSON in a small but real set of containers, profiles and
 * services, and checks which steps wait, complete or are replayed. The program container and the
 * profiles last for the whole test, while the module and its scene objects can be closed and
 * opened again to act as a restart. Steps write to a shared StepLog and wait for its signal, so a
 * test moves a tutorial on by sending it. The last tests cover the id checkers, the save id
 * generator and the register of tutorial UI objects.
 */
#include "engine/data/JsonText.h"
#include "engine/platform/AtomicFile.h"
#include "engine/world/Template.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/goals/FarmConditionKinds.h"
#include "game/foundation/config/ApplicationConfig.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/metamap/tutorial/MetaMapTutorialUiHexCollectIndicator.h"
#include "game/tutorials/LinearTutorial.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "game/tutorials/TutorialIdCheckers.h"
#include "game/tutorials/TutorialInstaller.h"
#include "game/tutorials/TutorialsIterator.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {

namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

// What the test sees of the steps, and how it lets the waiting one complete.
struct StepLog {
  std::vector<std::string> Calls;
  // One Send completes only the step that is waiting at that moment. The step that starts as a
  // result needs a Send of its own.
  Signal Continue;
};

// Waits for StepLog::Continue. A step whose object is named "Broken" throws instead.
class LoggedStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  // Called by injection. The log is not owned and must outlive the step.
  void Construct(StepLog& log) { _log = &log; }
  // The flag tells a step completed in this run ("done") from one that an earlier run had saved
  // ("replay").
  void OnCompletedTutorial(bool isAfterSavedCompleted) override {
    _log->Calls.push_back((isAfterSavedCompleted ? "replay " : "done ") + Owner().Name());
    BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
  }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override {
    // Throws before anything is logged, so a broken step leaves no trace in Calls.
    if (Owner().Name() == "Broken") throw std::runtime_error("no target");
    _log->Calls.push_back("wait " + Owner().Name());
    // The token ends the wait when the module closes, so a step cut off that way logs no "done".
    co_await _log->Continue.AsStream().WaitFirst(token);
  }

 private:
  StepLog* _log = nullptr;
};

// Only A and C save progress, so leaving during B or C resumes at B. Off is inactive and is not
// collected as a step. A alone sends analytics.
constexpr const char* ThreeSteps =
    R"({ "components": { "LinearTutorial": { "_analyticAndSaveId": "first" } }, "children": {
  "A": { "components": { "LoggedStep": { "_isSaveStep": true, "_isSendAnalytic": true, "_analyticEventId": "a" } } },
  "Off": { "active": false, "components": { "LoggedStep": {} } },
  "B": { "components": { "LoggedStep": {} } },
  "C": { "components": { "LoggedStep": { "_isSaveStep": true } } } } })";

class LinearTutorialTest : public TestApplication {
 protected:
  LinearTutorialTest() {
    // The templates name LoggedStep by its type, so it has to be registered before the first of
    // them is read.
    ComponentRegister::Add<LoggedStep>();
    program->BindInstance(log);
    program->BindInstance(profile);
    program->BindInstance(analytics);
    program->BindInstance(playedTime);
    program->BindInstance(mediator);
    program->BindInstance(playState);
    program->BindInstance(common);
    program->BindInstance(modules);
    program->Bind<CurrencyProfile>();
    program->Bind<CurrencyStorage>();
    program->Bind<GoalsProfile>();
    program->Bind<FarmConditionKinds>();
    program->Bind<GameConditionsController>();
    playedTime->Construct(*common, *profileService);
    All<ProfileSection> sections;
    sections.assign({profile.Get(), common.Get()});
    profileService->Construct(sections, *common, nullptr);
    saver->Construct(*common, *profileService, *modules);
    mediator->Construct(*config, *saver);
    // The saver was constructed on top of the profile service, so the profiles are loaded first.
    for (Service* service : {static_cast<Service*>(profileService.Get()), static_cast<Service*>(saver.Get())})
      service->Load().Forget();
  }
  // Closes the module while the log and the services that its steps refer to still exist.
  ~LinearTutorialTest() override { CloseModule(); }

  // Starts a module over the surviving profiles and adds the tutorials in the order given, which
  // is the order they are expected to play in. The module runs before the templates are
  // instantiated, and the frame at the end lets the first tutorial begin. Mistakes in a template
  // fail the test here instead of showing up later as absent calls.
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
    // The member is emptied before Close runs, so a repeated call, such as the one from the
    // destructor, returns early. The container closes before the scene objects are destroyed.
    std::exchange(module, nullptr)->Close();
    root->DestroyNow();
  }
  // Builds a tutorial with a single step that saves. The step's object name is what appears in
  // Calls, and the id is the key its progress is saved under.
  static std::string OneStep(const std::string& step, const std::string& id, bool isFirstOnly = false) {
    return R"({ "components": { "LinearTutorial": { "_analyticAndSaveId": ")" + id + R"(", "_isFirstShopOnly": )" +
           (isFirstOnly ? "true" : "false") + R"( } }, "children": { ")" + step +
           R"(": { "components": { "LoggedStep": { "_isSaveStep": true } } } } })";
  }
  // Empties the log as well, so the next check sees only what happened since this one.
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
  Ref<ModuleHistory> modules = New<ModuleHistory>();
  Ref<ProfileSaverService> saver = New<ProfileSaverService>();
  Ref<ApplicationConfig> config = New<ApplicationConfig>();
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

  // B was completed in the first run but does not save, so the saved progress still points to A
  // and B has to be played again.
  OpenModule({ThreeSteps});
  EXPECT_TRUE(playState->IsTutorialPlaying.Get());
  log.Continue.Send();
  log.Continue.Send();
  EXPECT_THAT(TakeCalls(), ElementsAre("replay A", "wait B", "done B", "wait C", "done C"));
  EXPECT_FALSE(playState->IsTutorialPlaying.Get());
  CloseModule();

  OpenModule({ThreeSteps});
  // C saves, and its progress covers the steps before it, so B is now replayed too although it
  // never saved by itself.
  EXPECT_THAT(TakeCalls(), ElementsAre("replay A", "replay B", "replay C"));
  // Counted over all three runs: resuming must not send a second start, and a replay must not send
  // a step or finish event again.
  for (const char* event : {"Tutorial Start", "Tutorial Step Complete", "Tutorial Finish"})
    EXPECT_EQ(CountLines(event), 1) << event;
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(LinearTutorialTest, StepOfATaskThatIsDoneCompletesUnseenAndReportsNoTime) {
  // Half an hour has been played already, so a duration taken from the total time would not match
  // the 3 seconds expected below.
  common->PlayedTimeMilliseconds = 1'800'000;
  auto& boosts = program->Get<GoalsProfile>().CollectedBuffs;
  const auto tutorial = [](const std::string& id) {
    return R"({ "components": { "LinearTutorial": { "_analyticAndSaveId": ")" + id + R"(" },
      "TutorialTask": { "_doneWhen": { "$type": "CollectBuffsConditionData", "_countBuffs": 1 } } }, "children": {
      "A": { "components": { "LoggedStep": { "_isSendAnalytic": true, "_analyticEventId": "a" } } } } })";
  };
  OpenModule({tutorial("in the middle"), tutorial("ahead")});
  Advance(3);
  // Meets the condition of both tasks at once. The first tutorial is waiting in its step and the
  // second has not begun.
  boosts = 1;
  Advance(Frame);

  // No Send was needed. The second tutorial logs "done" without a "wait" before it, because its
  // step never started.
  EXPECT_THAT(TakeCalls(), ElementsAre("wait A", "done A", "done A"));
  // The first step lasted the 3 seconds advanced above, and the skipped one reports 0.
  EXPECT_EQ(CountLines(R"("duration_gametime":3})"), 1);
  EXPECT_EQ(CountLines(R"("duration_gametime":0})"), 1);
}

TEST_F(LinearTutorialTest, StepsOfATaskBeginOnceThePlayerHasItsPrice) {
  OpenModule(
      {R"({ "components": { "LinearTutorial": { "_analyticAndSaveId": "dear" }, "TutorialTask": { "_price": 40 } },
                   "children": { "A": { "components": { "LoggedStep": {} } } } })"});
  auto& balance = program->Get<CurrencyStorage>();
  // One short of the price of 40, so the step must not start yet. The next coin makes the balance
  // equal to the price, which is enough.
  balance.AddCurrency(ConsumableCurrencyTypes::Money, 39, {"test", "test"});
  Advance(Frame);
  EXPECT_THAT(TakeCalls(), IsEmpty());

  balance.AddCurrency(ConsumableCurrencyTypes::Money, 1, {"test", "test"});
  Advance(Frame);
  EXPECT_THAT(TakeCalls(), ElementsAre("wait A"));
}

TEST_F(LinearTutorialTest, StepIsSavedTogetherWithTheRestOfWhatCompletesIt) {
  OpenModule({ThreeSteps});

  log.Continue.Send();
  // Send has already completed step A, so a save made inside it would lack this value. The frame
  // that follows gives the delayed save its turn.
  common->PurchasesCounter = 7;  // the purchase that completes the step goes on after its notification
  Advance(Frame);

  // Writing goes on in the background, so the files can be read only after this wait.
  profileService->WaitForDisk();
  const auto saved = [this](const std::string& section) {
    return AtomicFile::Read(folder / ("profiles/" + section)).value_or("");
  };
  // Progress is stored as the index of the last saved step, counted from zero, so 0 stands for A.
  EXPECT_THAT(saved("StepsCompletedProfile.json"), HasSubstr("\"first\":0"));
  EXPECT_THAT(saved("Common.json"), HasSubstr(R"("PurchasesCounter":{"Value":7})"));
}

TEST_F(LinearTutorialTest, SaveStepThatWritesTheProfilesDoesNotWriteWhileWhatCompletesItIsGoingOn) {
  OpenModule({R"({ "components": { "LinearTutorial": { "_analyticAndSaveId": "first" } }, "children": {
    "A": { "components": { "LoggedStep": { "_isSaveStep": true, "_isWriteProfilesToDisk": true } } } } })"});

  const auto saved = [this] {
    profileService->WaitForDisk();
    return AtomicFile::Read(folder / "profiles/Common.json").value_or("");
  };

  // Set before the signal on purpose: a write made inside Send would already contain the 7, and
  // the first check would catch it.
  common->PurchasesCounter = 7;
  log.Continue.Send();
  EXPECT_THAT(saved(), testing::Not(HasSubstr(R"("PurchasesCounter":{"Value":7})")));
  Advance(Frame);
  EXPECT_THAT(saved(), HasSubstr(R"("PurchasesCounter":{"Value":7})"));
}

TEST_F(LinearTutorialTest, SavedIndexBeyondTheLastStepReplaysOnlyTheStepsThatExist) {
  // The last step has index 2, so 40 must neither read past the list nor keep the tutorial from
  // counting as completed.
  profile->SaveIdAndCompletedStepsLocale.Set("first", 40);
  OpenModule({ThreeSteps});
  EXPECT_THAT(TakeCalls(), ElementsAre("replay A", "replay B", "replay C"));
}

TEST_F(LinearTutorialTest, FailingTutorialIsLoggedAndTheNextOnePlays) {
  OpenModule({OneStep("Broken", "broken"), OneStep("Next", "next")});
  // The broken step never waits, so this single Send goes to the next tutorial.
  log.Continue.Send();

  EXPECT_THAT(TakeCalls(), ElementsAre("wait Next", "done Next"));
  EXPECT_THAT(problems, ElementsAre(HasSubstr("no target")));
  EXPECT_FALSE(playState->IsTutorialPlaying.Get());
}

TEST_F(LinearTutorialTest, OfTwoFirstOnlyTutorialsTheSecondIsNeitherPlayedNorSaved) {
  OpenModule({OneStep("A", "a", true), OneStep("B", "b", true), OneStep("C", "c")});
  // Completes A. B is passed over because a first-only tutorial has already played, and C, which
  // lacks the flag, starts waiting.
  log.Continue.Send();

  EXPECT_THAT(TakeCalls(), ElementsAre("wait A", "done A", "wait C"));
  // A start time would mean that B had been begun, even if no step of it was logged.
  EXPECT_FALSE(profile->TutorialsStartTime.Contains("b"));
}

TEST_F(LinearTutorialTest, CheatCompletesThePlayingAndTheQueuedTutorials) {
  OpenModule({ThreeSteps, OneStep("Queued", "queued")});

  // Nothing is sent to the steps: the first tutorial is still waiting in A and the second has not
  // started.
  module->Get<TutorialsIterator>().CompletedAllDetectedLinearTutorial();
  Advance(2 * Frame);

  EXPECT_THAT(profile->CompletedTutorials, ElementsAre("first", "queued"));
  EXPECT_FALSE(playState->IsTutorialPlaying.Get());
}

TEST_F(LinearTutorialTest, DuplicateSaveIdIsLoggedForBothTutorials) {
  OpenModule({OneStep("A", "same"), OneStep("B", "same")});
  // One message for each of the two holders of the id, the earlier one first.
  EXPECT_THAT(problems, ElementsAre(HasSubstr("duplicate old"), HasSubstr("current duplicate")));
}

TEST_F(LinearTutorialTest, UiInstallerHandsATutorialOfAChildContainerToTheModule) {
  OpenModule({});
  // The child container has a log of its own, so the log that receives the calls shows which
  // container injected the step.
  StepLog childLog;
  const auto child = New<Container>("child", module.Get());
  child->BindInstance(childLog);
  Problems mistakes;
  // The installer refers to its tutorial by the name of the child object, "Lesson".
  const auto made = Template::FromText(R"({ "components": { "UiTutorialInstaller": { "_linearTutorial": "Lesson" } },
    "children": { "Lesson": )" + OneStep("A", "a") +
                                           "} }",
                                       "Panel", mistakes);
  ASSERT_THAT(mistakes, IsEmpty());

  made->Instantiate(*child, root.Get())->Get<UiTutorialInstaller>()->InstallBindings(*child);
  Advance(Frame);

  EXPECT_THAT(TakeCalls(), ElementsAre("wait A"));
  EXPECT_THAT(childLog.Calls, IsEmpty());
  // The child goes before its parent, which the fixture's destructor closes.
  child->Close();
}

TEST_F(LinearTutorialTest, FactoryInjectsAStepThatWasAddedLater) {
  OpenModule({});
  auto& step = scene->Create("Late")->Add<LoggedStep>();

  // OnCompletedTutorial uses the log pointer, which is null until Construct has run, so the call
  // works only if the factory has injected the step.
  module->Create<BaseTutorialStep::Factory>()->Create(step).OnCompletedTutorial(false);

  EXPECT_THAT(TakeCalls(), ElementsAre("done Late"));
}

TEST_F(LinearTutorialTest, MissingAndDuplicateAnalyticsIdsOfStepsAreLogged) {
  OpenModule({ThreeSteps});
  const auto steps = CollectTutorialSteps(*root);
  const auto checker = New<TutorialStepsAnalyticEventIdCheckerRegister>();

  checker->RegisterStep("a", *steps.at(0));
  EXPECT_THAT(problems, IsEmpty());
  // B has no _analyticEventId in its template and is reported although an id is passed along with
  // it.
  checker->RegisterStep("b", *steps.at(1));
  // Registers the same step again, which is why the old and the current object are both named 'A'.
  checker->RegisterStep("a", *steps.at(0));

  EXPECT_THAT(problems, ElementsAre(HasSubstr("not assign AnalyticEventId for: 'B'"),
                                    HasSubstr("duplicate id='a' old object name: 'A'"),
                                    HasSubstr("current duplicate object name: 'A'")));
}

TEST_F(LinearTutorialTest, ProposedSaveIdsDifferAndAreGuidsForAnythingButAComponent) {
  OpenModule({OneStep("A", "a"), OneStep("B", "b")});
  const auto tutorials = root->GetAllInChildren<LinearTutorial>();
  // A save id holder that is no component and so has no object name to build an id from.
  struct : ITutorialSaveId {
    const std::string& SaveId() const override { return Id; }
    std::string Id;
  } plain;

  const std::string id = TutorialGeneratorSaveIds::GenerateId(*tutorials.at(0));
  EXPECT_THAT(id, ::testing::MatchesRegex(tutorials.at(0)->Owner().Name() + "[0-9]+"));
  EXPECT_NE(id, TutorialGeneratorSaveIds::GenerateId(*tutorials.at(1)));
  EXPECT_THAT(TutorialGeneratorSaveIds::GenerateId(plain),
              ::testing::MatchesRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}"));
  // Only the plain object is reported. The ids proposed for the two components log nothing.
  EXPECT_THAT(problems, ElementsAre(HasSubstr("failed set id")));
}

using TutorialUiObjectsTest = TestApplication;

// The least a UI object needs in order to be registered. Its id also serves as its name, and a
// wait for a click ends at once.
struct NamedElement : Object, ITutorialUIObject {
  explicit NamedElement(std::string id) : Text(std::move(id)) {}
  const std::string& Id() const override { return Text; }
  const std::string& Name() const override { return Text; }
  bool IsReversePointerScaleByX() const override { return false; }
  glm::vec3 GetPointerScreenPosition() const override { return {}; }
  ClickArea GetScreenClickArea() const override { return {}; }
  Task<> WaitForClick(CancellationToken) override { return {}; }

  std::string Text;
};

TEST_F(TutorialUiObjectsTest, RegisterKeepsTheFirstElementOfAnIdAndRefusesNone) {
  const auto elements = New<TutorialUIObjectsRegister>();
  // Two elements share an id, and the third uses the word reserved for having no id.
  const auto first = New<NamedElement>("goals"), second = New<NamedElement>("goals"), none = New<NamedElement>("none");

  for (const auto& element : {first, second, none}) elements->Register(*element);

  EXPECT_EQ(elements->TryGetTutorialObject("goals"), first.Get());
  EXPECT_EQ(elements->TryGetTutorialObject("none"), nullptr);
  // Removing the first element does not bring back the refused second one, so the id is then
  // unknown and the lookup logs it. The lookup of "none" above logs nothing.
  elements->UnRegister(*first);
  EXPECT_EQ(elements->TryGetTutorialObject("goals"), nullptr);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("its id is duplicate!"), HasSubstr("its id is none!"),
                                    HasSubstr("cannot find object with id goals!")));
}

TEST_F(TutorialUiObjectsTest, IdsConfigOffersNoneBeforeItsKeys) {
  MetaMapTutorialUiObjectIdsConfig config;
  ASSERT_THAT(ReadJson(R"({ "_keys": ["map", "hex"] })", config, JsonMode::Authored), IsEmpty());
  // The leading "none" is not in the JSON. It is put in front of the authored keys, which keep
  // their order.
  EXPECT_THAT(config.GetKeys(), ElementsAre("none", "map", "hex"));
}

}  // namespace

}  // namespace Tidewell
