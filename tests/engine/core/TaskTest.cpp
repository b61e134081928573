#include "engine/core/FrameLoop.h"
#include "engine/core/UnawaitedFailures.h"
#include "tests/engine/TestWorld.h"
#include "tests/engine/platform/LogLines.h"

namespace Engine {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

// Records events in order, for comparison with the expected sequence.
struct Diary {
  std::vector<std::string> lines;
  void operator()(std::string line) { lines.push_back(std::move(line)); }
  std::vector<std::string> Read() { return std::exchange(lines, {}); }
};

struct Worker : Object {
  explicit Worker(Diary& diary) : _diary(&diary) {}
  ~Worker() override { (*_diary)("gone"); }

  Task<> WaitFor(std::string name, Completion<> source, CancellationToken token = {}) {
    (*_diary)(name + " begins");
    try {
      co_await source.Get(token);
      (*_diary)(name + " ends");
    } catch (const Cancelled&) {
      (*_diary)(name + " is cancelled");
      throw;
    }
  }
  Task<> Sleep(std::string name, double seconds, CancellationToken token = {}) {
    try {
      co_await Seconds(seconds, token);
      (*_diary)(name + " wakes");
    } catch (const Cancelled&) {
      (*_diary)(name + " is cancelled");
      throw;
    }
  }
  Task<> Around(std::string name, Task<> inner) {
    try {
      co_await std::move(inner);
      (*_diary)(name + " ends");
    } catch (const Cancelled&) {
      (*_diary)(name + " is cancelled");
      throw;
    }
  }
  Task<int> Answer() { co_return 42; }
  Task<int> Fail(bool waitsFirst) {
    if (waitsFirst) co_await NextFrame();
    throw std::runtime_error("no seeds");
  }
  Task<> AskAndTell() { (*_diary)(std::to_string(co_await Answer())); }
  Task<> Catch() {
    try {
      co_await Fail(true);
    } catch (const std::runtime_error& error) {
      (*_diary)(std::string("caught ") + error.what());
    }
  }
  Task<> LookAtItself() {
    co_await NextFrame();
    (*_diary)(IsAlive() ? "alive" : "left the world");
  }
  void Leave() { MarkGone(); }
  Task<> Turn(int* turns) {
    for (LoopPace pace;; co_await pace.Next()) ++*turns;  // the loop body never suspends
  }
  Diary* _diary;
};

class TaskTest : public TestWorld {
 protected:
  ~TaskTest() override { scope.CancelWaits(); }  // unfinished tasks write to `diary` as they unwind

