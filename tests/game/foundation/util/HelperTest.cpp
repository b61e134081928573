/*
 * Exercises small helpers one by one: a factory keyed by record type, random choice, in-app payout
 * parsing, a resettable gate for coroutines, and effects that run over simulated frames. Errors
 * that a helper logs before going on are read from the fixture's problem list, while thrown ones
 * are expected directly. The local structs serve as records, products and waiters.
 */
#include "engine/data/JsonText.h"
#include "engine/motion/ModelView.h"
#include "engine/physics/Collider.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/foundation/util/BaseDataToInstanceFactory.h"
#include "game/foundation/util/EnumerableExtensions.h"
#include "game/foundation/util/MaterialBlinkVfxController.h"
#include "game/foundation/util/ReusableCompletionSourceFacade.h"
#include "game/store/common/InappProductsParserUtility.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// The virtual destructor makes the records polymorphic, which the dynamic_cast in WheatAnswer
// needs.
struct Wish {
  virtual ~Wish() = default;
};
struct WishForWheat : Wish {
  int amount = 3;
};
struct WishForMuchWheat : WishForWheat {};

struct IAnswer {
  virtual ~IAnswer() = default;
  virtual void Initialize(const Wish& wish) = 0;
};
struct WheatAnswer : Object, IAnswer {
  void Construct(Container& container) { hasBeenInjected = true; }
  void Initialize(const Wish& wish) override { amount = dynamic_cast<const WishForWheat&>(wish).amount; }
  bool hasBeenInjected = false;
  int amount = 0;
};
struct Answers : BaseDataToInstanceFactory<Wish, IAnswer> {
  explicit Answers(Container& container) : BaseDataToInstanceFactory(container) { Map<WishForWheat, WheatAnswer>(); }
};

class HelperTests : public TestApplication {};

TEST_F(HelperTests, FactoryMatchesOnlyTheExactRecordType) {
  auto container = New<Container>();
  const Answers answers(*container);
  auto answer = answers.TryCreate(WishForWheat());
  const auto& wheat = dynamic_cast<const WheatAnswer&>(*answer);
  EXPECT_TRUE(wheat.hasBeenInjected);
  EXPECT_EQ(wheat.amount, 3);
  // A derived record is not served by its base's mapping: the result is empty and an error is
  // logged, although this is a WishForWheat too.
  EXPECT_FALSE(answers.TryCreate(WishForMuchWheat()));
  EXPECT_THAT(problems, ElementsAre("Cannot create IAnswer from config WishForMuchWheat!"));
}

TEST_F(HelperTests, WeightedRandomIsProportionalAndThrowsWithoutWeights) {
  Random::Seed(1);
  std::map<int, int> counts;
  // The items are their own weights, so 1 has a share of 1 in 4, about 1000 of 4000 draws. The
  // standard deviation is about 27, which makes the tolerance of 100 wide.
  for (int i = 0; i < 4000; ++i)
    ++counts[EnumerableExtensions::SelectWeightedRandom(std::vector{1, 0, 3}, std::identity())];
  EXPECT_FALSE(counts.contains(0));
  EXPECT_NEAR(counts[1], 1000, 100);
  EXPECT_THROW(EnumerableExtensions::SelectRandom(std::vector<int>()), std::logic_error);
  EXPECT_THROW(EnumerableExtensions::SelectWeightedRandom(std::vector{0, 0}, std::identity()), std::logic_error);
}

TEST_F(HelperTests, InappPayoutsParseAsCurrenciesOrCardsAndUnknownOnesAreLogged) {
  std::vector<std::string> got;
  const auto parse = [&](const auto& product) {
    InappProductsParserUtility::ParseInappProduct(
        product, [&](auto currency, int amount) { got.push_back(Format("{0} {1}", currency, amount)); },
        [&](auto card, int amount) { got.push_back(Format("card {0} {1}", card, amount)); });
  };
  // Case matters, so "money" fails while "Money" is a currency. Cloth is a card, with 2.9 cut to
  // 2. "2" is read as the number of a currency, here Crystals, and 777 matches none.
  parse(PurchaseInfo{.Payout = {{"Money", 100}, {"money", 1}, {"Cloth", 2.9}, {"2", 5}, {"777", 1}}});
  parse(ProductConfigModel{.Payouts = {{"Crystals", 5}}});
  EXPECT_THAT(got, ElementsAre("Money 100", "card Cloth 2", "Crystals 5", "Crystals 5"));
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Cannot parse money inapp product."), HasSubstr("Cannot parse 777")));
}

