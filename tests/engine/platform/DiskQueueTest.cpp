#include "engine/platform/AtomicFile.h"
#include "engine/platform/DiskQueue.h"
#include "tests/engine/platform/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(DiskQueue, FileRewrittenDuringMovesStaysWholeAndEndsWithTheNewestText) {
  TemporaryFolder folder;
  const std::string path = folder / "save.json";
  std::string text;
  {
    DiskQueue queue;
    for (int i = 0; i < 500; ++i) {
      text = std::string(static_cast<std::size_t>(1000 + i), static_cast<char>('a' + i % 26));
      AtomicFile::WriteBeside(path, text);
      queue.MoveOver(path);
      const std::string present = AtomicFile::Read(path).value_or("");
      ASSERT_EQ(present.find_first_not_of(present.substr(0, 1)), std::string::npos);
      ASSERT_TRUE(present.empty() || present.size() >= 1000);
    }
  }
  EXPECT_EQ(AtomicFile::Read(path), text);
  EXPECT_EQ(AtomicFile::ReadBeside(path), std::nullopt);
}

}  // namespace
}  // namespace Engine
