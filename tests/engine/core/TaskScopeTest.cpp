#include "engine/core/TaskScope.h"

#include "tests/engine/TestWorld.h"

namespace Engine {
namespace {

struct IWorker {
  virtual ~IWorker() = default;
};

struct Looper : Object, IWorker {
  Task<> Loop() {
    for (;; ++Turns) co_await NextFrame();
  }
  int Turns = 0;
};

struct Service : Object {
  Task<> Run() {
    CreatedBeforeWait = New<Looper>();
    co_await NextFrame();
    HasFinished = true;
  }
  Ref<Looper> CreatedBeforeWait;
  bool HasFinished = false;
  Signal Changed;
};

struct Shop : Object {
  Task<> Buy(Ref<Service> service) {
    Task<> running = service->Run();
    CreatedAfterCall = New<Looper>();
    co_await std::move(running);
    CreatedAfterWait = New<Looper>();
  }
  Ref<Looper> CreatedAfterCall, CreatedAfterWait;
};

Task<> LoopFor(Ref<IWorker>, int* turns) {
  for (;; ++*turns) co_await NextFrame();
}

class TaskScopeTest : public TestWorld {
 protected:
  template <class T>
  Ref<T> NewInModule() {
    TaskScope::Enter enter(module.get());
    return New<T>();
  }
  std::unique_ptr<TaskScope> module = std::make_unique<TaskScope>("module");
  Ref<Service> service = New<Service>();
};

TEST_F(TaskScopeTest, ModuleTaskAndTheServiceItAwaitsCreateObjectsInTheirOwnScopes) {
  const auto shop = NewInModule<Shop>();

  shop->Buy(service).Forget();
  EXPECT_EQ(TaskScope::Current()->Name(), "program");
  Advance(Frame);

  EXPECT_EQ(service->CreatedBeforeWait->GetScope()->Name(), "program");
  EXPECT_EQ(shop->CreatedAfterCall->GetScope()->Name(), "module");
  EXPECT_EQ(shop->CreatedAfterWait->GetScope()->Name(), "module");
  EXPECT_EQ(TaskScope::Current()->Name(), "program");
}

TEST_F(TaskScopeTest, SubscriberOfAServiceSignalRunsInTheScopeItSubscribedIn) {
  Ref<Looper> created;
  Subscription subscription;
  {
    TaskScope::Enter enter(module.get());
    subscription = service->Changed.Subscribe([&] { created = New<Looper>(); });
  }

  service->Changed.Send();

  EXPECT_EQ(created->GetScope()->Name(), "module");
}

TEST_F(TaskScopeTest, FreeTaskOwnedThroughAnInterfaceEndsWithItsModule) {
  int turns = 0;
  const Task<> loop = LoopFor(NewInModule<Looper>(), &turns);
  Advance(Frame);

  module.reset();
  Advance(10 * Frame);

  EXPECT_TRUE(loop.IsDone());
  EXPECT_EQ(turns, 1);
}

TEST_F(TaskScopeTest, TaskStartedAfterItsScopeWasDestroyedIsCancelledAtItsFirstWait) {
  const auto looper = NewInModule<Looper>();
  module.reset();

  const Task<> loop = looper->Loop();

  EXPECT_TRUE(loop.IsDone());
  EXPECT_EQ(TaskScope::Current()->Name(), "program");
}

struct Cashier : Component {
  Task<> Work() {
    co_await WhenAll(Count(), Count(), Count());
    HasContinued = true;
  }
  Task<> WorkDespiteCancellation() {
    co_await CountQuietly();
    HasContinued = true;
  }
  Task<> Ask(Ref<Service> service) {
    co_await service->Run();
    HasContinued = true;
  }
  Task<> CountQuietlyInTurn(int times) {
    for (int i = 0; i < times; ++i) co_await CountQuietly();
  }
  Task<> CountQuietly() { co_await WasCancelled(Count()); }
  Task<> Count() {
    for (;; ++Turns) co_await NextFrame();
  }
  int Turns = 0;
  bool HasContinued = false;
};

TEST_F(TaskScopeTest, DestroyingAComponentEndsItsStartedTasksAndTheirSubtasks) {
  const auto object = scene->Create("Desk");
  const Ref<Cashier> cashier = &object->Add<Cashier>();
  cashier->StartTask(cashier->Work());
  cashier->StartTask(cashier->WorkDespiteCancellation());
  Advance(Frame);

  object->Destroy();
  Advance(5 * Frame);

  EXPECT_FALSE(cashier->HasContinued);
  EXPECT_EQ(TaskScope::CountAllWaits(), 0);
}

TEST_F(TaskScopeTest, TheOwnerOfADestroyedComponentStaysInMemoryUntilTheComponentIsReleased) {
  const int objects = Object::Count();
  Ref<Cashier> cashier = &scene->Create("Desk")->Add<Cashier>();

  cashier->Owner().Destroy();
  Advance(5 * Frame);

  ASSERT_EQ(Object::Count(), objects + 2);
  EXPECT_FALSE(cashier->Owner().IsAlive());
  cashier = nullptr;
  EXPECT_EQ(Object::Count(), objects);
}

TEST_F(TaskScopeTest, CancellingATaskStopsEverySubtaskOfItsWhenAllAtTheNextUpdate) {
  Cashier& cashier = scene->Create("Desk")->Add<Cashier>();
  CancellationSource source;
  const Task<> work = cashier.Work().CancelWith(source);

  source.Cancel();
  Advance(5 * Frame);

  EXPECT_EQ(cashier.Turns, 0);
  EXPECT_TRUE(work.IsDone());
}

TEST_F(TaskScopeTest, TaskWithTwoTokensIsCancelledByEither) {
  for (const int cancelled : {0, 1}) {
    CancellationSource sources[2];
    const Task<> loop = NewInModule<Looper>()->Loop().CancelWith(sources[0]).CancelWith(sources[1]);

    sources[cancelled].Cancel();
    Advance(Frame);

    EXPECT_TRUE(loop.IsDone()) << "token " << cancelled;
  }
}

TEST_F(TaskScopeTest, ClosingAScopeEndsATaskThatCatchesCancelledForEveryElementOfAList) {
  const Task<> work = NewInModule<Cashier>()->CountQuietlyInTurn(20);

  module.reset();

  EXPECT_TRUE(work.IsDone());
}

TEST_F(TaskScopeTest, CancellingATaskThatAwaitsAServiceLetsTheServiceFinish) {
  const auto object = scene->Create("Desk");
  Cashier& cashier = object->Add<Cashier>();
  CancellationSource source;
  cashier.Ask(service).CancelWith(source).Forget();

  source.Cancel();
  Advance(2 * Frame);

  EXPECT_TRUE(service->HasFinished);
  EXPECT_FALSE(cashier.HasContinued);
}

TEST_F(TaskScopeTest, DereferencingAnEmptyWeakThrows) {
  const Weak<Looper> weak = New<Looper>();
  EXPECT_THROW(weak->Turns = 1, std::runtime_error);
}

static_assert(Detail::AreTaskParameters<Shop&, std::string, Ref<Service>>);
static_assert(!Detail::AreTaskParameters<CancellationToken>, "no owner");
static_assert(!Detail::AreTaskParameters<Shop&, std::string_view>);
static_assert(!Detail::AreTaskParameters<Shop&, const std::string&>);

}  // namespace
}  // namespace Engine
