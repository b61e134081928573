/*
 * Checks how pooled instances are created, handed out, taken back and destroyed. The fixture
 * writes small templates into a temporary folder, and Bubble counts the living instances, which
 * shows how far a pool has grown or shrunk. Further tests cover instances whose tasks still run,
 * that are returned twice, or that were destroyed while spawned.
 */
#include "engine/data/Assets.h"
#include "game/foundation/pools/BaseMonoPoolable.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "tests/engine/TestWorld.h"
#include "tests/engine/platform/TemporaryFolder.h"

#include <fstream>

namespace Tidewell {
namespace {

struct Bubble : BaseMonoPoolable {
  void OnCreated() override { ++created; }
  void OnDestroyed() override { --created; }
  Task<> Fade(CancellationToken token) {
    co_await Seconds(5, token);
    ++faded;
  }
  // Counts living instances, spawned or waiting. Visitor derives from Bubble and shares the
  // counter, so one number covers both pools.
  static inline int created = 0;
  int faded = 0;
};
struct Visitor : Bubble {
  // Replaces the default sizes. The first number is how many instances are made when the pool is
  // prepared.
  static constexpr MemoryPoolSettings PoolSettings{7, 28};
};

class MonoPoolsTests : public TestWorld {
 protected:
  MonoPoolsTests() {
    ComponentRegister::Add<Bubble, Visitor>();
    std::ofstream(folder / "Bubble.json") << R"({"components": {"Bubble": {}}, "children": {"Icon": {}}})";
    std::ofstream(folder / "Visitor.json") << R"({"components": {"Visitor": {}}})";
    Assets::FindFolder(folder.Path());
    Template::ForgetAll();
    // Static, so it would otherwise carry a count over from the test before.
    Bubble::created = 0;
  }
  // The container closes first, while the members are still alive. Templates and the asset folder
  // are global and have to be reset, or later tests would look into the deleted folder.
  ~MonoPoolsTests() override {
    container->Close();
    Template::ForgetAll();
    Assets::FindFolder();
  }

  TemporaryFolder folder;
  Container* container = &scene->GetContainer();
  // The comma operator runs these in order: bind, run, then get. It relies on container being
  // declared above.
  MonoPoolsManager& pools = (container->Bind<MonoPoolsManager>(), container->Run(), container->Get<MonoPoolsManager>());
  const TemplateRef<Bubble> bubble{"Bubble"};
};

TEST_F(MonoPoolsTests, PoolDoublesWhenEmptyAndTrimsToMaxSize) {
  std::vector<Bubble*> out{pools.Spawn(bubble)};
  // The first spawn makes 4. The 5th, 9th and 17th find the pool empty and double it to 8, 16 and
  // 32; when the 17 come back, it is trimmed to 16.
  EXPECT_EQ(Bubble::created, 4);
  while (out.size() < 17) out.push_back(pools.Spawn(bubble));
  EXPECT_EQ(Bubble::created, 32);
  for (Bubble* one : out) one->DeSpawn();
  EXPECT_EQ(Bubble::created, 16);

  // Preparing creates 7 instances without handing one out.
  pools.TryPreparePoolForPrefab(TemplateRef<Visitor>("Visitor"));
  EXPECT_EQ(Bubble::created, 16 + 7);
  container->Close();
  EXPECT_EQ(Bubble::created, 0);
}

TEST_F(MonoPoolsTests, SpawnPlacesTheInstanceAndReusesTheLastDespawned) {
  auto shelf = scene->Create("Shelf");
  shelf->SetPosition({5, 0, 0});
  Bubble* first = pools.Spawn(bubble, {1, 2, 3}, Turned(90), shelf.Get());
  EXPECT_EQ(first->Owner().Path(), "/Shelf/Bubble");
  // The position is meant in world space: taken relative to the shelf at x = 5, it would have
  // ended up at x = 6.
  EXPECT_EQ(first->Owner().Position(), glm::vec3(1, 2, 3));
  pools.Spawn(bubble);

  first->DeSpawn();
  EXPECT_FALSE(first->Owner().IsActive());
  EXPECT_EQ(first->Owner().Path(), "/[MonoPoolsManager]/[Bubble_pool]/Bubble");
  EXPECT_EQ(pools.Spawn(bubble), first);
  EXPECT_TRUE(first->IsActiveAndEnabled());
}

// Otherwise a task from the previous spawn could modify the reused instance.
TEST_F(MonoPoolsTests, InstanceWithARunningTaskIsNotReused) {
  Bubble* busy = pools.Spawn(bubble);
  CancellationSource life;
  busy->Fade(life.Token()).Forget();
  busy->DeSpawn();
  // Cancelling does not end the task on the spot; it needs a frame to finish, so the next spawn
  // must pass this instance over.
  life.Cancel();
  Bubble* other = pools.Spawn(bubble);
  EXPECT_NE(other, busy);
  Advance(2 * Frame);
  other->DeSpawn();
  // This one takes the instance despawned last, so the next spawn reaches the formerly busy one.
  pools.Spawn(bubble);
  EXPECT_EQ(pools.Spawn(bubble), busy);
}

TEST_F(MonoPoolsTests, InstanceThatIsAlwaysBusyIsSpawnedAndReused) {
  struct Busy : BaseMonoPoolable {
    // The task starts at creation and has no token, so a new instance is busy from the outset. A
    // pool that insisted on idle ones would find none to hand out.
    void OnCreated() override { Idle().Forget(); }
    Task<> Idle() { co_await Seconds(5); }
  };
  ComponentRegister::Add<Busy>();
  std::ofstream(folder / "Busy.json") << R"({"components": {")" + ComponentTypeOf<Busy>().Name + R"(": {}}})";

  Busy* first = pools.Spawn(TemplateRef<Busy>("Busy"));
  ASSERT_TRUE(first);
  first->DeSpawn();
  Advance(2 * Frame);

  EXPECT_EQ(pools.Spawn(TemplateRef<Busy>("Busy")), first);
}

TEST_F(MonoPoolsTests, DespawningTwiceLogsAnErrorAndKeepsThePoolValid) {
  std::vector<std::string> errors;
  Log::SetQuiet(true);
  Log::Listen([&](LogLevel, const std::string& line) { errors.push_back(line); });
  Bubble* one = pools.Spawn(bubble);
  pools.Despawn(bubble, *one);
  pools.Despawn(bubble, *one);
  // The listener refers to the local errors, so it has to be removed before the test ends.
  Log::Listen(nullptr);
  Log::SetQuiet(false);
  EXPECT_EQ(errors.size(), 1u);
  // Had the second return put the instance into the pool twice, both spawns would yield the same
  // one.
  EXPECT_NE(pools.Spawn(bubble), pools.Spawn(bubble));
}

// A spawned instance is destroyed along with its parent.
TEST_F(MonoPoolsTests, SpawnWorksAfterInstancesWereDestroyedExternally) {
  auto shelf = scene->Create("Shelf");
  // Four is the size of the first batch, so none is left waiting in the pool. After the shelf is
  // gone, the next spawn has to create new ones instead of using what was destroyed.
  for (int i = 0; i < 4; ++i) pools.Spawn(bubble, shelf.Get());
  shelf->Destroy();
  Advance(Frame);
  EXPECT_NE(pools.Spawn(bubble), nullptr);
}

}  // namespace
}  // namespace Tidewell