struct Walker : Object {
  Task<> Pass(ReusableCompletionSourceFacade* gate) {
    co_await gate->Wait();
    ++passed;
  }
  int passed = 0;
};

TEST_F(HelperTests, CompletionSourceBlocksAgainAfterReset) {
  ReusableCompletionSourceFacade gate(false);
  auto walker = New<Walker>();
  walker->Pass(&gate).Forget();
  gate.Reset();  // not set yet, so the waiting task is unaffected
  EXPECT_EQ(walker->passed, 0);
  // Setting the gate resumes the waiting pass at once, with no frame in between. The second set
  // changes nothing, and the next pass goes straight through, which makes two.
  gate.TrySetResult();
  gate.TrySetResult();
  walker->Pass(&gate).Forget();
  EXPECT_EQ(walker->passed, 2);
  gate.Reset();
  walker->Pass(&gate).Forget();
  EXPECT_EQ(walker->passed, 2);
  // Lets the third pass end while the gate, which it holds by plain pointer, still exists.
  gate.TrySetResult();
}

TEST_F(HelperTests, DisposingTheBlinkClearsTheColour) {
  auto object = scene->Create("Desk");
  auto& view = object->Add<ModelView>();
  auto gone = scene->Create("Gone");
  gone->Add<ModelView>();
  MaterialBlinkVfxData data;  // defaults: white, one second per blink
  auto blinking = New<MaterialBlinkVfxController>(data, std::vector{object.Get(), gone.Get()});
  EXPECT_EQ(view.Blink(), data.StartColor);
  // One of the two targets disappears in mid-blink, and the controller must still clear the other.
  gone->Destroy();
  Advance(0.3);
  blinking->Dispose();
  // Time goes on after Dispose to show that no later frame colours the view again.
  Advance(0.3);
  EXPECT_EQ(view.Blink(), Color::Clear());
}

TEST_F(HelperTests, ShowAnimationFollowsItsCurvesAndStopsWhenCancelled) {
  ShopObjectShowConfig show;
  ReadJson(R"({"_animationDuration": 1, "_colliderShowDuration": 0.1,
               "_xScale": [[0, 0, 1, 1], [1, 1, 1, 1]], "_yScale": [[0, 2]], "_zScale": [[0, 0], [1, 3]]})",
           show, JsonMode::Authored);
  auto object = scene->Create("Stall");
  CancellationSource stop;
  auto task = show.AnimateShow(*object, stop.Token());
  Advance(0.5);
  const glm::vec3 halfway = object->LocalScale();
  // The single key of the y curve holds 2 throughout, while x is still on its way from 0 to 1.
  EXPECT_NEAR(halfway.y, 2, 1e-4);
  EXPECT_GT(halfway.x, 0.4f);
  EXPECT_LT(halfway.x, 0.9f);
  // Cancelling ends the task but leaves the scale where it was, neither restored nor finished.
  stop.Cancel();
  Advance(0.5);
  EXPECT_TRUE(task.IsDone());
  EXPECT_EQ(object->LocalScale(), halfway);

  auto& collider = object->Add<Collider>();
  auto growing = show.AnimateCollider(collider, {2, 1, 4}, {});
  // Half a second is well past the 0.1 s set for the collider, so the scale has landed exactly on
  // the target.
  Advance(0.5);
  EXPECT_TRUE(growing.IsDone());
  EXPECT_EQ(object->LocalScale(), glm::vec3(2, 1, 4));
  EXPECT_THAT(problems, testing::IsEmpty());
}

}  // namespace
}  // namespace Tidewell
