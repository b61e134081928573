/*
 * Loads a sample configuration section from up to two layers, the shipped file in the assets
 * folder and an override file saved on the device, and checks which values win. A test ships a
 * text, calls Load to build a fresh container as a new run of the program would, and reads the
 * section. Damaged or missing files must leave a usable section and a logged problem.
 */
#include "engine/data/Assets.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/config/CommonConfig.h"
#include "framework/core/config/ConfigHelper.h"
#include "framework/core/config/ConfigService.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

class WellConfig : public ConfigSection {
 public:
  CONFIG_SECTION(WellConfig) {
    FIELD(Buckets);
    FIELD(Depth).Range(1, 50);
    FIELD(Stone);
    FIELD(Password).Secret();
  }
  // The space is dropped in the file name: this section is read from and saved to TheWell.json.
  std::string Name() const override { return "The Well"; }
  // Copies Depth to show that the fields are already filled when this hook is called.
  void OnConfigLoaded() override { depthWhenLoaded = Depth; }

  std::vector<int> Buckets{1, 2, 3};
  int Depth = 10;
  std::string Stone = "grey";
  std::string Password;
  int depthWhenLoaded = 0;  // not configured
};

class ConfigTests : public TestApplication {
 protected:
  ConfigTests() {
    assets = Assets::Folder();
    // Written first, so that the folder exists when Assets is pointed at it.
    Ship("{}");
    Assets::FindFolder(folder / "assets");
  }
  ~ConfigTests() override { Assets::FindFolder(assets); }

  void Ship(const std::string& text) { AtomicFile::Write(folder / "assets/Configs/TheWell.json", text); }
  // Loads the configuration as start-up does.
  Ref<Container> Load() {
    auto container = New<Container>();
    container->Bind<WellConfig>();
    container->Bind<ConfigService>();
    container->Run();
    // The tests read values right after this call without advancing the clock, so loading has to
    // finish within it.
    container->Get<ConfigService>().Load().Forget();
    return container;
  }
  std::string assets;
};

// Uses no fixture, so the assets folder is not redirected and the real Common.json is loaded. The
// message after << is evaluated when the check fails, so problems[0] is not touched on an empty
// list.
TEST(ShippedConfigTests, CommonConfigLoadsWithoutProblems) {
  Problems problems;
  Assets::Load<CommonConfig>("Configs/Common.json", problems);
  EXPECT_TRUE(problems.empty()) << problems[0].ToText();
}

TEST_F(ConfigTests, GivenKeysReplaceDefaultsAndOthersStay) {
  // The lower-case "depth" still sets Depth, so case doesn't matter. The list is replaced and not
  // extended: the result is 7, not 1, 2, 3, 7.
  Ship(R"({"Buckets": [7], "depth": 12})");
  const auto program = Load();
  const auto& well = program->Get<WellConfig>();
  EXPECT_THAT(well.Buckets, ElementsAre(7));
  EXPECT_EQ(well.Depth, 12);
  EXPECT_EQ(well.depthWhenLoaded, 12);
  EXPECT_EQ(well.Stone, "grey");
  EXPECT_THAT(problems, testing::IsEmpty());
}

TEST_F(ConfigTests, SecretIsLeftOutOfTheOverrideFileAndStillComesFromTheShippedText) {
  Ship(R"({"Password": "sesame"})");
  {
    const auto program = Load();
    program->Get<WellConfig>().Depth = 20;
    program->Get<ConfigService>().SaveCurrentConfigOnDevice();
  }
  const auto program = Load();

  EXPECT_THAT(AtomicFile::Read(ConfigHelper::PathInPersistentData() + "/TheWell.json").value(),
              testing::Not(HasSubstr("sesame")));
  EXPECT_EQ(program->Get<WellConfig>().Depth, 20);
  EXPECT_EQ(program->Get<WellConfig>().Password, "sesame");
}

TEST_F(ConfigTests, OverrideFilesApplyOnlyInADevelopmentBuild) {
  Ship(R"({"Depth": 12})");
  {
    const auto program = Load();
    program->Get<WellConfig>().Depth = 20;
    program->Get<ConfigService>().SaveCurrentConfigOnDevice();
  }
  EXPECT_TRUE(AtomicFile::Read(ConfigService::PathInPersistentData() + "/TheWell.json"));
  EXPECT_EQ(Load()->Get<WellConfig>().Depth, 20);
  BuildAs("1.0.0", "Release");
  EXPECT_EQ(Load()->Get<WellConfig>().Depth, 12);
  // Back to Development before the deletion is checked. A release ignores the override anyway, so
  // reading 12 there would prove nothing.
  BuildAs("1.0.0", "Development");
  Load()->Get<ConfigService>().DeleteConfigsFromPersistentData();
  EXPECT_EQ(Load()->Get<WellConfig>().Depth, 12);
}

TEST_F(ConfigTests, DamagedTextsAreReportedAndTheProgramStarts) {
  const std::pair<std::string, std::string> cases[] = {
      {R"({"Stone": "red", "Dep)", "TheWell.json:1:"},
      {R"({"Stone": "red", "Depth": "deep"})", "TheWell.json:1: Depth: expected a whole number, found \"deep\""},
      {R"({"Stone": "red", "Depth": 51})", "Depth: 51 is more than 50"},
  };
  // Stone stands before the damage in each text and keeps its "red", while Depth falls back to 10.
  // A value out of range is not clamped: 51 gives 10 and not 50.
  for (const auto& [text, problem] : cases) {
    problems.clear();
    Ship(text);
    const auto program = Load();
    EXPECT_EQ(program->Get<WellConfig>().Depth, 10) << text;
    EXPECT_EQ(program->Get<WellConfig>().Stone, "red") << text;
    EXPECT_THAT(problems, ElementsAre(HasSubstr(problem), "Can't load config TheWell.json: wrong json"))
        << "its password stays out of the log";

    // The same text now serves as the override on top of an intact shipped file.
    AtomicFile::Write(ConfigService::PathInPersistentData() + "/TheWell.json", text);
    Ship(R"({"Depth": 30})");
    EXPECT_EQ(Load()->Get<WellConfig>().Depth, 30) << "a damaged change is passed over";
    // Removes the override, so that the next case starts with the shipped text alone.
    std::filesystem::remove_all(ConfigService::PathInPersistentData());
  }
  problems.clear();
  AtomicFile::Write(folder / "assets/Configs/Common.json", R"({"Spinner)");
  ConfigHelper::PopulateFromAddressedAssetsTo(*New<CommonConfig>());
  // Unlike the report for TheWell.json, this one includes the text of the file.
  EXPECT_THAT(problems, Contains("Can't load config Common.json: wrong json\n{\"Spinner"));

  std::filesystem::remove_all(folder / "assets/Configs");
  // Without the configuration files the service still becomes ready and runs on defaults.
  EXPECT_TRUE(IsReady(Load()->Get<ConfigService>().State()));
  EXPECT_THAT(problems, Contains(HasSubstr("Can't load TheWell.json")));
}

}  // namespace
}  // namespace Zolt::Core
