#include "engine/platform/AtomicFile.h"
#include "engine/platform/Preferences.h"
#include "tests/engine/platform/TemporaryFolder.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

class PreferencesTest : public testing::Test {
 protected:
  Preferences Open() {
    return Preferences(path, [this](const std::string& line) { lines.push_back(line); });
  }

  TemporaryFolder folder;
  std::string path = folder / "preferences.json";
  std::vector<std::string> lines;
};

TEST_F(PreferencesTest, OutlastARun) {
  const std::string text = "two\nlines, \"quoted\", ö";
  {
    Preferences preferences = Open();
    preferences.SetInt("whole", -2147483647 - 1);
    preferences.SetFloat("third", 0.1f);
    preferences.SetFloat("round", 3);
    preferences.SetFloat("tiny", 1e-20f);
    preferences.SetText("text", text);
    preferences.SetInt("gone", 1);
    preferences.Remove("gone");
    preferences.Save();
  }
  Preferences preferences = Open();
  EXPECT_EQ(preferences.GetInt("whole"), -2147483647 - 1);
  EXPECT_EQ(preferences.GetFloat("third"), 0.1f);
  EXPECT_EQ(preferences.GetFloat("round"), 3);
  EXPECT_EQ(preferences.GetFloat("tiny"), 1e-20f);
  EXPECT_EQ(preferences.GetText("text"), text);
  EXPECT_FALSE(preferences.Has("gone"));
  EXPECT_EQ(preferences.GetInt("round", 7), 7) << "a float is no int";
  EXPECT_THAT(lines, ElementsAre());
}

TEST_F(PreferencesTest, SetADamagedFileAside) {
  struct Case {
    const char* text;
    int level;
  };
  for (auto [text, level] : {Case{"{\"level\": 5, \"wor", -1},
                             {"[1]", -1},
                             {"", -1},
                             {"{\"level\": 5, \"big\": 1e999}", -1},
                             {"{\"level\": 5, \"big\": 18446744073709551615, \"list\": []}", 5}}) {
    AtomicFile::Write(path, text);
    lines.clear();
    Preferences preferences = Open();
    EXPECT_EQ(preferences.GetInt("level", -1), level) << text;
    ASSERT_EQ(lines.size(), 1u) << text;
    std::string side = lines[0].substr(lines[0].find(path));
    EXPECT_EQ(AtomicFile::Read(side), text);
    preferences.Save();
    EXPECT_EQ(Open().GetInt("level", -1), level);
    EXPECT_EQ(lines.size(), 1u) << "the damage is reported once";
  }
}

TEST_F(PreferencesTest, ReportAFailedSaveAndTryAgain) {
  path = folder / "file/preferences.json";
  Preferences preferences = Open();
  preferences.SetInt("level", 5);
  AtomicFile::Write(folder / "file", "in the way");
  preferences.Save();
  EXPECT_THAT(lines, ElementsAre(HasSubstr(path)));
  AtomicFile::Remove(folder / "file");
  preferences.Save();
  EXPECT_EQ(Open().GetInt("level"), 5);
}
