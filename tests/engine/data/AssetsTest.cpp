/*
 * Checks how JSON records are loaded from an assets folder and how a whole folder is checked for
 * mistakes. The fixture tests write small files with Put into a temporary folder that has been
 * made the current assets folder, then load records or run a DataChecker and compare the problem
 * texts. The current folder and the loaded records outlive a single test, so the fixture clears
 * the one and puts back the other at the end. The last test needs no files: it walks a record in
 * memory with VisitData.
 */
#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/data/DataChecker.h"
#include "engine/data/DataVisitor.h"
#include "engine/data/JsonText.h"
#include "tests/engine/platform/LogLines.h"

#include <filesystem>
#include <fstream>

#include <unistd.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The default of 20 lies inside the range and differs from the numbers the test files give, so a
// record left at its defaults can be told from one that was read.
struct Crop {
  FIELDS(Crop) {
    FIELD(_growSeconds).Range(0, 600);
    FIELD(_model);
    FIELD(_swing);
  }
  float _growSeconds = 20;
  AssetRef _model;
  Curve _swing;
};

struct Animal {
  FIELDS(Animal) { FIELD(_name); }
  std::string _name;
};

std::vector<std::string> Texts(const Problems& problems) {
  std::vector<std::string> texts;
  for (const Problem& problem : problems) texts.push_back(problem.ToText());
  return texts;
}

// Gives each test its own assets folder.
class AssetsTest : public testing::Test {
 protected:
  // Remembers the folder in use before FindFolder below replaces it, because the destructor has to
  // put it back.
  AssetsTest() : _before(Assets::Folder()) {
    std::string name = testing::UnitTest::GetInstance()->current_test_info()->name();
    // The test's name and the process id keep tests that run at the same time in several processes
    // out of each other's files.
    _folder = std::filesystem::temp_directory_path() / ("assets-" + name + "-" + std::to_string(getpid()));
    // The assets lie one level below the test's own folder, so a file put at "../secret.txt" is
    // outside the assets and still goes away with _folder.
    std::filesystem::create_directories(_folder / "assets");
    EXPECT_TRUE(Assets::FindFolder((_folder / "assets").string()));
  }
  ~AssetsTest() override {
    // Tests reuse addresses such as data/grain.json with different contents, so a record kept from
    // one test must not answer a load in the next.
    Assets::Unload();
    Assets::FindFolder(_before);
    std::filesystem::remove_all(_folder);
  }
  void Put(const std::string& address, std::string_view text) {
    std::filesystem::path path = _folder / "assets" / address;
    std::filesystem::create_directories(path.parent_path());
    // Binary mode keeps line breaks and zero bytes as they are given, which the sizes and line
    // numbers in the tests count on.
    std::ofstream(path, std::ios::binary) << text;
  }

 private:
  std::string _before;
  std::filesystem::path _folder;
};

TEST_F(AssetsTest, MistakeInABaseIsLoggedOnceAndHidesNoneOfTheFilesThatInheritIt) {
  Put("base.json", R"({"_growSeconds": -1})");
  Put("sound.json", R"({"base": "base.json"})");
  Put("alsoSound.json", R"({"base": "base.json"})");
  Put("faulty.json", R"({"base": "base.json", "_misspelt": 1})");
  const LogLines log;

  // This form of Load takes no list of problems, so mistakes go to the log. The -1 in base.json is
  // below the range and is met by the first load; the two later loads inherit it without logging
  // it again, and faulty.json still gets a line for its own misspelt field.
  for (const char* address : {"sound.json", "alsoSound.json", "faulty.json"}) Assets::Load<Crop>(address);

  EXPECT_THAT(log.Get(), ElementsAre(testing::StartsWith("base.json"), testing::StartsWith("faulty.json")));
}

TEST_F(AssetsTest, ExistingFilesAreFoundReadAndListedByAddress) {
  // The length is given because a plain literal would end at the zero byte and leave one byte
  // instead of three.
  Put("models/Hen.glb", std::string_view("a\0b", 3));
  Put("models/birds/Duck.glb", "");
  Put("notes.txt", "");
  // The part after the colon is not looked for in the file: these three bytes hold no Wing, and
  // the answer is still true.
  EXPECT_TRUE(Assets::Exists("models/Hen.glb:Wing"));
  EXPECT_EQ(Assets::Size("models/Hen.glb"), 3);
  // A missing file gives -1, because 0 would be the size of an empty one.
  EXPECT_EQ(Assets::Size("models/Cow.glb"), -1);
  EXPECT_FALSE(Assets::Exists("models")) << "a folder is no asset";
  EXPECT_EQ(Assets::Read("models/Hen.glb"), std::string("a\0b", 3));
  // The list goes down into subfolders and is ordered by the characters' codes, so "Hen" with its
  // capital comes before "birds".
  EXPECT_THAT(Assets::List("models", ".glb"), ElementsAre("models/Hen.glb", "models/birds/Duck.glb"));
  EXPECT_THAT(Assets::List("nowhere"), IsEmpty());
}

