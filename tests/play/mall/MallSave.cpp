#include "tests/play/mall/MallSave.h"

#include "engine/platform/AtomicFile.h"
#include "framework/core/saves/ProfileSection.h"

namespace Tidewell {
namespace {

constexpr const char* Progress = "OldPlayerProgressProfile";

JsonValue Parse(const std::string& json) {
  Problems problems;
  JsonValue value = JsonValue::Parse(json, "MallSave", problems);
  EXPECT_TRUE(problems.empty()) << json;
  return value;
}

std::string Member(const std::string& key, const std::string& json) { return "{\"" + key + "\": " + json + "}"; }

}  // namespace

MallSave::MallSave(int mallNumber) : _mallNumber(mallNumber) {
  With("Common", Member("Gdpr", R"({"Value": 1})"));
  With("Common", Member("LevelsPassedCount", Member("Value", std::to_string(mallNumber - 1))));
  With("StepsCompletedProfile", R"({"SaveIdAndCompletedStepsLocale":
      {"mall_entrance": 999, "mall_plot": 999, "mall_grocer": 999, "mall_helper": 999, "mall_next_plot": 999,
       "mall_warehouse": 999, "map_first_visit": 999}})");
  // Without a version, the migrations would run and record the city's warehouse in any mall.
  With(Progress, Member("Version", '"' + ProfileSection::GetBuildVersion() + '"'));
  With(Progress, R"({"IsEntranceUnlocked": true, "CurrentBuiltShops": [], "FullyUpgradedShops": [],
                     "ZonesPurchaseProgress": {"ZonePurchase_None_EntranceZone": 0}})");
  With("InappShopProfile", R"({"PiggyBankProfileData": {"IsCompleted": true},
      "InappEndlessOffersProfileData": {"IsInCoolDownState": true, "LastStateModificationChangeDate": "2200-01-01T00:00:00Z"},
      "SpecialOfferProfileData": {"IsCoolDownInProcess": true, "LastActiveSpecialOfferIndex": 0,
                                  "TimerActivationDate": "2200-01-01T00:00:00Z"}})");
}

std::vector<ShopTypes> MallSave::ShopsOf(int mallNumber) {
  using enum ShopTypes;
  if (mallNumber == 1) return {FoodMarket, Cloth, Burger, Games, ZooMarket, CandyShop, RestRoom, BarShop, Ikea};
  if (mallNumber == 2)
    return {TexasFarmerShop, TexasClothesShop, TexasFoodCourtShop,          TexasEntertainmentShop,
            TexasPlantsShop, TexasToolsShop,   TexasEntertainmentSportShop, TexasBarShop,
            TexasNasaShop};
  return {AlaskaSeafoodShop, AlaskaSkiShop,           AlaskaIceBarShop,     AlaskaMuseumShop, AlaskaLumberShop,
          AlaskaIcerinkShop, AlaskaEntertainmentShop, AlaskaGoldminingShop, AlaskaBigShop};
}

MallSave& MallSave::Shops(int count) {
  for (int i = 0; i < count; ++i) Shop(ShopsOf(_mallNumber).at(i));
  return *this;
}

MallSave& MallSave::Shop(ShopTypes type, bool isComplete) {
  using enum BuyShopZoneId;
  constexpr std::array Plots{First, Second, Third, Fourth, Fifth, Sixth, Seventh, Eighth, Ikea};
  JsonValue& progress = *_sections.Find(Progress);
  JsonValue& built = progress.Find("CurrentBuiltShops")->Add(JsonValue(JsonValue::Kind::Object));
  built.Set("PointId", JsonValue::Of(static_cast<int>(Plots.at(_shops.size()))));
  built.Set("ShopType", JsonValue::Of(static_cast<int>(type)));
  if (isComplete) progress.Find("FullyUpgradedShops")->Add(JsonValue::Of(static_cast<int>(type)));
  _shops.push_back(type);
  return With(Progress, Member("StaffProgress", Member(Format("{0}", type), "{}")));
}

MallSave& MallSave::Workers(int count) {
  const std::string staff = Member("EmployeeProgress", Member("Value", std::to_string(count)));
  for (const ShopTypes type : _shops) With(Progress, Member("StaffProgress", Member(Format("{0}", type), staff)));
  return *this;
}

MallSave& MallSave::Money(int amount) {
  return With("CurrencyProfile", Member("CurrentGoldValue", std::to_string(amount)));
}

MallSave& MallSave::Crystals(int amount) {
  return With("CurrencyProfile", Member("CurrentHardCurrencyValue", std::to_string(amount)));
}

MallSave& MallSave::With(const std::string& section, const std::string& json) {
  _sections.Merge(Parse(Member(section, json)));
  return *this;
}

void MallSave::Write(const std::string& dataFolder) const {
  for (const JsonValue& section : _sections.Items())
    AtomicFile::Write(dataFolder + "/mall/profiles/" + section.Key() + ".json", section.ToText());
}

}  // namespace Tidewell
