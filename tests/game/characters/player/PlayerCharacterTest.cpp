#include "engine/input/EventSystem.h"
#include "engine/motion/Particles.h"
#include "engine/ui/widgets/Label.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/player/PlayerCharacterStateReturnProduct.h"
#include "tests/game/characters/TestYard.h"

namespace Tidewell {
namespace {

// An interaction object with a configurable step duration and availability.
class TestWork : public Component, public IPlayerInteractObject {
 public:
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder&) const override { return isOpen; }
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder>, CancellationToken token) override {
    ++begun;
    if (isFaulty) throw std::runtime_error("the object's fault");
    if (seconds > 0) co_await Seconds(seconds, token);
  }
  Transform& GetWorkerInteractionPoint() const override { return Owner(); }
  PlayerActionEvent GetPlayerInteractionEvent(int total) const override { return {"test", "work", total, {}, 1}; }
  TemplateRef<SceneObject> InstrumentTemplate() const override { return tool; }
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder&) const override { return &Owner(); }

  bool isOpen = true;
  bool isFaulty = false;
  double seconds = 0.3;
  int begun = 0;
  TemplateRef<SceneObject> tool;
};

class PlayerCharacterTest : public TestYard {
 protected:
  PlayerCharacterTest() : player(AddPlayer()), work(scene->Create("work")->Add<TestWork>()) {
    events = container->Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { noted.push_back(event->ToString()); });
  }
  void Come() { player.InteractWithShopObject(&work, visit.Renew()).Forget(); }
  void Leave() {
    visit.Cancel();
    Advance(2 * Frame);
  }
  bool HasTool() { return !player.Owner().Find("Body/Tool")->Children().empty(); }

  PlayerCharacter& player;
  TestWork& work;
  CancellationSource visit;
  std::vector<std::string> noted;
  Subscription events;
};

TEST_F(PlayerCharacterTest, RepeatsStepsAndLogsTheCompletedOnesOnLeaving) {
  work.tool = TemplateRef<SceneObject>("templates/products/Wheat");
  Come();
  Advance(1);
  EXPECT_EQ(work.begun, 4);
  EXPECT_TRUE(HasTool());
  EXPECT_TRUE(noted.empty());
  Leave();
  EXPECT_FALSE(HasTool());
  ASSERT_EQ(noted.size(), 1u);
  EXPECT_THAT(noted[0], testing::HasSubstr("3"));
  Advance(1);
  EXPECT_EQ(work.begun, 4);
}

TEST_F(PlayerCharacterTest, RetriesUntilTheObjectAllowsInteraction) {
  work.isOpen = false;
  work.tool = TemplateRef<SceneObject>("templates/products/Wheat");
  Come();
  Advance(0.3);
  Leave();
  EXPECT_TRUE(noted.empty());
  Come();
  Advance(1);
  EXPECT_EQ(work.begun, 0);
  work.isOpen = true;
  Advance(0.55);
  EXPECT_GE(work.begun, 1);
  work.isOpen = false;
  Advance(0.35);
  EXPECT_FALSE(HasTool());
}

TEST_F(PlayerCharacterTest, IsToldWhyAnObjectRefusesHimButNotAtAShortStopNorRightAfterAStep) {
  const SceneObject& text = *player.Owner().Find("Notice");
  int refusals = 0;
  const Subscription counting = player.Refused().Subscribe([&] { ++refusals; });
  work.isOpen = false;
  Come();
  Advance(0.4);
  Leave();
  EXPECT_EQ(refusals, 0);
  Come();
  Advance(0.6);
  EXPECT_EQ(refusals, 1);
  EXPECT_TRUE(text.IsActive());

  work.isOpen = true;
  Advance(0.5);
  ASSERT_GT(work.begun, 0);
  work.isOpen = false;
  Advance(4);
  EXPECT_EQ(refusals, 1);
  Advance(1.5);
  EXPECT_EQ(refusals, 2);
}

TEST_F(PlayerCharacterTest, IsToldOfARefusalLessAndLessOftenUntilTheObjectLetsHimWorkAgain) {
  int refusals = 0;
  const Subscription counting = player.Refused().Subscribe([&] { ++refusals; });
  work.isOpen = false;
  Come();
  Advance(1200);
  EXPECT_GT(refusals, 5);
  EXPECT_LT(refusals, 10);

  work.isOpen = true;
  Advance(0.6);
  work.isOpen = false;
  refusals = 0;
  Advance(12);
  EXPECT_EQ(refusals, 2);
}

TEST_F(PlayerCharacterTest, IsNotToldOfARefusalWhileHeWalksNorRightAfterAnotherObjectHasTakenAProduct) {
  int refusals = 0;
  const Subscription counting = player.Refused().Subscribe([&] { ++refusals; });
  player.ProductsHolder().AddProduct("Test/Wheat");
  work.isOpen = false;
  Come();
  player.RefuseIfHeStays("Full", visit).Forget();
  Push({1, 0});
  Advance(2);
  EXPECT_EQ(refusals, 0);

  Push({0, 0});
  Advance(0.3);
  player.ProductsHolder().RemoveProduct("Test/Wheat");
  Advance(4);
  EXPECT_EQ(refusals, 0);
  Advance(2);
  EXPECT_EQ(refusals, 1);
}

