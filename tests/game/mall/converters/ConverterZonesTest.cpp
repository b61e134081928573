#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/converters/ContainersLoadZone.h"
#include "game/mall/converters/ConverterProductSource.h"
#include "game/mall/converters/FoodTruckConverter.h"
#include "tests/game/mall/objects/TestShop.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class ConverterProductSourceTest : public TestShop {
 protected:
  ConverterProductSource& AddSource(int savedFill, std::optional<int> limit) {
    SavedFill("outcome") = savedFill;
    auto& source = Add<ConverterProductSource>("outcome", OfWheat + WithSlots);
    source.SetMaxCapacity(limit);
    return source;
  }
};

TEST_F(ConverterProductSourceTest, ItAcceptsOnlyItsOwnProductUpToItsLimit) {
  auto& source = AddSource(8, 10);
  EXPECT_TRUE(source.CanAddProduct(Wheat, 2));
  EXPECT_FALSE(source.CanAddProduct(Wheat, 3));
  EXPECT_FALSE(source.CanAddProduct(Pumpkin, 1));
  source.SetMaxCapacity({});
  EXPECT_TRUE(source.CanAddProduct(Wheat, 1000));

  source.AddProduct(Pumpkin, 1);

  EXPECT_EQ(SavedFill("outcome"), 8);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Cannot add product Test/Pumpkin, expected Test/Wheat")));
}

TEST_F(ConverterProductSourceTest, TakingAProductBeyondTheSlotsHidesNoneAndIsReportedBeforeTheFlight) {
  auto& source = AddSource(3, {});
  std::vector<int> fillsWhenCollected;
  const Subscription collected =
      source.ProductCollected().Subscribe([&] { fillsWhenCollected.push_back(SavedFill("outcome")); });

  source.InteractWithWorker(&AddWorkerWith(Wheat, 0), {}).Forget();
  EXPECT_TRUE(source.Owner().Find("2")->IsActive());
  source.InteractWithWorker(&AddWorkerWith(Wheat, 0), {}).Forget();

  EXPECT_FALSE(source.Owner().Find("2")->IsActive());
  EXPECT_THAT(fillsWhenCollected, ElementsAre(2, 1));
}

TEST_F(ConverterProductSourceTest, AProductReturnedToASourceThatHasFilledUpMeanwhileIsGone) {
  auto& source = AddSource(2, 2);
  WorkerCharacter& worker = AddWorkerWith(Wheat, 0);
  for (int i = 0; i < 2; ++i) source.InteractWithWorker(&worker, {}).Forget();
  Advance(2 * Flight);
  source.AddProduct(Wheat, 1);

  worker.ProductsHolder().ReturnProductsToSources({}).Forget();
  Advance(2 * Flight);

  EXPECT_EQ(worker.ProductsHolder().ProductsCount(), 0);
  EXPECT_EQ(SavedFill("outcome"), 2);
}

TEST_F(ConverterProductSourceTest, AProductThatACancelledCarrierNeverReceivedIsPutBack) {
  auto& source = AddSource(2, {});
  WorkerCharacter& worker = AddWorkerWith(Wheat, 0);
  CancellationSource leaving;
  for (int i = 0; i < 2; ++i) source.InteractWithWorker(&worker, leaving).Forget();

  leaving.Cancel();
  Advance(2 * Flight);

  EXPECT_EQ(worker.ProductsHolder().ProductsCount() + SavedFill("outcome"), 2);
}

