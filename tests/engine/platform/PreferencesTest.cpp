#include "engine/platform/AtomicFile.h"
#include "engine/platform/Preferences.h"
#include "tests/engine/platform/LogLines.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class PreferencesTest : public testing::Test {
 protected:
  Preferences Open() { return Preferences(path); }

  TemporaryFolder folder;
  std::string path = folder / "preferences.json";
  LogLines lines;
};

TEST_F(PreferencesTest, SavedValuesAreReadByTheNextInstance) {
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
  EXPECT_EQ(preferences.GetInt("text", 7), 7);
  EXPECT_THAT(lines.Get(), ElementsAre());
}

TEST_F(PreferencesTest, DamagedFileIsSetAsideAndReadableValuesAreKept) {
  struct Case {
    const char* text;
    int level;
  };
  for (auto [text, level] : {Case{"{\"level\": 5, \"wor", 5},
                             {"[1]", -1},
                             {"", -1},
                             {"{\"level\": 5} and more", 5},
                             {"{\"level\": 18446744073709551615, }", -1}}) {
    AtomicFile::Write(path, text);
    lines.Clear();
    Preferences preferences = Open();
    EXPECT_EQ(preferences.GetInt("level", -1), level) << text;
    ASSERT_EQ(lines.Get().size(), 1u) << text;
    std::string side = lines.Get()[0].substr(lines.Get()[0].find(path));
    EXPECT_EQ(AtomicFile::Read(side), text);
    preferences.Save();
    EXPECT_EQ(Open().GetInt("level", -1), level);
    EXPECT_EQ(lines.Get().size(), 1u) << "the damage is reported once";
  }
}

TEST_F(PreferencesTest, UnreadableFileIsNeitherRenamedNorOverwritten) {
  std::filesystem::create_symlink(path, path);  // opening fails with ELOOP, even for root
  Preferences preferences = Open();
  preferences.SetInt("level", 5);
  preferences.Save();
  EXPECT_TRUE(std::filesystem::is_symlink(path));
  EXPECT_THAT(lines.Get(), ElementsAre(HasSubstr(path)));
}

TEST_F(PreferencesTest, FailedSaveIsLoggedAndRetriedByTheNextSave) {
  path = folder / "file/preferences.json";
  Preferences preferences = Open();
  preferences.SetInt("level", 5);
  AtomicFile::Write(folder / "file", "in the way");
  preferences.Save();
  EXPECT_THAT(lines.Get(), ElementsAre(HasSubstr(path)));
  AtomicFile::Remove(folder / "file");
  preferences.Save();
  EXPECT_EQ(Open().GetInt("level"), 5);
}

}  // namespace
}  // namespace Engine
