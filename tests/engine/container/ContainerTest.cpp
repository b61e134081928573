#include "engine/container/Container.h"
#include "tests/engine/TestWorld.h"
#include "tests/engine/platform/LogLines.h"

namespace Engine {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

std::vector<std::string> diary;

struct IAnimal {
  virtual ~IAnimal() = default;
  virtual std::string Name() const = 0;
};
struct Hen : Object, IAnimal, IDisposable {
  std::string Name() const override { return "hen"; }
  void Dispose() override { diary.push_back("hen"); }
};
struct Cow : Object, IAnimal, IDisposable, IInitializable, ITickable {
  void Construct(Hen& friendOfMine) { hen = &friendOfMine; }
  std::string Name() const override { return "cow"; }
  void Initialize() override { diary.push_back("cow wakes"); }
  void Tick() override { diary.push_back("cow chews"); }
  void Dispose() override { diary.push_back("cow"); }
  Hen* hen = nullptr;
};
struct Tractor : Object {};

class ContainerTest : public ::testing::Test {
 protected:
  ContainerTest() { diary.clear(); }
  template <class F>
  static std::string Complaint(F action) {
    try {
      action();
    } catch (const std::exception& error) {
      return error.what();
    }
    return "none";
  }
  TaskScope scope{"program"};
  Ref<Container> container = New<Container>("farm");
};

TEST_F(ContainerTest, FindsAnObjectByItsClassItsBasesAndItsInterfaces) {
  container->Bind<Hen>();
  Hen& hen = container->Get<Hen>();
  EXPECT_EQ(&container->Get<IAnimal>(), &hen);
  EXPECT_EQ(container->Get<IAnimal>().Name(), "hen");
  EXPECT_EQ(container->TryGet<Tractor>(), nullptr);
  EXPECT_EQ(&container->Get<Container>(), container.Get());
}

TEST_F(ContainerTest, MissingBindingErrorNamesTheDependencyChain) {
  struct Barn : Object {
    void Construct(Tractor&) {}
  };
  struct Farm : Object {
    void Construct(Barn&) {}
  };
  container->Bind<Barn>();
  container->Bind<Farm>();
  EXPECT_EQ(Complaint([&] { container->Get<Farm>(); }), "Tractor is not bound; asked for by Barn <- Farm");
  EXPECT_EQ(Complaint([&] { container->Get<Tractor>("RED"); }), "Tractor \"RED\" is not bound");
}

TEST_F(ContainerTest, TwoCandidatesAreAnErrorThatNamesBoth) {
  container->Bind<Hen>();
  container->Bind<Cow>();
  const std::string complaint = Complaint([&] { container->Get<IAnimal>(); });
  EXPECT_THAT(complaint, HasSubstr("Hen"));
  EXPECT_THAT(complaint, HasSubstr("Cow"));
  EXPECT_EQ(container->Get<Cow>().hen, &container->Get<Hen>()) << "each by its own name";
  // A binding in the child container hides those of the parent.
  auto field = New<Container>("field", container.Get());
  field->Bind<Hen>();
  EXPECT_NE(&field->Get<IAnimal>(), &container->Get<Hen>());
  field->Close();
}

struct Shepherd : Object {
  void Construct(All<IAnimal> every, Tractor* optional, Named<"RED", Tractor> red, CancellationToken copied) {
    for (auto* animal : every) animals.push_back(animal->Name());
    any = optional;
    named = red.Pointer;
    token = copied;
  }
  std::vector<std::string> animals;
  Tractor *any = nullptr, *named = nullptr;
  CancellationToken token;
};

TEST_F(ContainerTest, ResolvesAllOptionalNamedAndValueParameters) {
  CancellationSource season;
  container->Bind<Hen>();
  container->Bind<Tractor>().Id("RED");
  container->BindValue(season.Token());
  auto field = New<Container>("field", container.Get());
  field->Bind<Cow>();
  field->Bind<Hen>();
  auto shepherd = field->Create<Shepherd>();
  EXPECT_THAT(shepherd->animals, ElementsAre("cow", "hen", "hen")) << "own ones first, in the order of binding";
  EXPECT_EQ(shepherd->any, nullptr) << "the red one answers only to its name";
  EXPECT_EQ(shepherd->named, &container->Get<Tractor>("RED"));
  season.Cancel();
  EXPECT_TRUE(shepherd->token.IsCancelled());
  EXPECT_EQ(shepherd->GetScope(), &field->GetTaskScope());
  field->Close();
}

TEST_F(ContainerTest, CallsLifecycleInterfacesAndDisposesDependentsFirst) {
  container->Bind<Cow>();
  container->Bind<Hen>();
  struct Fence : Object, IDisposable {
    void Dispose() override { diary.push_back("fence"); }
  };
  container->Bind<Fence>().DisposeOrder(10);
  container->Bind<Tractor>();  // never resolved
  container->Run();
  container->Run();
  container->Tick();
  EXPECT_THAT(std::exchange(diary, {}), ElementsAre("cow wakes", "cow chews"));
  container->Close();
  EXPECT_THAT(diary, ElementsAre("fence", "cow", "hen"));
}

TEST_F(ContainerTest, CloseCancelsTasksBeforeDisposeAndWarnsOfLeakedObjects) {
  struct Miller : Object, IDisposable {
    Task<> Mill() {
      try {
        co_await NextFrame();
      } catch (const Cancelled&) {
        diary.push_back("stops");
        throw;
      }
    }
    void Dispose() override { diary.push_back("disposed"); }
  };
  LogLines log;
  container->Bind<Miller>();
  container->Bind<Tractor>();
  container->Get<Miller>().Mill().Forget();
  Ref<Tractor> borrowed(&container->Get<Tractor>());
  container->Close();
  EXPECT_THAT(diary, ElementsAre("stops", "disposed"));
  EXPECT_THAT(log.Get(), ElementsAre("Tractor is still held by somebody after farm has closed"));
}

// A class whose base also has a Construct must declare `Super`, whichever of the two is injected first.
struct Gallery : Object {
  void Construct(Hen& given) { hen = &given; }
  Hen* hen = nullptr;
};
struct Honest : Gallery {
  using Super = Gallery;
  void Construct(Tractor& given) { tractor = &given; }
  Tractor* tractor = nullptr;
};
struct Forgetful : Gallery {
  void Construct(Tractor&) {}
};
struct Studio : Object {
  void Construct(Hen&) {}
};
struct EarlyForgetful : Studio {
  void Construct(Tractor&) {}
};
struct Liar : Honest {
  using Super = Gallery;
  void Construct(Tractor&) {}
};

TEST_F(ContainerTest, ConstructsTheBaseFirstAndReportsAForgottenSuper) {
  container->Bind<Hen>();
  container->Bind<Tractor>();
  auto honest = container->Create<Honest>();
  EXPECT_TRUE(honest->hen && honest->tractor);
  EXPECT_THAT(Complaint([&] { container->Create<Forgetful>(); }),
              HasSubstr("Forgetful must say `using Super = Gallery`"));
  EXPECT_THAT(Complaint([&] { container->Create<Liar>(); }), HasSubstr("its base is Honest"));
  container->Create<EarlyForgetful>();
  EXPECT_THAT(Complaint([&] { container->Create<Studio>(); }),
              HasSubstr("EarlyForgetful must say `using Super = Studio`"));
}

TEST_F(ContainerTest, ObjectWhoseInjectionFailedIsNeverHandedOut) {
  struct Keeper : Object {
    void Construct(IAnimal&) {}
  };
  container->Bind<Keeper>();
  EXPECT_THROW(container->Get<Keeper>(), std::exception);
  EXPECT_THROW(container->Get<Keeper>(), std::exception);
}

TEST_F(ContainerTest, CircularDependencyIsResolved) {
  struct Chicken : Object {
    void Construct(IAnimal&) {}
  };
  struct Mother : Object, IAnimal {
    void Construct(Chicken& given) { child = &given; }
    std::string Name() const override { return "mother"; }
    Chicken* child = nullptr;
  };
  container->Bind<Mother>();
  container->Bind<Chicken>();
  EXPECT_EQ(container->Get<Mother>().child, &container->Get<Chicken>());
  EXPECT_THAT(diary, IsEmpty());
}

}  // namespace
}  // namespace Engine
