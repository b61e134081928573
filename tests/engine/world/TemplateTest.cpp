/*
 * Checks how JSON templates are read, kept, combined and turned into scene objects. The sample
 * components write each step they go through to the shared list calls, which the tests compare in
 * order; the fixture empties it and binds the string that their Construct methods ask for. Tests
 * that need files point Assets at a temporary folder and must set it back at the end, because that
 * setting outlives the test.
 */
#include "engine/world/Template.h"
#include "engine/world/TemplatePreload.h"

#include "engine/data/Assets.h"
#include "engine/platform/AtomicFile.h"
#include "tests/engine/TestWorld.h"
#include "tests/engine/platform/LogLines.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

std::vector<std::string> calls;

struct Greeter : Component {
  FIELDS(Greeter) {
    FIELD(_text);
    FIELD(_friend);
  }
  // Records the field and whether the link is set, which shows that both were filled in before
  // injection.
  void Construct(std::string& bound) { calls.push_back("inject " + _text + " " + bound + (_friend ? " linked" : "")); }
  void Created() override { calls.push_back("created " + _text); }
  void Enabled() override { calls.push_back("enabled " + _text); }
  std::string _text = "nobody";
  Link<Greeter> _friend;
};

struct LoudGreeter : Greeter {
  FIELDS(LoudGreeter) { f.Base<Greeter>(); }
};

struct Ticker : Component {
  // Starts an endless task during injection already, so a failure later in the same template must
  // stop it.
  void Construct(std::string&) { StartTask(Tick()); }
  Task<> Tick() {
    for (;;) {
      co_await NextFrame();
      calls.push_back("tick");
    }
  }
};

struct NeedsUnbound : Component {
  // The fixture binds no such vector, so injecting this component throws.
  void Construct(std::vector<int>&) {}
};

class TemplateTest : public TestWorld {
 protected:
  TemplateTest() {
    // Runs again for each test: adding the same type twice is accepted, unlike a second type of
    // the same name.
    ComponentRegister::Add<Greeter, LoudGreeter>();
    calls.clear();
    container->BindInstance(bound);
  }
  // Declared before the container, which is bound to it, and therefore destroyed after it.
  std::string bound = "hello";
  Ref<Container> container = New<Container>();
};

TEST_F(TemplateTest, OnlyAnUnusedTemplateIsReleasedAndThenReadAgain) {
  const TemporaryFolder folder;
  Assets::FindFolder(folder.Path());
  AtomicFile::Write(folder / "Released.json", R"({"layer": 1})");
  const Template* source = Template::Find("Released");
  source->Instantiate(*container);
  // The template is already in memory, so the new file shows only once it has been released and
  // read again.
  AtomicFile::Write(folder / "Released.json", R"({"layer": 2})");

  // A use since the previous release protects the template, so this call keeps it and layer 1
  // comes back. Below, two releases follow with no use between them, and the second one lets go.
  // The source pointer remains usable throughout.
  Template::ReleaseUnused();
  EXPECT_EQ(source->Instantiate(*container)->Layer(), 1);
  Template::ReleaseUnused();
  Template::ReleaseUnused();
  EXPECT_EQ(source->Instantiate(*container)->Layer(), 2);

  Assets::FindFolder();
}

TEST_F(TemplateTest, PreloadedTemplateIsUsedWithoutReadingItsFilesAlsoAfterARelease) {
  const TemporaryFolder folder;
  Assets::FindFolder(folder.Path());
  AtomicFile::Write(folder / "Preloaded.json", R"({"base": "Base"})");
  for (const int layer : {1, 2}) {
    AtomicFile::Write(folder / "Base.json", "{\"layer\": " + std::to_string(layer) + "}");
    const Task<> preload = PreloadTemplate({}, "Preloaded");
    Advance(Frame);
    EXPECT_TRUE(preload.IsDone());
    // Spoils the file after the preload: reading it again would give layer 9 and not the expected
    // 1 or 2.
    AtomicFile::Write(folder / "Base.json", R"({"layer": 9})");

    const Template* source = Template::Find("Preloaded");
    EXPECT_EQ(source->Instantiate(*container)->Layer(), layer);
    // Without this the second round would still find layer 1 in memory.
    source->Unload();
  }
  Assets::FindFolder();
}

TEST_F(TemplateTest, FailedInjectionEndsTheTasksOfTheComponentsInjectedBefore) {
  ComponentRegister::Add<Ticker, NeedsUnbound>();
  Problems problems;
  // Ticker is listed first, so its task is already running when NeedsUnbound fails.
  const auto made = Template::FromText(R"({"components": {"Ticker": {}, "NeedsUnbound": {}}})", "test", problems);

  EXPECT_ANY_THROW(made->Instantiate(*container));
  // Gives a task that was left over three chances to write a tick.
  Advance(3 * Frame);

  EXPECT_THAT(calls, ::testing::IsEmpty());
}