TEST_F(PlayerCharacterTest, IsNotToldOfARefusalWhileHeWorksAtTheObjectBesideIt) {
  int refusals = 0;
  const Subscription counting = player.Refused().Subscribe([&] { ++refusals; });
  auto& beside = scene->Create("beside")->Add<TestWork>();
  beside.isOpen = false;
  work.seconds = 3;
  Come();
  player.InteractWithShopObject(&beside, visit).Forget();
  Advance(7);
  EXPECT_EQ(refusals, 0);

  work.isOpen = false;
  Advance(8);
  EXPECT_GT(refusals, 0);
}

TEST_F(PlayerCharacterTest, ANoticeForAPlayerWhoStaysCountsAsARefusalButNotAfterAShortStop) {
  int refusals = 0;
  const Subscription counting = player.Refused().Subscribe([&] { ++refusals; });
  for (const double stop : {0.3, 0.6}) {
    player.RefuseIfHeStays("Not for here", visit.Renew()).Forget();
    Advance(stop);
    Leave();
    Advance(1);
    EXPECT_EQ(refusals, stop > 0.5 ? 1 : 0);
  }
}

TEST_F(PlayerCharacterTest, DoesNotCountAsStandingWhileInputIsBlocked) {
  const auto input = New<EventSystem>();
  input->SetEnabled(false);
  const Task<> stands = player.WaitUntilHeStands({});
  Advance(2);
  EXPECT_FALSE(stands.IsDone());
  input->SetEnabled(true);
  Advance(0.2);
  EXPECT_FALSE(stands.IsDone()) << "the time of the block counts";
  Advance(0.2);
  EXPECT_TRUE(stands.IsDone());
}

TEST_F(PlayerCharacterTest, ToolIsPutAwayAfterAnInteractionThatThrows) {
  work.tool = TemplateRef<SceneObject>("templates/products/Wheat");
  work.isFaulty = true;
  Come();
  Advance(2 * Frame);
  EXPECT_EQ(work.begun, 1);
  EXPECT_FALSE(HasTool());
}

TEST_F(PlayerCharacterTest, InstantStepsRunOncePerFrameAndStopOnDispose) {
  work.seconds = 0;
  Come();
  Advance(0.2);
  EXPECT_NEAR(work.begun, 10, 2);
  player.Dispose();
  Advance(0.2);
  EXPECT_LE(work.begun, 12) << "works on after his end";
}

TEST_F(PlayerCharacterTest, BlockingDisablesReturningUntilUnblocked) {
  auto state = New<PlayerCharacterStateReturnProduct>(player);
  EXPECT_FALSE(state->RxIsCanReturnProducts());
  player.ProductsHolder().AddProduct("Test/Wheat");
  EXPECT_TRUE(state->RxIsCanReturnProducts());
  state->BlockingReturningObjects();
  EXPECT_FALSE(state->RxIsCanReturnProducts());
  player.ProductsHolder().AddProduct("Test/Wheat");
  EXPECT_FALSE(state->RxIsCanReturnProducts());
  state->UnblockingReturningObjects();
  EXPECT_TRUE(state->RxIsCanReturnProducts());
  player.Test_ClearProducts();
  EXPECT_FALSE(state->RxIsCanReturnProducts());
  state->Dispose();
}

TEST_F(PlayerCharacterTest, NoticesLeaveTheCountOfCollectedMoneyAsItIs) {
  const SceneObject& amount = *player.Owner().Find("Income/Amount");
  const auto& label = *amount.Get<Label>();
  const glm::vec3 scale = amount.LocalScale();
  player.ShowIncome(ConsumableCurrencyTypes::Money, 100).Forget();
  EXPECT_NE(label.Text(), "+0");
  for (int i = 0; i < 6; ++i) {
    player.RefuseIfHeStays("Full", {}).Forget();
    Advance(0.05);
  }
  Advance(0.6);

  EXPECT_EQ(label.Text(), "+100");
  EXPECT_EQ(amount.LocalScale(), scale);
}

TEST_F(PlayerCharacterTest, ShowIncomeRejectsCrystals) {
  auto shown = player.ShowIncome(ConsumableCurrencyTypes::Money, 50);
  EXPECT_FALSE(shown.IsDone());
  EXPECT_TRUE(player.ShowIncome(ConsumableCurrencyTypes::Crystals, 5).IsDone());
  EXPECT_THAT(problems, testing::Contains(testing::HasSubstr("There is no type Crystals in switch case")));
  Advance(1);
  EXPECT_TRUE(shown.IsDone());
}

TEST_F(PlayerCharacterTest, EveryLevelUpPlaysTheParticles) {
  auto& object = AddFromText(R"({ "base": "templates/characters/Player",
    "components": { "PlayerCharacter": { "_levelUpVfx": "LevelUp" } },
    "children": { "LevelUp": { "active": false,
      "components": { "Particles": { "_duration": 0.5, "_bursts": [{ "at": 0, "count": 5 }], "_life": [1, 1] } } } } })");
  auto& character = *object.Get<PlayerCharacter>();
  character.Initialize();
  const auto& particles = *object.Find("LevelUp")->Get<Particles>();
  for (const int level : {2, 3}) {
    character.OnPlayerLevelUpOnUi();
    Advance(0.2);
    EXPECT_TRUE(particles.IsPlaying()) << "level " << level;
    Advance(3);
    EXPECT_FALSE(particles.IsPlaying()) << "level " << level;
  }
}

}  // namespace
}  // namespace Tidewell
