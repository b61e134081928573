#include "engine/platform/AtomicFile.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/engine/platform/TemporaryFolder.h"

#include <sys/resource.h>
#include <sys/stat.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(AtomicFile, WritesReadsListsAndSetsAside) {
  TemporaryFolder folder;
  std::string path = folder / "saves/farm.json";
  EXPECT_EQ(AtomicFile::Read(path), std::nullopt);

  AtomicFile::Write(path, "old");
  AtomicFile::Write(path, std::string("new\0text", 8));
  EXPECT_EQ(AtomicFile::Read(path), std::string("new\0text", 8));

  EXPECT_EQ(AtomicFile::KeepSideCopy(path), path + ".damaged");
  AtomicFile::Write(path, "third");
  EXPECT_EQ(AtomicFile::KeepSideCopy(path), path + ".damaged-2");
  EXPECT_EQ(AtomicFile::Read(path + ".damaged-2"), "third");
  AtomicFile::Write(path, "fourth");
  AtomicFile::Write(folder / "saves/a.txt", "");
  EXPECT_THAT(AtomicFile::List(folder / "saves"),
              ElementsAre("a.txt", "farm.json", "farm.json.damaged", "farm.json.damaged-2"));
  EXPECT_THAT(AtomicFile::List(folder / "saves", ".json"), ElementsAre("farm.json"));
  EXPECT_THAT(AtomicFile::List(folder / "nowhere"), ElementsAre());
}

TEST(AtomicFile, KillDuringAWriteLeavesTheOldOrTheNewText) {
  TemporaryFolder folder;
  std::string path = folder / "save.json";
  std::string first(300'000, 'a'), second(500'000, 'b');
  AtomicFile::Write(path, first);
  for (int round = 0; round < 20; round++) {
    const pid_t child = StartChild([&] {
      while (true) {
        AtomicFile::Write(path, second);
        AtomicFile::Write(path, first);
      }
    });
    usleep(500 + 700 * round);
    KillChild(child);
    std::string text = AtomicFile::Read(path).value_or("missing");
    ASSERT_TRUE(text == first || text == second) << "round " << round << ", " << text.size() << " bytes";
  }
  EXPECT_THAT(AtomicFile::List(folder.Path()), ElementsAre("save.json"));
}

TEST(AtomicFile, KeepsTheOldTextWhenTheNewOneDoesNotFit) {
  TemporaryFolder folder;
  std::string path = folder / "save.json";
  AtomicFile::Write(path, "old");
  const std::string ending = RunInChild([&] {  // a file size limit simulates a full disk
    signal(SIGXFSZ, SIG_IGN);
    const rlimit limit{1000, 1000};
    setrlimit(RLIMIT_FSIZE, &limit);
    EXPECT_THAT([&] { AtomicFile::Write(path, std::string(5000, 'x')); },
                testing::ThrowsMessage<std::runtime_error>(HasSubstr(path)));
  });
  EXPECT_EQ(ending, "");
  EXPECT_EQ(AtomicFile::Read(path), "old");
  EXPECT_EQ(access((path + ".unfinished").c_str(), F_OK), -1);
}

TEST(AtomicFile, UnreadableOrUnwritablePathThrowsWithItsName) {
  TemporaryFolder folder;
  AtomicFile::Write(folder / "file", "");
  EXPECT_THROW(AtomicFile::Read(folder.Path()), std::runtime_error) << "a folder is not an empty file";
  mkfifo((folder / "pipe").c_str(), 0600);
  EXPECT_THROW(AtomicFile::Read(folder / "pipe"), std::runtime_error) << "waits for a writer";
  try {
    AtomicFile::Write(folder / "file/below.json", "");
    FAIL();
  } catch (const std::runtime_error& error) {
    EXPECT_THAT(error.what(), HasSubstr("file/below.json"));
  }
}

}  // namespace
}  // namespace Engine
