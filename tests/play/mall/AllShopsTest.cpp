// Every shipped shop, built and at work in the whole game.
#include <regex>

#include "engine/core/Rounding.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/config/ShopConfigModel.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/ShopVisits.h"

namespace Tidewell {
namespace {

// Routes, in the letters of ShopVisits.
constexpr const char* Shelves = "S(cC)+qQPX";
// Routes are tested with regex_match, which needs the whole string to fit, so one letter too many
// or too few fails. A plus sign lets a group repeat and a question mark lets it be absent: here
// both "ScCiIqQPX" and "ScCcCiwiIqQPX" pass.
constexpr const char* Cabins = "S(cC)+i(wi)?IqQPX";
constexpr const char* PayFirst = "SqQPw?iIX";
constexpr const char* Packers = "S(cCi(wi)?I)+qQPX";
constexpr const char* Sluices = "SiIi(wi)?IqQPX";
// The only route without q, Q and P. It belongs to the food court, for which PriceOf uses the
// prices rounded one by one.
constexpr const char* Trucks = "S(cCw?iI)+X";

struct ExpectedShop {
  const char* Class;
  const char* Route;
};

// The class can differ from what the type suggests: TexasToolsShop is a TexasMusicShop, and
// GameShop serves both Games and AlaskaEntertainmentShop. AllTypes takes the parameters of
// EachShop from these keys, so a type that is missing here is not tested there.
const std::map<ShopTypes, ExpectedShop> Expected = {
    {ShopTypes::FoodMarket, {"FoodShop", Shelves}},
    {ShopTypes::Cloth, {"WearShop", Cabins}},
    {ShopTypes::Burger, {"BurgerShop", PayFirst}},
    {ShopTypes::Games, {"GameShop", PayFirst}},
    {ShopTypes::ZooMarket, {"ZooShop", Shelves}},
    {ShopTypes::CandyShop, {"CandyShop", Cabins}},
    {ShopTypes::RestRoom, {"RestRoomShop", PayFirst}},
    {ShopTypes::BarShop, {"BarShop", PayFirst}},
    {ShopTypes::Ikea, {"IkeaShop", Packers}},

    {ShopTypes::TexasFarmerShop, {"TexasFarmerShop", Shelves}},
    {ShopTypes::TexasClothesShop, {"TexasClothesShop", Cabins}},
    {ShopTypes::TexasFoodCourtShop, {"TexasFoodCourtShop", Trucks}},
    {ShopTypes::TexasEntertainmentShop, {"TexasEntertainmentShop", PayFirst}},
    {ShopTypes::TexasPlantsShop, {"TexasPlantsShop", Packers}},
    {ShopTypes::TexasToolsShop, {"TexasMusicShop", Packers}},
    {ShopTypes::TexasEntertainmentSportShop, {"TexasSportShop", PayFirst}},
    {ShopTypes::TexasBarShop, {"TexasBarShop", PayFirst}},
    {ShopTypes::TexasNasaShop, {"TexasNasaShop", Packers}},

    {ShopTypes::AlaskaSeafoodShop, {"AlaskaSeafoodShop", Shelves}},
    {ShopTypes::AlaskaSkiShop, {"AlaskaClothingShop", Cabins}},
    {ShopTypes::AlaskaIceBarShop, {"AlaskaIceBarShop", PayFirst}},
    {ShopTypes::AlaskaMuseumShop, {"AlaskaMuseumShop", PayFirst}},
    {ShopTypes::AlaskaLumberShop, {"AlaskaLumberShop", Packers}},
    {ShopTypes::AlaskaIcerinkShop, {"AlaskaIceRinkShop", Cabins}},
    {ShopTypes::AlaskaEntertainmentShop, {"GameShop", PayFirst}},
    {ShopTypes::AlaskaGoldminingShop, {"AlaskaGoldMiningShop", Sluices}},
    {ShopTypes::AlaskaBigShop, {"AlaskaBigStoreShop", Packers}},
};

// A food truck rounds the price of each meal, a cash box that of the whole purchase.
int PriceOf(const Shop& shop, const std::vector<std::string>& products) {
  const ProductsConfig& config = shop.ProductsConfig();
  const Decimal coefficient = config.GetProductCostCoefficientByShopZone(shop.ShopZoneId());
  // Both sums are kept because they can differ. With a coefficient of 1.5, two products that cost
  // 3 come to 5 + 5 = 10 when rounded singly, but to 9 when rounded together.
  int cost = 0, pricedSingly = 0;
  for (const std::string& id : products) {
    cost += config.TryGetProductInfoById(id)->Cost;
    pricedSingly += Round::HalfAwayFromZero(config.TryGetProductInfoById(id)->Cost * coefficient);
  }
  return shop.CashBoxes().empty() ? pricedSingly : Round::HalfAwayFromZero(cost * coefficient);
}

// The takings are held between two bounds, since a visitor may have paid without being counted as
// served yet. If served visitors bought for 30 and one still inside has goods for 10, anything
// from 30 to 40 passes.
void ExpectSoundTrade(const Shop& shop, const ShopVisits& visits) {
  constexpr double LongestVisit = 100;
  const std::regex route(Expected.at(shop.Type()).Route);
  int paidAtLeast = 0, paidAtMost = 0;
  double longest = 0;
  std::set<std::string> sold;
  for (const ShopVisits::Visit& visit : visits.All()) {
    longest = std::max(longest, visit.Seconds());
    // Stands before the test for IsServed, so that visitors who never finish are held to the limit
    // too.
    EXPECT_LT(visit.Seconds(), LongestVisit) << "stranded after " << visit.Route;
    paidAtMost += PriceOf(shop, visit.Products);
    if (!visit.IsServed()) continue;
    // Every pattern begins with S, so a visit that was recorded from a later step on cannot match.
    // Its route is left unchecked, but its products and its price still count.
    if (visit.Route.starts_with('S')) EXPECT_TRUE(std::regex_match(visit.Route, route)) << visit.Route;
    paidAtLeast += PriceOf(shop, visit.Products);
    sold.insert(visit.Products.begin(), visit.Products.end());
  }
  EXPECT_GE(visits.ServedCount(), 15);
  // The set drops repeats, so this asks that each possible product was sold at least once and that
  // nothing else was.
  EXPECT_THAT(sold, testing::UnorderedElementsAreArray(shop.ShopConfig().PossibleProducts));
  EXPECT_THAT(visits.Takings(), testing::AllOf(testing::Ge(paidAtLeast), testing::Le(paidAtMost)));
  if (std::getenv("QUILLMOOR_FIGURES")) {
    std::cout << Format("{0}: {1} served, longest visit {2} s, took {3}\n", shop.Type(), visits.ServedCount(),
                        static_cast<int>(longest), visits.Takings());
  }
}

class ShopsOfMall : public MallTest, public testing::WithParamInterface<int> {};

// The parameter is the number of the mall. The player does nothing here; all trade comes from the
// workers in the save.
TEST_P(ShopsOfMall, LeftToTheirStaffTakeMoneyAndStrandNobody) {
  MallSave(GetParam()).Shops(9).Workers(2).Write(Folder());
  PlayedMall mall(Options());
  std::map<Shop*, ShopVisits> visits;
  for (Shop* shop : mall.CurrentScene().FindAll<Shop>(false)) visits.try_emplace(shop, *shop);

  // The condition never holds, so this always runs for the full 240 seconds and serves only to
  // update the records of all shops along the way.
  mall.IdleUntil(
      [&] {
        for (auto& [shop, record] : visits) record.Update();
        return false;
      },
      240);

  for (const ShopTypes type : MallSave::ShopsOf(GetParam())) {
    SCOPED_TRACE(Format("{0}", type));
    Shop& shop = ShopOf(mall, type);
    EXPECT_EQ(shop.GetType().Name, Expected.at(type).Class);
    EXPECT_TRUE(shop.IsCompleted().Get());
    // A shop with a single possible product is expected to have one worker, although the save asks
    // for two in each shop.
    const bool onlyCleans = shop.ShopConfig().PossibleProducts.size() == 1;
    EXPECT_EQ(shop.StaffManager().WorkerSpawnedCount(), onlyCleans ? 1 : 2);
    ExpectSoundTrade(shop, visits.at(&shop));
  }
}

INSTANTIATE_TEST_SUITE_P(Mall, ShopsOfMall, testing::Values(1, 2, 3));

class EachShop : public MallTest, public testing::WithParamInterface<ShopTypes> {
 protected:
  // Returns the first area that is initialized and not bought, in the order of PurchasableTypes,
  // or null when nothing is for sale.
  static OldPurchaseArea* FindOpenArea(const Shop& shop) {
    for (const ShopElementType type : ShopConfigModel::PurchasableTypes) {
      for (const auto& element : shop.GetPurchasableElements(type))
        if (element.PurchaseArea->Initialized() && !element.PurchaseArea->IsPurchased()) return element.PurchaseArea;
    }
    return nullptr;
  }
  // An ASSERT leaves only this function, so callers wrap it in ASSERT_NO_FATAL_FAILURE to stop the
  // test as well. The area is looked up anew for each purchase, because the one just bought is no
  // longer open.
  static void Buy(PlayedMall& mall, const Shop& shop, int count) {
    mall.ClosesPopups = true;
    for (int i = 0; i < count; ++i) {
      OldPurchaseArea* area = FindOpenArea(shop);
      ASSERT_TRUE(area) << "nothing is for sale";
      mall.WalkTo(area->AreaIndicator().Position(), [&] { return area->IsPurchased().Get(); });
      ASSERT_TRUE(mall.IdleUntil([&] { return area->IsPurchased().Get(); }, 10)) << area->ProgressId();
    }
  }
};

TEST_P(EachShop, SellsHalfBuiltAfterARestartAndIsCompleteAfterSevenPurchases) {
  // Types are numbered in tens for each mall: 1 to 10 give mall 1, 11 gives 20 / 10 = 2, and 21
  // gives 3.
  const int mallNumber = (static_cast<int>(GetParam()) + 9) / 10;
  constexpr int StartMoney = 100'000;
  MallSave(mallNumber).Shop(GetParam(), false).Workers(1).Money(StartMoney).Write(Folder());
  {
    // The block ends the first session before the second starts on the same folder, so the four
    // purchases must come back from the save.
    PlayedMall mall(Options());
    ASSERT_NO_FATAL_FAILURE(Buy(mall, ShopOf(mall, GetParam()), 4));
  }
  PlayedMall mall(Options());
  Shop& shop = ShopOf(mall, GetParam());
  EXPECT_TRUE(shop.StaffRooms().front().EnvironmentObject().IsActive());
  const ShopVisits visits(shop);
  EXPECT_TRUE(mall.IdleUntil([&] { return visits.ServedCount() >= 8; }, 150)) << "half built, with one worker";
  ASSERT_NO_FATAL_FAILURE(Buy(mall, shop, 2));
  // Four purchases before the restart and two after it make six. The shop must still be incomplete
  // here, and complete with the seventh.
  EXPECT_FALSE(shop.IsCompleted().Get());

  ASSERT_NO_FATAL_FAILURE(Buy(mall, shop, 1));

  EXPECT_TRUE(shop.IsCompleted().Get());
  EXPECT_FALSE(FindOpenArea(shop));
  // Exactly one entry: the shop must not be listed twice or together with another.
  EXPECT_THAT(mall.Get<OldPlayerProgressProfile>().FullyUpgradedShops.Items(), testing::ElementsAre(GetParam()));
}

std::vector<ShopTypes> AllTypes() {
  std::vector<ShopTypes> types;
  for (const auto& [type, expected] : Expected) types.push_back(type);
  return types;
}

INSTANTIATE_TEST_SUITE_P(Mall, EachShop, testing::ValuesIn(AllTypes()),
                         [](const auto& info) { return Format("{0}", info.param); });

}  // namespace
}  // namespace Tidewell
