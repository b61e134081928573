#include "engine/data/Assets.h"
#include "engine/platform/AtomicFile.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/app/GameData.h"
#include "tests/framework/TestApplication.h"

#include <filesystem>

namespace Tidewell {
namespace {

class ShippedData : public Zolt::Core::TestApplication {
 protected:
  // Other tests edit the records that they load.
  ShippedData() { Unload(); }
  ~ShippedData() override { Unload(); }

 private:
  static void Unload() {
    Template::ForgetAll();
    Assets::Unload();
  }
};

// Each failure names the file, line and reason.
TEST_F(ShippedData, PassesTheDataCheck) {
  for (auto& mistake : CheckGameData()) ADD_FAILURE() << mistake.ToText();
}

struct Mistake {
  std::string file, right, wrong, told;
  bool everywhere = false;  // otherwise only the first occurrence is replaced
  friend void PrintTo(const Mistake& mistake, std::ostream* out) { *out << mistake.wrong << " in " << mistake.file; }
};

class DamagedData : public ShippedData, public testing::WithParamInterface<Mistake> {
 protected:
  // Links to the shipped assets, except for Configs/, data/ and templates/, which are writable copies.
  DamagedData() {
    namespace fs = std::filesystem;
    for (auto& entry : fs::directory_iterator(_shipped))
      if (const auto name = entry.path().filename(); name == "Configs" || name == "data" || name == "templates")
        fs::copy(entry, folder / name, fs::copy_options::recursive);
      else
        fs::create_symlink(entry, folder / name);
    Assets::FindFolder(folder.Path());
  }
  ~DamagedData() override { Assets::FindFolder(_shipped); }

