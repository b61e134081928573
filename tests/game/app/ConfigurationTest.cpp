#include "engine/data/JsonText.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/config/PriceOptionViewConfig.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/config/PurchaseAreaConfig.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/ShopLevelsConfig.h"
#include "game/mall/config/StandsConfig.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class ConfigurationTests : public TestApplication {
 protected:
  template <class T>
  static std::unique_ptr<T> Read(const std::string& text) {
    auto config = std::make_unique<T>();
    EXPECT_THAT(ReadJson(text, *config, JsonMode::Authored), IsEmpty());
    return config;
  }
  template <class T>
  static std::string MistakeIn(const std::string& text) {
    T config;
    const Problems found = ReadJson(text, config, JsonMode::Authored);
    return found.empty() ? "none" : found.front().ToText();
  }
};

TEST_F(ConfigurationTests, ProductsAreFoundOnlyByTheirFullId) {
  auto products = Read<ProductsConfig>(R"({"_name": "Farm", "_costCoefficientsByShopOrder":
      [{"_shopZoneId": "Second", "_coefficient": 1.1}], "_products": [
      {"_id": "Wheat", "_cost": 3, "_prefabVariants": ["templates/ui/Badge"]}, {"_id": "Egg", "_prefabVariants": ["templates/ui/Badge"]}]})");
  EXPECT_THAT(products->GetKeys(), ElementsAre("Farm/Wheat", "Farm/Egg"));
  EXPECT_EQ(products->TryGetProductInfoById("Farm/Wheat")->Cost, 3);
  EXPECT_EQ(products->TryGetProductInfoById("Farm/Wheat")->GetProductPrefab().Address(), "templates/ui/Badge");
  EXPECT_EQ(products->GetProductCostCoefficientByShopZone(BuyShopZoneId::Second).ToText(), "1.1");
  EXPECT_THAT(problems, IsEmpty());

  for (const char* wrong : {"Wheat", "Farm/wheat", "Farm", "FarmWheat", "Other/Wheat", ""}) {
    EXPECT_EQ(products->TryGetProductInfoById(wrong), nullptr) << wrong;
    EXPECT_EQ(problems.back(), "[Farm] cannot get product with id: " + std::string(wrong) + "!");
  }
  EXPECT_EQ(products->GetProductCostCoefficientByShopZone(BuyShopZoneId::First), Decimal(1));
  EXPECT_EQ(problems.back(), "'Farm' cannot get cost coefficient for shopZoneId 'First' shop order!");
}

TEST_F(ConfigurationTests, CrystalsCostComesFromTheSmallestSufficientFillPercent) {
  struct Case {
    std::string costs;
    float unpaid;
    int expected;
  };
  const std::string three =
      R"([{"_maxFillPercent": 1, "_crystalsCost": 40}, {"_maxFillPercent": 0.25, "_crystalsCost": 10},
                                {"_maxFillPercent": 0.5, "_crystalsCost": 20}, {"_maxFillPercent": 0.5, "_crystalsCost": 25}])";
  for (const Case& c : {Case{three, 0.2f, 10},
                        {three, 0.25f, 10},
                        {three, 0.3f, 20},
                        {three, 0.9f, 40},
                        {three, 1, 40},
                        {"[]", 0.5f, 0}}) {
    auto config = Read<PurchaseAreaConfig>(R"({"_fillWithCrystalsCosts": )" + c.costs + "}");
    EXPECT_EQ(config->GetFillWithCrystalsCost(c.unpaid), c.expected) << c.unpaid;
  }
  // The key that older files use.
  EXPECT_EQ(Read<PurchaseAreaConfig>(R"({"_fillWithCrystalsPopupOffset": [1, 2, 3]})")->FillWithExtrasPopupOffset,
            glm::vec3(1, 2, 3));
}