  Diary diary;
  Ref<Worker> worker = New<Worker>(diary);
};

TEST_F(TaskTest, StartsEagerlyAndRunsToItsFirstSuspension) {
  worker->AskAndTell().Forget();
  EXPECT_THAT(diary.Read(), ElementsAre("42")) << "awaiting a finished task doesn't suspend";
  Completion<> done;
  done.TrySet();
  Completion<> open;
  worker->WaitFor("a", done).Forget();
  Task<> waiting = worker->WaitFor("b", open);
  EXPECT_THAT(diary.Read(), ElementsAre("a begins", "a ends", "b begins"));
  EXPECT_FALSE(waiting.IsDone());
}

TEST_F(TaskTest, RunningTaskKeepsADestroyedObjectInMemory) {
  Weak<Worker> seen(worker);
  worker->LookAtItself().Forget();
  worker->Leave();
  worker = nullptr;
  EXPECT_FALSE(seen);
  EXPECT_THAT(diary.Read(), IsEmpty());
  Advance(Frame);
  EXPECT_THAT(diary.Read(), ElementsAre("left the world", "gone"));
}

TEST_F(TaskTest, CompletionResumesItsWaitersSynchronouslyInOrder) {
  Completion<> bell;
  for (const char* name : {"a", "b", "c"}) worker->WaitFor(name, bell).Forget();
  diary.Read();
  EXPECT_TRUE(bell.TrySet());
  EXPECT_THAT(diary.Read(), ElementsAre("a ends", "b ends", "c ends"));
  EXPECT_FALSE(bell.TrySet());
  EXPECT_FALSE(bell.TryCancel());
}

TEST_F(TaskTest, WaitsEndingInTheSameFrameResumeInStartOrder) {
  worker->Sleep("a", 0.1).Forget();
  worker->Sleep("b", 0.05).Forget();
  worker->Sleep("c", 0.1).Forget();
  Advance(0.2);
  EXPECT_THAT(diary.Read(), ElementsAre("b wakes", "a wakes", "c wakes"));
}

TEST_F(TaskTest, CancelledWaitThrowsAtTheNextUpdateWithoutLogging) {
  LogLines log;
  CancellationSource source;
  Completion<> never;
  worker->WaitFor("a", never, source).Forget();
  worker->Sleep("b", 100, source).Forget();
  diary.Read();
  source.Cancel();
  EXPECT_THAT(diary.Read(), IsEmpty()) << "not inside the call";
  Advance(Frame);
  EXPECT_THAT(diary.Read(), ElementsAre("b is cancelled", "a is cancelled"));
  EXPECT_THAT(log.Get(), IsEmpty());
  // A token that is cancelled already.
  worker->Sleep("late", 100, source).Forget();
  EXPECT_THAT(diary.Read(), ElementsAre("late is cancelled"));
}

TEST_F(TaskTest, TokenOutlivesItsSourceAndLinkedSourceIsCancelledWithItsParent) {
  auto outer = std::make_unique<CancellationSource>();
  CancellationSource inner(outer->Token());
  const CancellationToken token = inner, old = outer->Token();
  outer->Cancel();
  EXPECT_TRUE(token.IsCancelled());
  outer = nullptr;
  EXPECT_TRUE(old.IsCancelled());

  CancellationSource round;
  const CancellationToken first = round;
  const CancellationToken second = round.Renew();
  EXPECT_TRUE(first.IsCancelled());
  EXPECT_FALSE(second.IsCancelled());
}

TEST_F(TaskTest, UntilCancelsTheWaitButNotTheAwaitedTask) {
  CancellationSource patience;
  worker->Around("visitor", WhenAll(worker->Sleep("cook", 1))).Forget();
  Task<bool> gaveUp = WasCancelled(worker->Sleep("waiter", 1), patience);
  patience.Cancel();
  Advance(Frame);
  EXPECT_TRUE(gaveUp.IsDone());
  EXPECT_THAT(diary.Read(), IsEmpty());
  Advance(1);
  EXPECT_THAT(diary.Read(), ElementsAre("cook wakes", "visitor ends", "waiter wakes"));
}

TEST_F(TaskTest, ExceptionReachesTheAwaiterOrElseTheLog) {
  LogLines log;
  worker->Catch().Forget();
  Advance(Frame);
  EXPECT_THAT(diary.Read(), ElementsAre("caught no seeds"));
  EXPECT_THAT(log.Get(), IsEmpty());
  std::vector<std::string> failures;
  const Subscription reporter =
      UnawaitedFailures().Subscribe([&](const std::string& line) { failures.push_back(line); });
  for (const bool waitsFirst : {false, true}) worker->Fail(waitsFirst).Forget();
  Advance(Frame);
  EXPECT_EQ(log.Get().size(), 1u) << "a repetition is not logged";
  ASSERT_EQ(failures.size(), 2u);
  for (auto& line : failures) {
    EXPECT_THAT(line, ::testing::HasSubstr("no seeds"));
    EXPECT_THAT(line, ::testing::HasSubstr("Fail")) << "names the function";
  }
}

TEST_F(TaskTest, ClosingAScopeCancelsInnerTasksBeforeOuterOnes) {
  auto module = std::make_unique<TaskScope>("module");
  {
    TaskScope::Enter enter(module.get());
    worker = New<Worker>(diary);
  }
  diary.Read();
  Completion<> never;
  worker->Around("outer", worker->Around("middle", worker->WaitFor("inner", never))).Forget();
  worker->Sleep("other", 100).Forget();
  auto stranger = New<Worker>(diary);
  stranger->Sleep("stranger", 0.01).Forget();
  diary.Read();
  module->Close();
  EXPECT_THAT(diary.Read(),
              ElementsAre("inner is cancelled", "middle is cancelled", "outer is cancelled", "other is cancelled"));
  EXPECT_EQ(module->WaitCount(), 0);
  worker = nullptr;
  module = nullptr;
  Advance(Frame);
  EXPECT_THAT(diary.Read(), ElementsAre("gone", "stranger wakes"));
}

TEST_F(TaskTest, ObjectCreatedByATaskBelongsToTheTasksScope) {
  struct Maker : Object {
    Task<> Make() {
      co_await NextFrame();
      made = New<Maker>();
    }
    Ref<Maker> made;
  };
  TaskScope module("module");
  Ref<Maker> maker;
  {
    TaskScope::Enter enter(&module);
    maker = New<Maker>();
  }
  maker->Make().Forget();
  Advance(Frame);
  EXPECT_EQ(maker->made->GetScope(), &module);
}

TEST_F(TaskTest, LoopPaceLimitsANonSuspendingLoopToOneIterationPerFrame) {
  int turns = 0;
  worker->Turn(&turns).Forget();
  const int first = turns;
  Advance(Frame * 10);
  EXPECT_EQ(turns - first, 10);
}

TEST_F(TaskTest, TimeScaleSlowsScaledWaitsOnly) {
  const auto sleep = [&](ClockKind clock) {
    struct Sleeper : Object {
      Task<> Sleep(ClockKind clock) { co_await Seconds(1, {}, clock); }
    };
    return New<Sleeper>()->Sleep(clock);
  };
  Time::SetScale(0.5f);
  Task<> scaled = sleep(ClockKind::Scaled), unscaled = sleep(ClockKind::Unscaled);
  Advance(1.1);
  EXPECT_FALSE(scaled.IsDone());
  EXPECT_TRUE(unscaled.IsDone());
  Advance(1);
  EXPECT_TRUE(scaled.IsDone());
  Time::SetScale(1);
}

TEST_F(TaskTest, FinishedAndCancelledWaitsLeakNothing) {
  const int objects = Object::Count();
  {
    CancellationSource source;
    for (int i = 0; i < 10000; ++i) worker->Sleep("", i % 2 ? 0.05 : 1000, source).Forget();
    EXPECT_EQ(scope.WaitCount(), 10000);
    Advance(0.1);
    EXPECT_EQ(scope.WaitCount(), 5000);
    source.Cancel();
    Advance(Frame);
  }
  EXPECT_EQ(scope.WaitCount(), 0);
  EXPECT_EQ(Object::Count(), objects);
  EXPECT_EQ(worker->ReferenceCount(), 1);
}

}  // namespace
}  // namespace Engine