TEST_F(AssetsTest, AddressOutsideTheFolderIsRejected) {
  // Both files really exist, so a refusal below is due to the address and not to a missing file.
  // Even a harmless detour such as "./data/a.json" is refused, which leaves an asset a single
  // spelling.
  Put("../secret.txt", "");
  Put("data/a.json", "");
  for (std::string address : {"../secret.txt", "data/../../secret.txt", "/etc/passwd", "", ".", "data//a.json",
                              "data\\a.json", "./data/a.json"}) {
    Problems problems;
    EXPECT_FALSE(Assets::Exists(address)) << address;
    EXPECT_FALSE(Assets::Read(address, problems)) << address;
    // A problem's text begins with the file and a colon, except for the empty address, where both
    // fall away.
    EXPECT_THAT(Texts(problems),
                ElementsAre(address + (address.empty() ? "" : ": ") + "this is no address of an asset"));
  }
  EXPECT_THAT(Assets::List(".."), IsEmpty());
}

TEST_F(AssetsTest, LoadCachesRecordsAndUsesDefaultsForAMissingFile) {
  Put("models/Wheat.glb", "");
  Put("data/wheat.json", R"({"_growSeconds": 30, "_model": "models/Wheat.glb", "_swing": [[1, 2], [0, 1]]})");
  Problems problems;
  Crop& wheat = Assets::Load<Crop>("data/wheat.json", problems);
  EXPECT_THAT(Texts(problems), IsEmpty());
  EXPECT_EQ(wheat._growSeconds, 30);
  EXPECT_EQ(wheat._swing, Curve::Soft(1, 2));
  // Comparing the addresses of the two records shows that the second load hands out the cached
  // object and not an equal copy.
  EXPECT_EQ(&Assets::Load<Crop>("data/wheat.json"), &wheat);

  std::vector<std::string> logged;
  Log::SetQuiet(true);
  // Listen returns the listener it replaces. That one has to be put back before the test ends,
  // since this lambda refers to the local list.
  Log::Listener before = Log::Listen([&](LogLevel, const std::string& line) { logged.push_back(line); });
  EXPECT_EQ(Assets::Load<Crop>("data/rye.json")._growSeconds, 20) << "goes on with what the constructor gives";
  Log::Listen(before);
  Log::SetQuiet(false);
  EXPECT_THAT(logged, ElementsAre("data/rye.json: there is no such file in " + Assets::Folder()));
}

// The expected texts are in the order of the addresses, whatever the order in which readers were
// registered, and the two mistakes in wheat.json follow their lines.
TEST_F(AssetsTest, DataCheckerReportsTheProblemsOfEveryFile) {
  Put("data/crops/wheat.json", "{\n\"_growSeconds\": 700,\n\"_model\": \"models/Wheat.glb\"}");
  Put("data/crops/rye.json", "{");
  Put("data/crops/animals/hen.json", R"({"_name": 5})");
  Put("data/duck.json", R"({"$type": "Animal", "_nmae": "Daisy"})");
  Put("data/cow.json", R"({"$type": "Cow"})");
  Put("data/lost.json", "{}");
  Put("data/scene.json", R"({"objects": 3})");
  DataChecker checker;
  checker.Expect<Crop>("data/crops");
  // hen.json lies under both folders, and the more precise one wins: it is read as an Animal and
  // not also as a Crop.
  checker.Expect<Animal>("data/crops/animals");
  // No Expect covers duck.json, so its "$type" decides how it is read. That works only for names
  // made known here, which is why cow.json is reported.
  checker.Know<Animal>();
  checker.Expect("data/scene.json", [](const JsonValue& scene, Problems& problems) {
    // Reports a made-up problem, so that the expected list shows that this function was called
    // with the parsed file.
    problems.push_back({scene.File(), scene.Line(), "", scene.Find("objects")->Text() + " objects"});
  });
  EXPECT_THAT(
      Texts(checker.CheckAll()),
      ElementsAre("data/cow.json:1: $type: nobody knows a \"Cow\"",
                  "data/crops/animals/hen.json:1: _name: expected a text, found 5",
                  testing::StartsWith("data/crops/rye.json:1: "),
                  "data/crops/wheat.json:2: _growSeconds: 700 is more than 600",
                  "data/crops/wheat.json:3: _model: there is no asset \"models/Wheat.glb\"",
                  "data/duck.json:1: _nmae: there is no such field",
                  testing::StartsWith("data/lost.json: nobody reads this file"), "data/scene.json:1: 3 objects"));
}