  const std::string _shipped = Assets::Folder();
};

TEST_P(DamagedData, IsReported) {
  const auto& [file, right, wrong, told, everywhere] = GetParam();
  std::string text = *AtomicFile::Read(folder / file);
  ASSERT_NE(text.find(right), text.npos);
  do text.replace(text.find(right), right.size(), wrong);
  while (everywhere && text.find(right) != text.npos);
  AtomicFile::Write(folder / file, text);
  std::string all;
  for (auto& mistake : CheckGameData()) all += mistake.ToText() + "\n";
  EXPECT_THAT(all, testing::HasSubstr(told));
}

TEST_F(DamagedData, MistakeInASharedTemplateIsReportedOnce) {
  const std::string file = folder / "templates/farm/Pile.json";
  std::string text = *AtomicFile::Read(file);
  text.replace(text.find("\"Stand\""), 7, "\"Nowhere\"");
  AtomicFile::Write(file, text);

  const Problems mistakes = CheckGameData();

  ASSERT_EQ(mistakes.size(), 1u);
  EXPECT_EQ(mistakes[0].What, "there is no \"Nowhere\"");
}

INSTANTIATE_TEST_SUITE_P(
    Files, DamagedData,
    testing::Values(
        Mistake{"data/farms/farm1/Products.json", "\"_cost\": 10", "\"_cost\": \"ten\"",
                "data/farms/farm1/Products.json:14: _products[1]._cost: "},
        Mistake{"data/farms/farm2/Objects.json", "Farm2", "Farm1", "another farm is called Farm1", true},
        Mistake{"data/farms/farm1/Objects.json", "[\"Farm1/PumpkinField\"]", "[\"Farm1/Desk2\"]",
                "Home1 can never be bought"},
        Mistake{"data/farms/farm1/Gallery.json", "\"_upgradeValue\": 6", "\"_upgradeValue\": 7",
                "offers 7 plots and has room for 6"},
        Mistake{"data/farms/farm1/Gallery.json", "\"Products/Wheat\"", "\"Products/Pumpkin\"",
                "needs Products/Wheat, which nothing here makes", true},
        Mistake{"templates/farms/Farm1.json", "JuiceShelf", "EggShelf",
                "Farm1/JuicePress makes Products/Juice, which nothing here takes"},
        Mistake{"data/InappMonthlyCardConfig.json", "\"monthly_card_sale\"", "\"sale\"", "there is no such product"},
        Mistake{"data/InappMonthlyCardConfig.json", "\"Meta\"", "\"Crystals\"", "there is no profit bonus for Meta"},
        Mistake{"data/farms/farm1/Goals.json", "\"_nextLevelPreview\"", "\"_currentLevelPreview\"",
                "no _nextLevelPreview"},
        Mistake{"data/farms/farm1/Market.json", "\"_lockedText\"", "// ", "has a condition but no _lockedText"},
        Mistake{"templates/farms/Farm3.json", "Wool\\\"> Wool", "Milk\\\"> Milk", "Farm3/Desk4 has no <icon>"},
        Mistake{"templates/farm/WellArea.json", "\"PlaceCaption\"", "// ", "doesn't show what it buys"},
        Mistake{"Configs/InAppConfig.json", "\"Amount\": 80", "\"Amount\": -1",
                "the amount of Crystals must be at least 1"},
        Mistake{"Configs/InAppConfig.json", "\"Consumable\"", "\"NonConsumable\"", "only a consumable is granted"},
        Mistake{"data/mall/InappPiggyBankConfig.json", "\"money_box\"", "\"money_box_2\"", "there is no such product"},
        Mistake{"data/LocalStoreCatalog.json", "monthly_card_sale", "sale", "monthly_card_sale has no price"},
        Mistake{"data/farms/farm1/Goals.json", "Farm1/Desk2", "Farm1/Nowhere",
                "the goal f1_desk2 waits for Farm1/Nowhere"},
        Mistake{"data/farms/farm1/Gallery.json", "Products/Water", "Products/Wter", "the well names Products/Wter"},
        Mistake{"data/farms/farm1/Gallery.json", "\"_productionTimeSeconds\": ", "\"_productionTimeSeconds\": 0, // ",
                "_productionTimeSeconds: 0 is less than"},
        Mistake{"data/farms/farm1/Gallery.json", "\"_automationTimeSeconds\": ", "\"_automationTimeSeconds\": 0.5 // ",
                "shorter than one cycle"},
        Mistake{"data/farms/farm1/Gallery.json", "\"FarmGardensCount\", \"_startValue\": 3",
                "\"FarmGardensCount\", \"_startValue\": 30", "offers 30 plots"},
        Mistake{"data/farms/farm1/Objects.json", "\"_currencyCosts\"",
                R"("_productCosts": [{"_productId": "Products/Gold", "_amount": 1}], "_currencyCosts")",
                "names Products/Gold, which is no product"},
        Mistake{
            "data/farms/farm1/Objects.json", "\"_currencyCosts\": [",
            R"("_currencyCosts": [{"_currencyType": "Crystals", "_amount": 1}, {"_currencyType": "Coins", "_amount": 1},
                                      {"_currencyType": "Meta", "_amount": 1}, )",
            "has 4 parts, and its board has 3 cells"},
        Mistake{"data/farms/farm1/Goals.json", "[\"WorkersCount\"]", "[\"FarmGardensCount\"]",
                "FarmGardensCount, which MarketGallery doesn't offer"},
        Mistake{"data/farms/farm1/Goals.json", "\"_targetUpgradeLevels\": 1", "\"_targetUpgradeLevels\": 91",
                "waits for level 91"},
        Mistake{"data/farms/farm1/Goals.json", "f1_desk2", "f1_field", "two goals have the id f1_field"},
        Mistake{"data/PlayerUpgradesConfig.json", "{",
                R"({"_showUpgradesButtonCondition":
                    {"$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Farm1/Well"}, )",
                "Farm2: the upgrades button waits for Farm1/Well"},
        Mistake{"templates/characters/Visitor.json", "\"_canAddDifferentProducts\": true",
                "\"_canAddDifferentProducts\": false", "needs _canAddDifferentProducts"},
        Mistake{"templates/characters/Visitor.json", "\"_defaultMaxProductsCapacity\": 10",
                "\"_defaultMaxProductsCapacity\": 1", "carries 1 products and may ask for"},
        Mistake{"data/farms/farm1/Manufactures.json", "Farm1/JuicePress", "Farm1/Press",
                "Farm1/JuicePress isn't described in the farm's manufactures"},
        Mistake{"data/farms/farm1/Manufactures.json", "\"_maxLoadCapacity\": 12", "\"_maxLoadCapacity\": 2",
                "but a converter holds 2"},
        Mistake{"data/farms/farm1/Manufactures.json", "Products/Apple", "Products/Wheat", "Products/Wheat has a shelf"},
        Mistake{"data/farms/farm1/Manufactures.json", "\"_upgradeValue\": 3", "\"_upgradeValue\": 4",
                "offers 4 converters and has room for 3"},
        Mistake{"data/BuffConfig.json", "\"templates/boosts/SpeedPickup\", ", "",
                "the Speed boost has no pickup template"},
        Mistake{"data/BuffConfig.json", "\"_buffs\": [", R"("_buffs": [{ "_type": "MetaCurrency" }, )",
                "the MetaCurrency boost has no spawn point that allows it"},
        Mistake{"templates/market/Market.json", "[\"Start\"]", "[]", "_spawnPoints: must be given"},
        Mistake{"templates/farms/Farm1.json", "[\"WheatField\", ", "[", "WheatField, so it never starts"},
        Mistake{"templates/tutorials/farm1/Goals.json", "\"_isSaveStep\": true", "\"_isSaveStep\": false",
                "farm1_goals doesn't end with a save step"},
        Mistake{"templates/tutorials/farm1/Goals.json", "farm1_goals", "farm1_hotel", "farm1_hotel is also used in"},
        Mistake{"data/farms/farm1/Gallery.json", "\"Hen\"", "\"Goose\"", "keeps the unknown animal Goose"},
        Mistake{"data/farms/farm1/Gallery.json", "\"_requiredProductCount\": 1", "\"_requiredProductCount\": 99",
                "but Eating takes 99"},
        Mistake{"templates/animals/Yard.json", ", \"Slot5\"]", "]", "offers 5 animal slots and has room for 4"},
        Mistake{"templates/animals/Yard.json", "\"PathPoints\": [",
                R"("PathPoints": ["Pen", "Pen"] }, { "PathPoints": [)", "a walk path without two distinct points"},
        Mistake{"data/farms/farm1/Hotel.json", "\"HotelHomeLevelIndex\", \"_startValue\": 0",
                "\"HotelHomeLevelIndex\", \"_startValue\": 3", "and none with index 3"},
        Mistake{"data/farms/farm1/Hotel.json", "\"_countRooms\": 1", "\"_countRooms\": 5",
                "5 rooms and 4 room bubbles"},
        Mistake{"data/farms/farm1/Hotel.json", "\"_homeId\": \"Farm1/Home1\"", "\"_homeId\": \"Farm1/Hut\"",
                "Farm1/Home1 isn't described in the farm's hotel"},
        Mistake{"data/farms/farm1/Objects.json", "[\"Farm1/ChickenYard\"]",
                R"([], "_blockerByCondition":
                    {"$type": "PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Farm1/Home2"})",
                "Farm1/Desk2 can never be bought"},
        Mistake{"data/farms/farm1/Objects.json", "Products/Water", "Products/Juice", "Farm1/Home2 can never be bought"},
        Mistake{"data/farms/farm1/Objects.json", "[\"Farm1/PumpkinField\"]",
                R"([], "_blockerByCondition": {"$type": "HotelClientsServedConditionData", "_targetClientsServed": 1})",
                "Farm1/Home1 waits for guests"},
        Mistake{"data/farms/farm1/Objects.json", "\"Desk1\"",
                R"("Desk1", "_costData": {"_currencyCosts": [{"_currencyType": "Money", "_amount": 1}]})",
                "a cash box that cost nothing"},
        Mistake{"data/farms/farm1/Market.json", "\"IncrementVisitorsCount\": 2", "\"IncrementVisitorsCount\": 0",
                "no customer buys what the free objects make"},
        Mistake{"templates/farms/Farm2.json", "MilkShelf", "EggShelf", "Farm2/Desk2 has two shelves for Products/Egg"},
        Mistake{"templates/farms/Farm2.json", "CornShelf", "MilkShelf", "no customer buys what the free objects make"},
        Mistake{"data/farms/farm2/Gallery.json", "\"_requireFoodProductId\": \"Products/Corn\"",
                "\"_requireFoodProductId\": \"Products/Wheat\"", "CowYard can be bought before Products/Wheat is made"},
        Mistake{"data/farms/farm1/Goals.json",
                R"("PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Farm1/Home1")",
                R"("AnyGoalConditionData", "_goalId": "f1_home")", "the goal f1_home waits for the goal f1_home"},
        Mistake{"data/farms/farm1/Goals.json",
                R"("PurchaseAreaPurchasedConditionData", "_purchaseAreaId": "Farm1/Home1")",
                R"("UpgradePlayerCharacterConditionData")", "which farms don't support"},
        Mistake{"data/farms/farm1/Goals.json", "\"_countBuffs\": ", "\"_countBuffs\": 9", "is met on arrival"},
        Mistake{"data/AppCommonConfig.json", "\"Any\"", "\"All\"", "Farm2: the map button waits for Farm1/Home2"},
        Mistake{"data/farms/farm1/Market.json", "\"WorkersSpeed\", \"_startValue\"",
                "\"WorkersCount\", \"_startValue\"", "WorkersCount has two start values"},
        Mistake{"templates/farms/Farm1.json", ", \"Hotel\"]", "]", "Hotel, so it never starts"},
        Mistake{"data/farms/farm3/Goals.json", "{", "{ \"_hasNextLevel\": true, ", "a next farm that doesn't exist"}));

