#include "engine/platform/SaveFolder.h"

#include "engine/platform/AtomicFile.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/engine/platform/FaultyDisk.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

using Fault = FaultyDisk::Fault;
using testing::AnyOf;
using testing::ElementsAre;

class SaveFolderTest : public testing::Test {
 protected:
  // An empty folder with both files at 1.
  void Reset() {
    std::filesystem::remove_all(path);
    SaveFolder(path).Write({{"a.json", "1"}, {"b.json", "1"}});
  }

  // Both texts, as the next run reads them.
  std::string NextRun() const {
    SaveFolder saves(path);
    saves.Recover();
    return saves.Read("a.json").value_or("?") + saves.Read("b.json").value_or("?");
  }

  // False if Write threw.
  static bool WriteAndWait(SaveFolder& saves, const SaveFolder::Texts& texts) {
    try {
      saves.Write(texts);
    } catch (const std::runtime_error&) {
      return false;
    }
    saves.Wait();
    return true;
  }

  // Writes 2 into both files in a child process. False if the child finished before the call that kills it.
  bool WriteAndDie(int call) const {
    return IsKilledInChild([&] {
      const FaultyDisk disk(Fault::Kill, call);
      SaveFolder(path).Write({{"a.json", "2"}, {"b.json", "2"}});
    });
  }

  TemporaryFolder folder{std::filesystem::exists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path()};
  const std::string path = folder / "saves";
};

TEST_F(SaveFolderTest, WritesDuringAFlushEndWithTheLatestTextsAndNoJournal) {
  {
    SaveFolder saves(path);
    for (int i = 1; i <= 500; ++i) saves.Write({{i % 2 ? "a.json" : "b.json", std::to_string(i)}});
  }
  EXPECT_EQ(AtomicFile::Read(path + "/a.json"), "499");
  EXPECT_EQ(AtomicFile::Read(path + "/b.json"), "500");
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(path), {}), 2);
}

TEST_F(SaveFolderTest, WhicheverDiskCallFailsTheLatestAcceptedWriteWins) {
  for (const Fault fault : {Fault::FailOnce, Fault::FailFromThere}) {
    bool hasStruck = true;
    for (int call = 0; hasStruck; ++call) {
      SCOPED_TRACE("call " + std::to_string(call));
      Reset();
      std::string expected = "11";
      {
        const FaultyDisk disk(fault, call);
        SaveFolder saves(path);
        if (WriteAndWait(saves, {{"a.json", "2"}, {"b.json", "2"}})) expected = "22";
        if (WriteAndWait(saves, {{"a.json", "3"}})) expected[0] = '3';
        hasStruck = disk.HasStruck();
        ASSERT_TRUE(hasStruck || call > 10);
        EXPECT_EQ(NextRun(), expected) << "also while the disk still fails";
      }
      EXPECT_EQ(NextRun(), expected);
    }
  }
}

TEST_F(SaveFolderTest, KillAtAnyDiskCallKeepsTheWriteAndAPowerCutKeepsAllOrNothing) {
  int call = 0;
  for (; Reset(), WriteAndDie(call); ++call) {
    SCOPED_TRACE("call " + std::to_string(call));
    EXPECT_EQ(NextRun(), call == 0 ? "11" : "22");

    // A power cut loses the content of every file that has not been flushed.
    for (const auto& file : std::filesystem::directory_iterator(path))
      if (file.path().extension() == ".newest") std::filesystem::resize_file(file, 0);
    EXPECT_THAT(NextRun(), AnyOf("11", "22"));
  }
  EXPECT_GT(call, 10);
}

TEST_F(SaveFolderTest, RemovedFileDoesNotComeBackFromTheJournal) {
  Reset();
  SaveFolder saves(path);
  {
    const FaultyDisk disk(Fault::FailFromThere, 1);
    WriteAndWait(saves, {{"a.json", "2"}, {"b.json", "2"}});
  }
  EXPECT_FALSE(saves.IsFlushed());
  EXPECT_NE(saves.TakeProblem(), "");

  saves.Remove("a.json");

  EXPECT_EQ(NextRun(), "?2");
  EXPECT_THAT(AtomicFile::List(path), ElementsAre("b.json"));
}

}  // namespace
}  // namespace Engine