TEST_F(AssetsTest, ARecordInheritsWhatItDoesNotStateFromItsBase) {
  Put("models/Corn.glb", "");
  Put("data/grain.json", R"({"_growSeconds": 50, "_model": "models/Corn.glb"})");
  Put("data/oats.json", R"({"base": "data/grain.json", "_growSeconds": 70})");
  // The chain has two steps: 70 comes from oats.json, which overrides the 50 of grain.json, and
  // the model comes from grain.json itself.
  Put("data/wild-oats.json", R"({"base": "data/oats.json"})");

  Problems problems;
  const Crop& crop = Assets::Load<Crop>("data/wild-oats.json", problems);

  EXPECT_THAT(problems, IsEmpty());
  EXPECT_EQ(crop._growSeconds, 70);
  EXPECT_THAT(WriteJson(crop, JsonMode::Authored), testing::HasSubstr("models/Corn.glb"));
}

struct Field {
  FIELDS(Field) { FIELD(_crops); }
  std::vector<Crop> _crops;
};

TEST_F(AssetsTest, AnObjectInAListInheritsFromItsOwnBase) {
  Put("data/grain.json", R"({"_growSeconds": 50})");
  Put("data/field.json", R"({"_crops": [{"base": "data/grain.json"}, {"base": "data/grain.json", "_growSeconds": 70},
                                        {"base": "data/field.json"}]})");
  DataChecker checker;
  checker.Expect<Field>("data/field.json");

  Problems problems;
  const Field& field = Assets::Load<Field>("data/field.json", problems);

  const char* ownBase = "data/field.json:2: base: this file is, over some steps, its own base";
  EXPECT_THAT(Texts(problems), ElementsAre(ownBase));
  ASSERT_EQ(field._crops.size(), 3u);
  EXPECT_EQ(field._crops[0]._growSeconds, 50);
  EXPECT_EQ(field._crops[1]._growSeconds, 70);
  EXPECT_THAT(Texts(checker.CheckAll()), ElementsAre(ownBase)) << "a base needs no reader of its own";
}

// The mistake in grain.json comes first because it is met while oats.json, the first file to
// inherit it, is checked. rye.json inherits it too and adds no second report.
TEST_F(AssetsTest, AMistakeInABaseIsReportedOnceWithItsOwnFileAndLine) {
  Put("data/grain.json", "{\n\"_growSeconds\": 700}");
  Put("data/crops/oats.json", R"({"base": "data/grain.json"})");
  Put("data/crops/rye.json", R"({"base": "data/grain.json"})");
  Put("data/crops/self.json", R"({"base": "data/crops/self.json"})");
  Put("data/crops/stray.json", R"({"base": "data/nothing.json"})");
  DataChecker checker;
  checker.Expect<Crop>("data/crops");

  EXPECT_THAT(Texts(checker.CheckAll()),
              ElementsAre("data/grain.json:2: _growSeconds: 700 is more than 600",
                          "data/crops/self.json:1: base: this file is, over some steps, its own base",
                          "data/crops/stray.json:1: base: there is no file \"data/nothing.json\""));
}

struct Wing : Object {};
struct Bird {
  FIELDS(Bird) {
    FIELD(Wings);
    FIELD(Beak);
  }
  std::vector<Link<Wing>> Wings;
  std::optional<Link<Wing>> Beak;
};

TEST(DataVisitor, VisitsEveryLinkOfARecord) {
  Bird bird;
  ASSERT_THAT(ReadJson(R"({"Wings": ["Left", "Right"]})", bird, JsonMode::Authored), IsEmpty());
  Ref<Wing> wing = New<Wing>();
  // Stone shares the base class Object with Wing but is no Wing, so a link to a Wing has to refuse
  // it.
  struct Stone : Object {};
  Ref<Stone> stone = New<Stone>();
  std::vector<std::string> found;
  // The name is noted before Connect is tried. Beak is empty and therefore adds nothing to the
  // list.
  VisitData(Fields::Of<Bird>(), &bird, [&](const DataType& type, void* value, const DataPlace& place) {
    if (type.Kind != DataKind::Link) return;
    found.push_back(place.ToText() + " " + type.ToText(value));
    EXPECT_FALSE(type.Connect(value, stone.Get()));
    EXPECT_TRUE(type.Connect(value, wing.Get()));
  });
  EXPECT_THAT(found, ElementsAre("Wings[0] Left", "Wings[1] Right"));
  EXPECT_EQ(bird.Wings[1].Get(), wing.Get());
}

}  // namespace
}  // namespace Engine