constexpr const char *Plots = "data/mall/city/Plots.json", *CityShops = "data/mall/city/Shops.json",
                     *ShelfPlan = "data/mall/plans/Shelf.json", *PlotPrices = "data/mall/PlotCoefficients.json";

constexpr const char *Events = "data/mall/Events.json", *CityEvents = "data/mall/city/Events.json";

INSTANTIATE_TEST_SUITE_P(
    MallEvents, DamagedData,
    testing::Values(
        Mistake{Events, R"("Thief", "_weight")", R"("VipClient", "_weight")", "Thief needs exactly one weight"},
        Mistake{Events, R"("Thief", "_sprite")", R"("None", "_sprite")", "No Thief type in collection"},
        Mistake{Events, "\"Fifth\"", "\"Storage\"", "an event waits for the plot Storage"},
        Mistake{Events, "\"_maxGemsReward\": 4", "\"_maxGemsReward\": 1", "least reward of the event BrokenObject"},
        Mistake{CityEvents, "\"_count\": 1", "\"_count\": 3", "FoodMarket has no order of a single product"},
        Mistake{CityEvents, R"("_type": "Cloth")", R"("_type": "Games")", "which the player cannot pick up"},
        Mistake{CityEvents, "[\"Container\"]", "[\"StaffRoom\"]", "a StaffRoom of FoodMarket cannot break"},
        Mistake{"data/mall/shops/PetShop.json", "shops/PetShop", "shops/Burgers",
                "ZooMarket has no Container that could"},
        Mistake{"templates/mall/events/Strike.json", ", \"Points/3\"", "", "Not enough worker points"}));

