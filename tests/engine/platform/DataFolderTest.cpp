#include "engine/platform/AtomicFile.h"
#include "engine/platform/DataFolder.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/engine/platform/TemporaryFolder.h"

#include <cstdlib>

namespace Engine {
namespace {

using testing::HasSubstr;

TEST(DataFolder, DefaultFolderFollowsXdgDataHomeOrHome) {
  std::string home = getenv("HOME") ? getenv("HOME") : "",
              data = getenv("XDG_DATA_HOME") ? getenv("XDG_DATA_HOME") : "";
  setenv("HOME", "/home/ann", 1);
  for (auto [set, expected] : {std::pair{"/data", "/data/farm"},
                               {"relative", "/home/ann/.local/share/farm"},
                               {"", "/home/ann/.local/share/farm"}}) {
    setenv("XDG_DATA_HOME", set, 1);
    EXPECT_EQ(DataFolder::ForUser("farm"), expected);
  }
  setenv("HOME", home.c_str(), 1);
  data.empty() ? unsetenv("XDG_DATA_HOME") : setenv("XDG_DATA_HOME", data.c_str(), 1);
}

TEST(DataFolder, UnwritableFolderIsReportedAndReplacedByATemporaryOne) {
  TemporaryFolder folder;
  DataFolder data(folder / "new/deeper/");
  EXPECT_EQ(data.Path(), folder / "new/deeper");
  EXPECT_EQ(data.Problem(), "");
  EXPECT_TRUE(std::filesystem::is_directory(data.Path()));

  AtomicFile::Write(folder / "a file/saved", "40 Money");
  for (const std::string& path : std::vector<std::string>{"/dev/null/farm", folder / "a file/saved", "/proc/farm"}) {
    std::string borrowed;
    {
      DataFolder instead(path);
      borrowed = instead.Path();
      EXPECT_THAT(instead.Problem(), HasSubstr("can't write in the data folder " + path));
      AtomicFile::Write(instead / "saved", "50 Money");
    }
    EXPECT_FALSE(std::filesystem::exists(borrowed));
  }
  EXPECT_EQ(AtomicFile::Read(folder / "a file/saved"), "40 Money");
}

TEST(DataFolder, SavesInReadOnlyFoldersAreCopiedToWritableOnes) {
  namespace fs = std::filesystem;
  TemporaryFolder folder;
  AtomicFile::Write(folder / DataFolder::LastRun, "yesterday");
  AtomicFile::Write(folder / "profiles/saved", "40 Money");
  for (const std::string& path : {folder / "profiles/saved", folder / "profiles", folder.Path()})
    fs::permissions(path, fs::perms(0555));

  const std::string ending = RunInChild([&] {
    constexpr uid_t Nobody = 65534;
    if (getuid() == 0) ASSERT_EQ(setuid(Nobody), 0) << "root may write in any folder";
    DataFolder data(folder.Path());
    EXPECT_NE(data.Path(), folder.Path());
    EXPECT_EQ(AtomicFile::Read(data / "profiles/saved"), "40 Money");
    AtomicFile::Write(data / "profiles/saved", "50 Money");
  });
  EXPECT_EQ(ending, "");
  for (const std::string& path : {folder.Path(), folder / "profiles"}) fs::permissions(path, fs::perms::owner_all);
}

}  // namespace
}  // namespace Engine