TEST_F(TemplateTest, FieldsLinksAndInjectionAreDoneBeforeAnyCreatedCall) {
  Problems problems;
  auto made = Template::FromText(R"({
    "components": { "Greeter": { "_text": "root", "_friend": "Hat/Feather" } },
    "children": { "Hat": { "children": { "Feather": {
      "position": [0, 1, 0], "components": { "Greeter": { "_text": "feather", "_friend": "/" } } } } } }
  })",
                                 "test", problems);
  ASSERT_TRUE(problems.empty()) << problems[0].ToText();
  // The feather's own position is added to the place of the root: (5, 0, 0) + (0, 1, 0) = (5, 1,
  // 0).
  auto object = made->Instantiate(*container, nullptr, Place{{5, 0, 0}});
  // Each phase finishes for the whole tree before the next begins, with the root ahead of its
  // children. A Created callback can therefore rely on injected components elsewhere in the tree.
  EXPECT_THAT(calls, ::testing::ElementsAre("inject root hello linked", "inject feather hello linked", "created root",
                                            "created feather", "enabled root", "enabled feather"));
  EXPECT_EQ(object->Find("Hat/Feather")->Position(), glm::vec3(5, 1, 0));
}

TEST_F(TemplateTest, PathKeysChangeAndRemoveNestedChildrenAndAComponentTakesOverItsBase) {
  Problems problems;
  // Keys with a slash reach into children defined beside them: one changes Feather, null removes
  // Band. Cap does not exist, which is reported as a problem but leaves the rest usable.
  // LoudGreeter names Greeter as its base, so it replaces that component and keeps its text.
  auto made = Template::FromText(R"({ "children": {
    "Hat": { "children": { "Band": {}, "Feather": { "components": { "Greeter": { "_text": "feather" } } } } },
    "Hat/Feather": { "position": [0, 2, 0], "components": { "LoudGreeter": { "base": "Greeter" } } },
    "Hat/Band": null,
    "Cap/Peak": {}
  } })",
                                 "test", problems);
  const auto object = made->Instantiate(*container);

  ASSERT_EQ(problems.size(), 1u);
  EXPECT_THAT(problems[0].ToText(), ::testing::HasSubstr("there is no \"Cap\""));
  EXPECT_EQ(object->Find("Hat/Band"), nullptr);
  const SceneObject& feather = *object->Find("Hat/Feather");
  EXPECT_EQ(feather.Position().y, 2);
  ASSERT_EQ(feather.Components().size(), 1u);
  EXPECT_EQ(feather.Get<LoudGreeter>()->_text, "feather");
}

TEST_F(TemplateTest, BrokenLinkIsLoggedWithTheLineOfTheFieldThatHoldsIt) {
  const LogLines log;
  Problems problems;
  const auto made = Template::FromText(R"({ "components": { "Greeter": { "_text": "root",
    "_friend": "Hat" } }, "children": { "Hat": {} } })",
                                       "test", problems);
  made->Instantiate(*container);
  EXPECT_THAT(log.Get(), ::testing::ElementsAre(::testing::HasSubstr(
                             "test.json:2: test/Greeter._friend: \"Hat\" is not what this field wants")));
}

namespace Other {
// Another type whose name without its namespace is the same, which is enough to clash in the
// register.
struct Greeter : Component {};
}  // namespace Other

TEST_F(TemplateTest, RegisteringASecondComponentOfTheSameNameThrows) {
  EXPECT_THROW(ComponentRegister::Add<Other::Greeter>(), std::logic_error);
}

TEST_F(TemplateTest, AuthoringErrorIsReportedWithFileAndLine) {
  struct {
    const char* text;
    const char* complaint;
  } cases[] = {
      {"{\n\"components\": { \"Greter\": {} } }", "test.json:2: there is no component \"Greter\""},
      {"{ \"components\": { \"Greeter\": {\n\"_txt\": 1 } } }", "test.json:2: test/Greeter._txt"},
      {"{ \"colour\": 1 }", "test.json:1: colour: an object has no such property"},
      {"{ \"children\": ", "test.json:1:"},
  };
  // The line breaks in the texts decide the expected line numbers. Only the start of the first
  // problem is compared, so the cut-off JSON needs just its file and line.
  for (auto& one : cases) {
    Problems problems;
    Template::FromText(one.text, "test", problems);
    ASSERT_FALSE(problems.empty()) << one.text;
    EXPECT_THAT(problems[0].ToText(), ::testing::StartsWith(one.complaint));
  }
}

}  // namespace
}  // namespace Engine