INSTANTIATE_TEST_SUITE_P(
    Malls, DamagedData,
    testing::Values(
        Mistake{"data/mall/shops/Arcade.json", ", \"Fourth\"", "", "no shop may be left for plot Fourth"},
        Mistake{Plots, "[\"Second\"]", "[\"First\"]", "plot Third must be blocked by Second"},
        Mistake{Plots, "[\"Second\"]", "[\"Second\", \"Fifth\"]", "plot Third never opens"},
        Mistake{Plots, "[100, ", "[", "8 prices for 9 plots"},
        Mistake{ShelfPlan, R"("_price": 20 })",
                R"("_price": 20, "_blockers": [{"_type": "Cashbox", "_orderId": "2"}] })",
                "Container 1 of FoodMarket can never be bought"},
        Mistake{ShelfPlan, "\"_price\": 60", "\"_price\": 0", "Cashbox 2 of ZooMarket has no price"},
        Mistake{ShelfPlan, R"("_orderId": "5", "_expPoints")", R"("_orderId": "6", "_expPoints")",
                "the Container order ids of FoodMarket differ"},
        Mistake{"data/mall/shops/Grocer.json", "plans/Shelf", "plans/Table", "never sells a Generator"},
        Mistake{ShelfPlan, "\"_maxVisitorsCount\": 6", "\"_maxVisitorsCount\": 7", "has 6 places for 7 visitors"},
        Mistake{"templates/mall/shops/PetShop.json", "Mall/Bone", "Mall/Apple", "has no source of Mall/Bone"},
        Mistake{"data/mall/shops/Burgers.json", "Mall/Fries", "Mall/Pie", "no meal container holds Mall/Pie"},
        Mistake{"templates/mall/shops/JuiceBar.json", "\"ShopColor\":",
                R"("BurgerShop": {"base": "BarShop"}, "ShopColor":)", "in BarShop nothing makes Mall/Juice"},
        Mistake{"templates/mall/shops/Boutique.json", "\"ShopColor\":",
                R"("TexasMusicShop": {"base": "WearShop"}, "ShopColor":)", "1 is not a DirtableObjectConverter"},
        Mistake{"data/mall/shops/GoldPanning.json", "Mall/Amber", "Mall/Parcel", "intermediate 1 needs a queue"},
        Mistake{"data/mall/shops/FoodCourt.json", "Mall/Pizza", "Mall/Fish", "no visitor wants Mall/Pizza"},
        Mistake{"data/mall/south/Cards.json", "\"TexasBarShop\"", "\"BarShop\"", "card data by shop type TexasBarShop"},
        Mistake{CityShops, "\"_shopType\": \"Games\"", "\"_shopType\": \"None\"",
                "Games is not presented in _shopsBuy"},
        Mistake{PlotPrices, "\"Fifth\"", "\"Storage\"", "price coefficient for Fifth"},
        Mistake{CityShops, "StartMoney\": 280", "StartMoney\": 249", "less than the 250 that the first visitor"},
        Mistake{PlotPrices, "\"Sixth\"", "\"Storage\"", "range coefficient for shop order Sixth"},
        Mistake{"data/mall/city/Staff.json", "Count\": 3", "Count\": 4", "Level 3 out of range"},
        Mistake{"data/mall/north/Stands.json", "\"Pinwheel\"", "\"Kite\"", "the stand Pinwheel needs a price"},
        Mistake{"templates/mall/level/Hall.json", "\"Fourth\", ", "", "no spawner sends visitors to plot Fourth"},
        Mistake{"templates/mall/level/Zone.json", "\"Eighth\"", "\"First\"",
                "plot First is in the zones' templates 2"}));