// Makes a pumpkin from two wheat and one gift.
class FoodTruckTest : public TestShop {
 protected:
  FoodTruckConverter& AddTruck(int wheat, int gifts, bool keepsWithdrawnProducts = false) {
    SavedFill("truck_load_1") = wheat;
    SavedFill("truck_load_2") = gifts;
    const std::string text = R"({ "components": {
      "FoodTruckConverter": { "_modelRootObject": "Cook", "_outcomeZone": "Counter", "_loadZone": ".",
        "_moneyStack": "Pile", "_requireProductIndicatorView": "Needs", "_recipe": {
          "_requiredProducts": [{ "_productId": "Test/Wheat", "_count": 2 }, { "_productId": "Test/Gift" }],
          "_outcomeProduct": { "_productId": "Test/Pumpkin" } } },
      "ContainersLoadZone": { "_withdrawProductsIntoTempBuffer": )" +
                             std::string(keepsWithdrawnProducts ? "true" : "false") + R"(,
        "_loadContainers": [{ "orderId": "1", "container": "Wheat" }, { "orderId": "2", "container": "Gifts" }] } },
      "children": {
        "Pile": { "base": "templates/market/MoneyPile" },
        "Cook": { "components": { "ModelView": { "_model": "Cashier" }, "Animator": { "_graph": "cashier" },
                                  "CashierAnimationController": { "_animator": "." } } },
        "Needs": { "components": { "RequireProductIndicatorView": { "_indicatorRoot": "Icon", "_productIcon": "Icon" } },
                   "children": { "Icon": { "components": { "RectTransform": {}, "Image": {} } } } },
        "Counter": )" + ObjectText("FoodTruckProductContainer", OneSecondVisit + R"("_cashier": "../Cook",)") +
                             R"(, "Wheat": )" + ObjectText("StackProductsContainer", OfWheat + WithStack) +
                             R"(, "Gifts": )" +
                             ObjectText("ManualProductsContainer", R"("_productId": "Test/Gift",)" + WithSlots) + "} }";
    auto& truck = *Build(text).Get<FoodTruckConverter>();
    truck.SetShopIncomeModificator(2);
    truck.Initialize(*this, "truck");
    return truck;
  }
  // Empty if the indicator is hidden.
  static std::string Needed(const FoodTruckConverter& truck) {
    const SceneObject& icon = *truck.Owner().Find("Needs/Icon");
    return icon.IsActive() ? icon.Get<Image>()->Icon() : "";
  }
};

TEST_F(FoodTruckTest, ServingUsesUpOneRecipePaysThePileAndThenAsksForTheFirstMissingIngredient) {
  auto& truck = AddTruck(3, 1);
  VisitorCharacter& visitor = AddVisitor();
  EXPECT_EQ(Needed(truck), "");
  EXPECT_FALSE(truck.OutcomeContainer().CanInteractWithWorker(AddWorkerWith(Pumpkin, 1)));

  Serve(truck.OutcomeContainer(), visitor);

  EXPECT_TRUE(visitor.ProductsHolder().HasProduct(Pumpkin));
  EXPECT_EQ(SavedFill("truck_load_1"), 1);
  EXPECT_EQ(SavedFill("truck_load_2"), 0);
  EXPECT_EQ(ProgressProfile().MoneyStackProgress["truck_currency_stack"], 23) << "15 x 1.5, rounded away from zero";
  EXPECT_EQ(truck.Owner().GetInChildren<CurrencyStack>()->RxCurrentFinalIncome(), 46);
  EXPECT_FALSE(truck.OutcomeContainer().CanInteractWithVisitor(visitor));
  EXPECT_EQ(Needed(truck), "WheatSheaf");
}

TEST_F(FoodTruckTest, LoadingAnIngredientMovesTheIndicatorOnWithoutAVisitor) {
  auto& truck = AddTruck(1, 0);

  truck.LoadContainers()[0]->InteractWithWorker(&AddWorkerWith(Wheat, 1), {}).Forget();
  Advance(Flight);

  EXPECT_EQ(Needed(truck), "Star");
}

TEST_F(FoodTruckTest, AVisitorWhoseIngredientsRunOutDuringTheServiceGetsAndPaysNothing) {
  auto& truck = AddTruck(2, 1);
  VisitorCharacter& visitor = AddVisitor();
  truck.OutcomeContainer().InteractWithVisitor(&visitor, {}).Forget();

  truck.LoadContainers()[1]->GiveProduct();
  Advance(2);

  EXPECT_EQ(visitor.ProductsHolder().ProductsCount(), 0);
  EXPECT_EQ(SavedFill("truck_load_1"), 2);
  EXPECT_EQ(ProgressProfile().MoneyStackProgress["truck_currency_stack"], 0);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Cannot start conversion")));
}

TEST_F(FoodTruckTest, WithdrawnProductsLeaveTheBufferOldestFirstFromWhereTheyLay) {
  auto& zone = *AddTruck(0, 2, true).Owner().Get<ContainersLoadZone>();

  zone.WithdrawProduct(Gift, 2);

  EXPECT_EQ(zone.GetLoadedProductCount(Gift), 0);
  for (const float x : {2.0f, 1.0f, 0.0f}) EXPECT_FLOAT_EQ(zone.RemoveWithdrawnBufferProduct(Gift).x, x);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("do not contain withdrawn buffer products with id: Test/Gift")));
}

TEST_F(FoodTruckTest, ADestroyedTruckCanBeDisposed) {
  const Ref<FoodTruckConverter> truck(&AddTruck(0, 0));
  truck->Owner().DestroyNow();

  EXPECT_NO_THROW(truck->Dispose());
}

}  // namespace
}  // namespace Tidewell
