#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/IVisitorQueueSupport.h"
#include "game/characters/npc/VisitorCharacterPositionManager.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

struct TestQueue : Object, IVisitorQueueSupport {
  ReactiveList<VisitorCharacter*>& RxVisitorsQueue() override { return visitors; }
  const std::vector<Link<SceneObject>>& QueuePositions() const override { return places; }
  ReactiveList<VisitorCharacter*> visitors;
  std::vector<Link<SceneObject>> places;
};

class VisitorCharacterTest : public TestYard {
 protected:
  VisitorCharacterTest() {
    for (int i = 0; i < 3; ++i) {
      auto place = scene->Create("place");
      place->SetPosition({2 * i, 0, 0});
      place->SetRotation(Turned(-90));
      queue->places.emplace_back().Connect(place.Get());
    }
  }
  ~VisitorCharacterTest() override { queue->visitors.Clear(); }

  VisitorCharacter& Spawn() {
    return *container->Get<VisitorCharacter::Factory>().SpawnCharacter(
        TemplateRef<VisitorCharacter>("templates/characters/VisitorGirl"), *gate, *exit,
        [this](VisitorCharacter&) { ++left; });
  }
  // The outcome of one MoveToQueueAsync call.
  struct Wait : Object {
    std::string end;
  };
  static Task<> Stand(Ref<Wait> wait, Ref<VisitorCharacter> visitor, Ref<TestQueue> queue, CancellationToken token) {
    wait->end = co_await WasCancelled(visitor->MoveToQueueAsync(queue, token)) ? "sent away" : "is first";
  }
  Ref<Wait> Queue(VisitorCharacter& visitor, CancellationToken token = {}) {
    auto wait = New<Wait>();
    Stand(wait, &visitor, queue, std::move(token)).Forget();
    return wait;
  }
  static bool StandsAt(const VisitorCharacter& visitor, float x) {
    return glm::distance(visitor.CurrentPosition(), glm::vec3(x, 0, 0)) < 0.03f;
  }

  Ref<SceneObject> gate = scene->Create("gate"), exit = scene->Create("exit");
  Ref<TestQueue> queue = New<TestQueue>();
  int left = 0;
};

TEST_F(VisitorCharacterTest, QueueAdvancesWhenTheFirstVisitorIsRemoved) {
  gate->SetPosition({8, 0, 0});
  VisitorCharacter* visitors[] = {&Spawn(), &Spawn(), &Spawn(), &Spawn()};
  std::vector<Ref<Wait>> waits;
  for (auto* visitor : visitors) waits.push_back(Queue(*visitor));
  Advance(4);
  EXPECT_EQ(waits[0]->end, "is first");
  EXPECT_EQ(waits[1]->end, "");
  EXPECT_TRUE(StandsAt(*visitors[1], 2));
  EXPECT_LT(visitors[1]->Owner().Forward().x, -0.99f);
  EXPECT_TRUE(StandsAt(*visitors[3], 4)) << "more visitors than places: at the last one";

  // Two removals in quick succession.
  queue->visitors.RemoveAt(0);
  Advance(0.2);
  queue->visitors.RemoveAt(0);
  EXPECT_EQ(waits[1]->end, "");
  Advance(2);
  EXPECT_EQ(waits[2]->end, "is first");
  EXPECT_TRUE(StandsAt(*visitors[2], 0));
  EXPECT_TRUE(StandsAt(*visitors[3], 2));
  EXPECT_EQ(waits[3]->end, "");
}

TEST_F(VisitorCharacterTest, QueueWaitThrowsOnCancellationOrRemoval) {
  gate->SetPosition({4, 0, 2});
  CancellationSource token;
  auto first = Queue(Spawn()), second = Queue(Spawn(), token), third = Queue(Spawn());
  Advance(3);
  token.Cancel();
  Advance(Frame);
  EXPECT_EQ(second->end, "sent away");
  queue->visitors.RemoveAt(2);
  Advance(2 * Frame);
  EXPECT_EQ(third->end, "sent away");
}

TEST_F(VisitorCharacterTest, NewMoveDuringTheExitDespawnsAtOnce) {
  auto& visitor = Spawn();
  exit->SetPosition({0, 0, 9});
  visitor.MoveToExitAsync({}).Forget();
  Advance(0.5);
  visitor.MoveToStand(queue->places[0].Get(), {}).Forget();
  Advance(2 * Frame);
  EXPECT_EQ(left, 1);
  EXPECT_FALSE(visitor.RxIsMove());
}

TEST_F(VisitorCharacterTest, ReachingTheExitResetsTheVisitorAndReturnsItToThePool) {
  auto& visitor = Spawn();
  visitor.SetNeededProducts({"Test/Wheat"});
  visitor.ShowSingleNeed("Test/Wheat");
  visitor.ProductsHolder().AddProduct("Test/Wheat");
  SceneObject* thoughts = visitor.Owner().Find("Thoughts");
  EXPECT_TRUE(thoughts->IsActive());
  exit->SetPosition({0, 0, 3});
  visitor.MoveToExitAsync({}).Forget();
  EXPECT_FALSE(thoughts->IsActive());
  Advance(0.8);
  EXPECT_EQ(left, 0);
  Advance(0.4);
  EXPECT_EQ(left, 1);
  EXPECT_FALSE(visitor.Owner().IsActive());
  EXPECT_TRUE(visitor.NeededProducts().empty());
  EXPECT_EQ(visitor.ProductsHolder().ProductsCount(), 0);
  Advance(Frame);
  EXPECT_EQ(&Spawn(), &visitor) << "the last one returned comes again first";
}

}  // namespace
}  // namespace Tidewell