INSTANTIATE_TEST_SUITE_P(
    Warehouse, DamagedData,
    testing::Values(
        Mistake{"data/mall/south/Gate1.json", "Order\": 1", "Order\": 2", "gate 1 asks for more kinds of box"},
        Mistake{"data/mall/stock/Stock.json", "\"_price\": 300",
                R"("_price": 300, "_blockers": [{"_type": "PackingTable", "_orderId": "2"}])", "is blocked by itself"},
        Mistake{"templates/mall/stock/Warehouse.json", "\"2\", \"_purchaseArea\": \"Pump2",
                "\"3\", \"_purchaseArea\": \"Pump2", "the FuelConverter order ids of the warehouse differ"},
        Mistake{"templates/mall/stock/Warehouse.json", "[\"MetaCurrency\"]", "[\"Speed\"]",
                "the MetaCurrency boost has no spawn point that allows it"},
        Mistake{"templates/mall/stock/WarehouseNorth.json", "Mall/Fish", "Mall/Crab",
                "needs a source and a container of Mall/Crab"}));

INSTANTIATE_TEST_SUITE_P(Offers, DamagedData,
                         testing::Values(Mistake{"data/mall/InappEndlessOffersConfig.json", "endless_offer_small",
                                                 "crystals_few", "must contain"},
                                         Mistake{"data/mall/InappPiggyBankConfig.json", "\"Thief\"", "\"VipClient\"",
                                                 "no reward for this event"},
                                         Mistake{"data/mall/OfflineIncomeConfig.json", "240", "30",
                                                 "ranges must ascend"}));

constexpr const char *Layout = "data/map/Layout.json", *MapCosts = "data/map/MetaMapConfig.json",
                     *Shops = "data/map/ShopHexUpgrades.json", *Stocks = "data/map/StockHexUpgrades.json";

INSTANTIATE_TEST_SUITE_P(
    Map, DamagedData,
    testing::Values(Mistake{Layout, "Tc  .", "?c  .", "\"?c\" is not a legend key"},
                    Mistake{Layout, "Nm  Zm", "Nc  Zm", "can never be bought"},
                    Mistake{Layout, "Ra  Mb", "Ma  Mb", "no road hexes lead from \"Xa\" to \"Wa\""},
                    Mistake{Layout, "\"To\": \"Cc\"", "\"To\": \"Bb\"", "is the target of more than one road"},
                    Mistake{Layout, "Bb  Rc", "Bb  Rg", "sold more than one area later"},
                    Mistake{Layout, "Ae  Ye", "Ae  Fg", "4 mall hexes but only 3 farms"},
                    Mistake{Layout, "\"MapWood\"", "\"MapBoat\"", "the decor MapBoat has no grey tone"},
                    Mistake{MapCosts, "AreaNumber\": 2", "AreaNumber\": 1",
                            "the start position must be an area after the first"},
                    Mistake{MapCosts, "MallHex\": 100", "MallHex\": 5", "the initial amount does not buy any hex"},
                    Mistake{MapCosts, "MallHex\": 100", "MallHex\": 500", "exceeds the capacity"},
                    Mistake{MapCosts, "{ \"_hexBuyCostCoefficient\": 180, \"_hexRepairCostCoefficient\": 25 },", "",
                            "has no cost coefficients"},
                    Mistake{Shops, "[0, 1, 2, 3]", "[0, 1, 2, 4]", "stock level 4, which does not exist"},
                    Mistake{Stocks, "[1, 1.5, 2, 3]", "[1]", "4 Stock hexes but only 1 coefficients"}));

}  // namespace
}  // namespace Tidewell