TEST_F(ConfigurationTests, InvalidConfigsAreReported) {
  EXPECT_THAT(
      MistakeIn<ProductsConfig>(R"({"_name": "F", "_products": [{"_id": "a", "_prefabVariants": ["templates/ui/Badge"]},
                                                                        {"_id": "a", "_prefabVariants": ["templates/ui/Badge"]}]})"),
      HasSubstr(R"(there are two products "a")"));
  EXPECT_THAT(MistakeIn<ProductsConfig>(R"({"_name": "F", "_products": [{"_id": "a"}]})"), HasSubstr("must be given"));
  EXPECT_THAT(MistakeIn<ProductInfo>(R"({"_id": "a", "_prefabVariants": ["templates/Nothing"]})"),
              HasSubstr(R"(expected a template that exists, found "templates/Nothing")"));
  EXPECT_THAT(MistakeIn<CurrencyItemViewConfigData>(R"({"_icon": "Wealth"})"),
              HasSubstr(R"(_icon: there is no model "Wealth")"));
  EXPECT_THAT(MistakeIn<PurchaseAreaConfig>(R"({"_fillWithCrystalsCosts": [{"_maxFillPercent": 0.5}]})"),
              HasSubstr("free"));
  EXPECT_THAT(MistakeIn<StandsConfig>(R"({"_standModels": [{"_standId": "a"}, {"_standId": "a"}]})"), HasSubstr("two"));
  EXPECT_THAT(MistakeIn<CommonManagersUpgradesConfig>(
                  R"({"_shopManagersConfigInfo": [{"_cardType": "Cloth"}, {"_cardType": "Cloth"}]})"),
              HasSubstr("Cloth"));

  const auto upgrades = [](const char* values) {
    return MistakeIn<PlayerUpgradesConfig>(
        std::string(R"({"_defaultProductsCapacity": 5, "_productsCapacityUpgrades": [)") + values + "]}");
  };
  EXPECT_EQ(upgrades(R"({"_upgradeValue": 7}, {"_upgradeValue": 9})"), "none");
  EXPECT_THAT(upgrades(R"({"_upgradeValue": 5})"), HasSubstr("no more"));
  EXPECT_THAT(upgrades(R"({"_upgradeValue": 7}, {"_upgradeValue": 7.5})"), HasSubstr("no more"));
}

TEST_F(ConfigurationTests, ShopManagerCardsAreSearchedBeforeStockCards) {
  auto cards = Read<ManagerCardsConfig>(
      R"({"_shopManagerCardsData": [{"_baseCardType": "Cloth", "_shopDisplayName": "shop"}],
          "_stockManagerCardsData": [{"_baseCardType": "Cloth"}, {"_baseCardType": "Stock", "_cardOwnerType": "Table"}]})");
  EXPECT_EQ(cards->GetManagerCardDataByCardType(BaseCardType::Cloth)->ShopDisplayName, "shop");
  EXPECT_TRUE(cards->GetManagerCardDataByCardType(BaseCardType::Stock)->IsCardPartOfStock());
  EXPECT_EQ(cards->GetManagerCardDataByShopType(ShopTypes::Games), nullptr);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Cannot find manager card data by shop type Games")));
}

TEST_F(ConfigurationTests, PriceOptionIconIsFoundByTypeAndThrowsForCoins) {
  auto views = Read<PriceOptionViewConfig>(R"({"_hardCurrencyIcon": "Crystal", "_rewardedAdIcon": "Screen"})");
  EXPECT_EQ(views->GetPriceOptionIcon(ConsumableCurrencyTypes::Crystals), "Crystal");
  EXPECT_EQ(views->GetPriceOptionIcon(PriceOptionType::RewardAd), "Screen");
  EXPECT_THAT([&] { views->GetPriceOptionIcon(ConsumableCurrencyTypes::Coins); },
              testing::ThrowsMessage<std::out_of_range>("Price option type is not defined for Coins currency type!"));
}

TEST_F(ConfigurationTests, RewardInfoIsSelectedByRewardType) {
  auto level = Read<PlayerExpLevelInfo>(
      R"({"_rewardType": "Skin", "_currencyReward": {"_rewardAmount": 5}, "_skinReward": {"_skinId": "red"}})");
  EXPECT_EQ(level->GetRewardInfo().Type(), ExpLevelRewardType::Skin);
  EXPECT_EQ(dynamic_cast<const SkinExpLevelRewardInfo&>(level->GetRewardInfo()).SkinId, "red");
}

TEST_F(ConfigurationTests, NegativePricesRewardsAndDurationsAreRefused) {
  EXPECT_THAT(MistakeIn<ShopLevelInfo>(R"({"_upgradeCostCoefficient": -1})"), HasSubstr("_upgradeCostCoefficient"));
  EXPECT_THAT(MistakeIn<CoefficientByShopOrder>(R"({"_coefficient": -1})"), HasSubstr("_coefficient"));
  EXPECT_THAT(MistakeIn<CoefficientByShopZone>(R"({"_coefficient": -1})"), HasSubstr("_coefficient"));
  EXPECT_THAT(MistakeIn<CurrencyExpLevelRewardInfo>(R"({"_rewardAmount": -1})"), HasSubstr("_rewardAmount"));
  EXPECT_THAT(MistakeIn<VisitorSitAnimationConfig>(R"({"_turnDuration": -1})"), HasSubstr("_turnDuration"));
}

}  // namespace
}  // namespace Tidewell
