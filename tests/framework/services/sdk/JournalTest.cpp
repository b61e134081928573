/*
 * Checks that a journal's files stay bounded on disk over repeated runs, and that a folder it
 * can't write to yields a single problem.
 */
#include "framework/services/sdk/Journal.h"

#include "engine/platform/AtomicFile.h"
#include "tests/framework/services/ServiceTest.h"

namespace Zolt::Core {

using JournalTest = ServiceTest;

TEST_F(JournalTest, KeepsTheNewestLinesWithinTwiceTheLimitAcrossRuns) {
  // The runs log n from 0 to 199 in lines of about 54 bytes, roughly 11 KB in all, so the limit of
  // 1000 is passed many times.
  for (int run = 0; run < 20; ++run) {
    Journal journal("test", 1000);
    for (int i = 0; i < 10; ++i) journal.Write("event", {{"n", JsonValue::Of(run * 10 + i)}});
  }

  const std::string newest = *AtomicFile::Read(folder / "journals/test.jsonl");
  EXPECT_THAT(newest, testing::EndsWith(R"({"time":"2026-06-15T12:00:00Z","call":"event","n":199})"
                                        "\n"));
  EXPECT_LT(newest.size() + AtomicFile::Read(folder / "journals/test.1.jsonl")->size(), 2200u);
  EXPECT_EQ(AtomicFile::List(folder / "journals").size(), 2u);
}

TEST_F(JournalTest, UnwritableFolderIsReportedOnce) {
  AtomicFile::Write(folder / "journals", "a file in the folder's place");
  Journal journal("test");
  journal.Write("one");
  journal.Write("two");
  EXPECT_EQ(problems.size(), 1u);
}

}  // namespace Zolt::Core
