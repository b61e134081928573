/*
 * Pins the exact text that analytics events produce: the quoted event name followed by its
 * parameters as JSON. A table pairs constructed events with their expected strings, so a renamed
 * key, a changed order or a number turned into a string fails the comparison. Nested metadata and
 * the names of currencies are checked apart from the table.
 */
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/store/common/OfferMetaData.h"

namespace Tidewell {
namespace {

// The backend depends on these names and value types; some events send the farm number as a string.
TEST(AnalyticsEventTests, EventsSerializeWithTheExpectedNamesAndTypes) {
  // Three different numbers show which axes an event sends: Building Install writes x and z as
  // 10:4, while Special Case writes x and y as 10:0.5.
  const glm::vec3 place(10, 0.5f, 4);
  // The second one is given no position, and its Coord must come out as null rather than as 0:0.
  const MoneyOperationMetaInfoModel there("Buy hex", "hex", glm::vec3(1.5f, 2, -3)), nowhere("Reward", "NaN");
  // Crystals appear twice on purpose: the amounts are added, 5 + 2 = 7, and the sum stands where
  // the currency first appeared. The goods of the offer follow after the currencies.
  const std::vector<Payout> payouts{{"Crystals", 5}, {"Money", 100}, {"Crystals", 2}};
  const OfferMetaData offer(payouts, {{"Burger", 1}});
  struct Case {
    // A reference, because a copy would slice the derived event. Bound in braces, the temporary
    // event lives as long as its Case, which holds for an aggregate but not for a constructor that
    // takes a reference.
    const AnalyticsEvent& event;
    const char* text;
  };
  // Class names and sent names differ: MoneyAddedEvent is sent as Coins Add, CoinsCurrencyAddEvent
  // as Meta Coins Add and GoalCompletedEvent as Quest Complete. The duration of 5000000000 does
  // not fit into 32 bits, so it would come out wrong if it were narrowed on the way.
  for (
      const auto& [event, text] : {
          Case{MoneyAddedEvent("Sale", "Desk1", 5, 20, 3),
               R"("Coins Add" {"type":"Sale","product":"Desk1","amount":5,"balance":20,"location":3})"},
          Case{MetaCurrencyRemoveEvent("Buy", "x", 5, 20, 3),
               R"("Meta Currency Remove" {"type":"Buy","product":"x","amount":5,"balance":20,"location":"3"})"},
          Case{
              CoinsCurrencyAddEvent("a", "b", 1, 2, there.Coord, 3),
              R"("Meta Coins Add" {"type":"a","product":"b","amount":1,"balance":2,"coordinates":"1.5:-3","location":"3"})"},
          Case{
              CoinsCurrencyRemoveEvent("a", "b", 1, 2, nowhere.Coord, 3),
              R"("Meta Coins Remove" {"type":"a","product":"b","amount":1,"balance":2,"coordinates":null,"location":"3"})"},
          Case{BuildingInstallEvent("Farm", "Well", place, 1),
               R"("Building Install" {"category":"Farm","product":"Well","coordinates":"10:4","location":1})"},
          Case{GoalCompletedEvent("g1", 5'000'000'000, 7, 1),
               R"("Quest Complete" {"quest":"g1","duration":5000000000,"duration_gametime":7,"location":1})"},
          Case{MovingToAppModuleEvent(MovingToAppModuleEvent::ModuleId::Shop,
                                      MovingToAppModuleEvent::ModuleId::GlobalMap, 3),
               R"("Moving To Location" {"from_location":"Shop","to_location":"GlobalMap","location":"3"})"},
          Case{
              PlayerUpgradeEvent(2, "speed", {{"speed", 2}, {"capacity", 1}}, 1),
              R"("Player Upgrade" {"level":2,"upgrade_param":"speed","params":{"speed":2,"capacity":1},"location":1})"},
          Case{UniqueActivityStartedEvent(ActivityTypes::Thief, 3, {}, place, 2),
               R"("Special Case" {"type":"Thief","demand":3,"timer":null,"coordinates":"10:0.5","location":"2"})"},
          Case{
              UniqueActivityFinishedEvent(ActivityTypes::Thief, UniqueActivityFinishedResult::Success, "ok", place, 2),
              R"("Special Case Fix" {"type":"Thief","result":"success","status":"ok","coordinates":"10:0.5","location":"2"})"},
          Case{
              OfferSlotStartEvent("id", OfferTypes::OFFER_ONE_SLOT, PaymentType::Offer, 1, 0, 9, "p", Decimal(4.99), 2,
                                  offer),
              R"("Offer Slot Start" {"id":"id","offer_type":"offer_one_slot","origin":"Offer","active_offers_count":1,)"
              R"("slot_number":0,"expiration_time":9,"pack":"p","amount":4.99,"location":2,)"
              R"("specific_params":{"slot_components":{"Crystals":7,"Money":100,"Burger":1}}})"},
      }) {
    EXPECT_EQ(event.ToString(), text);
  }
  // The capacity of 500 is passed once and fills both capacity_max and capacity_min. Empty slots
  // are written as an empty object, not left out.
  EXPECT_EQ(
      AnalyticsValue(PiggyBankMetaData({}, 500, 120, {})).ToJson(),
      R"({"slot_components":{},"collect_item":"Crystals","capacity_max":500,"capacity_min":500,"filled_amount":120})");
}

// The words are shifted against the enum: Money is called Coins, and Coins is called Meta Coins,
// in line with the event names above. Passing the enum's own name through would book one currency
// as the other.
TEST(AnalyticsEventTests, CurrenciesMapToAnalyticsNamesAndNoneThrows) {
  const auto word = &CurrencyTypeToAnalyticsStringConverter::GetCurrencyTypeAsAnalyticsString;
  EXPECT_EQ(word(ConsumableCurrencyTypes::Money), "Coins");
  EXPECT_EQ(word(ConsumableCurrencyTypes::Coins), "Meta Coins");
  // ThrowsMessage needs something it can call, hence the lambda. None has to fail loudly instead
  // of reaching the analytics under a made-up name.
  EXPECT_THAT([&] { word(ConsumableCurrencyTypes::None); },
              testing::ThrowsMessage<std::out_of_range>("Cannot convert None to analytics string"));
}

}  // namespace
}  // namespace Tidewell
