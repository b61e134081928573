/*
 * Defines the analytics events of the game. Each class has a static Attribute with the event's
 * name and its parameter names, and a constructor that passes Attribute and a list of values to
 * GameEvent. Names and values are matched by place, so adding, removing or moving one means doing
 * the same to the other. LOCATION is among the names of every event. Enum values are sent by name,
 * and positions go through Coordinates. The objects carry data and send nothing; a caller such as
 * QuillmoorApp passes them to the analytics service.
 */
#include "game/foundation/analytics/AnalyticsEvents.h"

#include "game/foundation/analytics/AnalyticsWords.h"

namespace Tidewell {

// A static object with its own place in the start-up order, so do not create events while the
// statics of another source file are being built: the Attribute may not exist yet.
const AnalyticsEventAttribute MoneyAddedEvent::Attribute{"Coins Add", {TYPE, PRODUCT, INCOME, BALANCE, LOCATION}};
// amount and balance are both int and stand side by side, so swapping them at a call compiles
// without a word and reports wrong figures.
MoneyAddedEvent::MoneyAddedEvent(std::string type, std::string product, int amount, int balance, int location)
    : GameEvent(Attribute, {std::move(type), std::move(product), amount, balance, location}) {}

// The amount goes under OUTCOME here and under INCOME in the add event, so the name tells the
// direction and not the sign.
const AnalyticsEventAttribute MoneyRemoveEvent::Attribute{"Coins Remove", {TYPE, PRODUCT, OUTCOME, BALANCE, LOCATION}};
MoneyRemoveEvent::MoneyRemoveEvent(std::string type, std::string product, int amount, int balance, int location)
    : GameEvent(Attribute, {std::move(type), std::move(product), amount, balance, location}) {}

// The class speaks of hard currency, but the name sent is "Cash Add". Look for that name in
// reports, and keep it when renaming the class.
const AnalyticsEventAttribute HardCurrencyAddEvent::Attribute{"Cash Add", {TYPE, PRODUCT, INCOME, BALANCE, LOCATION}};
HardCurrencyAddEvent::HardCurrencyAddEvent(std::string type, std::string product, int amount, int balance, int location)
    : GameEvent(Attribute, {std::move(type), std::move(product), amount, balance, location}) {}

// Pairs with "Cash Add": the same names in the same places, apart from OUTCOME for INCOME.
const AnalyticsEventAttribute HardCurrencyRemoveEvent::Attribute{"Cash Remove",
                                                                 {TYPE, PRODUCT, OUTCOME, BALANCE, LOCATION}};
HardCurrencyRemoveEvent::HardCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance,
                                                 int location)
    : GameEvent(Attribute, {std::move(type), std::move(product), amount, balance, location}) {}

const AnalyticsEventAttribute MetaCurrencyAddEvent::Attribute{"Meta Currency Add",
                                                              {TYPE, PRODUCT, INCOME, BALANCE, LOCATION}};
// The location is sent as text here, while MoneyAddedEvent sends it as a number. Changing this
// line changes the type of the value under LOCATION.
MetaCurrencyAddEvent::MetaCurrencyAddEvent(std::string type, std::string product, int amount, int balance, int location)
    : GameEvent(Attribute, {std::move(type), std::move(product), amount, balance, std::to_string(location)}) {}

// Mirrors the add event, with the amount under OUTCOME.
const AnalyticsEventAttribute MetaCurrencyRemoveEvent::Attribute{"Meta Currency Remove",
                                                                 {TYPE, PRODUCT, OUTCOME, BALANCE, LOCATION}};
MetaCurrencyRemoveEvent::MetaCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance,
                                                 int location)
    : GameEvent(Attribute, {std::move(type), std::move(product), amount, balance, std::to_string(location)}) {}

// Not the same as "Coins Add", which belongs to MoneyAddedEvent; this one also has COORDINATES,
// just before LOCATION.
const AnalyticsEventAttribute CoinsCurrencyAddEvent::Attribute{"Meta Coins Add",
                                                               {TYPE, PRODUCT, INCOME, BALANCE, COORDINATES, LOCATION}};
// Coordinates may be missing, but the empty optional still takes its place in the list. Leaving it
// out would move the location under COORDINATES.
CoinsCurrencyAddEvent::CoinsCurrencyAddEvent(std::string type, std::string product, int amount, int balance,
                                             std::optional<std::string> coordinates, int location)
    : GameEvent(Attribute,
                {std::move(type), std::move(product), amount, balance, coordinates, std::to_string(location)}) {}

const AnalyticsEventAttribute CoinsCurrencyRemoveEvent::Attribute{
    "Meta Coins Remove", {TYPE, PRODUCT, OUTCOME, BALANCE, COORDINATES, LOCATION}};
// Takes ready-made coordinates as optional text, like the add event, and not a position as the
// building events do.
CoinsCurrencyRemoveEvent::CoinsCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance,
                                                   std::optional<std::string> coordinates, int location)
    : GameEvent(Attribute,
                {std::move(type), std::move(product), amount, balance, coordinates, std::to_string(location)}) {}

const AnalyticsEventAttribute BuffActivateEvent::Attribute{"Buff Activate", {BONUS, DURATION, TYPE, LOCATION}};
// The buff is sent by its enum name, so renaming a member of BuffType also changes what is
// reported. The length in seconds goes under DURATION.
BuffActivateEvent::BuffActivateEvent(BuffType bonus, int seconds, std::string type, int location)
    : GameEvent(Attribute, {EnumName(bonus), seconds, std::move(type), location}) {}

const AnalyticsEventAttribute BuildingInstallEvent::Attribute{"Building Install",
                                                              {CATEGORY, PRODUCT, COORDINATES, LOCATION}};
// Uses x and z and leaves out the height: a building at (3, 1, 7) is reported with 3 and 7.
BuildingInstallEvent::BuildingInstallEvent(std::string category, std::string product, glm::vec3 position, int location)
    : GameEvent(Attribute, {std::move(category), std::move(product), Coordinates(position.x, position.z), location}) {}

// Goals are called quests in the event names, here and in "Quest Complete".
const AnalyticsEventAttribute GoalStartedEvent::Attribute{"Quest Start", {GOAL_ID, LOCATION}};
GoalStartedEvent::GoalStartedEvent(std::string goalId, int location)
    : GameEvent(Attribute, {std::move(goalId), location}) {}

const AnalyticsEventAttribute GoalCompletedEvent::Attribute{
    "Quest Complete", {GOAL_ID, REAL_TIME_DURATION, GAME_TIME_DURATION, LOCATION}};
// Two durations are sent side by side, the real time as a 64-bit number and the game time as an
// int. Neither is converted, so the caller has to supply them in the unit that the reports expect.
GoalCompletedEvent::GoalCompletedEvent(std::string goalId, std::int64_t realTime, int gameTime, int location)
    : GameEvent(Attribute, {std::move(goalId), realTime, gameTime, location}) {}

const AnalyticsEventAttribute ItemPurchasedEvent::Attribute{"Shop Item Install",
                                                            {CATEGORY, PRODUCT, ITEM, COORDINATES, LOCATION}};
// Three texts in a row, so the compiler will not notice if category, product and item are passed
// in the wrong order.
ItemPurchasedEvent::ItemPurchasedEvent(std::string category, std::string product, std::string item, glm::vec3 position,
                                       int location)
    : GameEvent(Attribute, {std::move(category), std::move(product), std::move(item),
                            Coordinates(position.x, position.z), std::to_string(location)}) {}

const AnalyticsEventAttribute LocationOpenEvent::Attribute{"Location Open", {LOCATION}};
// Takes the location as text already, as does LocationUnlockEvent, so a caller with a number has
// to convert it first.
LocationOpenEvent::LocationOpenEvent(std::string location) : GameEvent(Attribute, {std::move(location)}) {}

const AnalyticsEventAttribute LocationUnlockEvent::Attribute{"Location Unlock", {LOCATION}};
LocationUnlockEvent::LocationUnlockEvent(std::string location) : GameEvent(Attribute, {std::move(location)}) {}

// LOCATION comes first here and not last as in most of the other events, and the constructor's
// list follows suit.
const AnalyticsEventAttribute LocationCloseEvent::Attribute{"Location Close",
                                                            {LOCATION, REAL_TIME_DURATION, GAME_TIME_DURATION}};
LocationCloseEvent::LocationCloseEvent(int location, int realTime, int gameTime)
    : GameEvent(Attribute, {std::to_string(location), realTime, gameTime}) {}

const AnalyticsEventAttribute MapAreaUnlockEvent::Attribute{"Map Unlock", {ID, LOCATION}};
// The id of the area goes under ID and the location, turned into text, under LOCATION; the two
// must not be mixed up.
MapAreaUnlockEvent::MapAreaUnlockEvent(std::string id, int location)
    : GameEvent(Attribute, {std::move(id), std::to_string(location)}) {}

const AnalyticsEventAttribute MovingToAppModuleEvent::Attribute{"Moving To Location", {FROM, TO, LOCATION}};
// Both modules are sent by enum name. QuillmoorApp logs it when it moves from Shop to GlobalMap
// and back, after the old module has ended and before the next is opened.
MovingToAppModuleEvent::MovingToAppModuleEvent(ModuleId from, ModuleId to, int location)
    : GameEvent(Attribute, {EnumName(from), EnumName(to), std::to_string(location)}) {}

const AnalyticsEventAttribute PlayerActionEvent::Attribute{"Player Action",
                                                           {TYPE, PRODUCT, AMOUNT, COORDINATES, LOCATION}};
// Like the building event, it reports x and z of the position and drops the height.
PlayerActionEvent::PlayerActionEvent(std::string type, std::string product, int amount, glm::vec3 position,
                                     int location)
    : GameEvent(Attribute,
                {std::move(type), std::move(product), amount, Coordinates(position.x, position.z), location}) {}

// PARAMS holds a whole map of values under one name, while UPGRADE_PARAM names the single
// parameter that was raised.
const AnalyticsEventAttribute PlayerUpgradeEvent::Attribute{"Player Upgrade", {LEVEL, UPGRADE_PARAM, PARAMS, LOCATION}};
PlayerUpgradeEvent::PlayerUpgradeEvent(int level, std::string parameter, AnalyticsValue::Map all, int location)
    : GameEvent(Attribute, {level, std::move(parameter), std::move(all), location}) {}

const AnalyticsEventAttribute StoreUpgradeEvent::Attribute{"Store Upgrade", {ID, LEVEL, UPGRADE_PARAM, LOCATION}};
// Here the id comes before the level, whereas PlayerUpgradeEvent has no id and starts with the
// level.
StoreUpgradeEvent::StoreUpgradeEvent(std::string id, int level, std::string parameter, int location)
    : GameEvent(Attribute, {std::move(id), level, std::move(parameter), location}) {}

const AnalyticsEventAttribute UpgradeEntityEvent::Attribute{"Upgrade",
                                                            {PRODUCT, ITEM, TYPE, LEVEL, CURRENCY, LOCATION}};
// Four of the six arguments are texts, and the currency comes after the level, so check the order
// at each call.
UpgradeEntityEvent::UpgradeEntityEvent(std::string product, std::string item, std::string type, int level,
                                       std::string currency, int location)
    : GameEvent(Attribute, {std::move(product), std::move(item), std::move(type), level, std::move(currency),
                            std::to_string(location)}) {}

// The event does not measure any time itself; the thirty minutes in its name have to be kept by
// the caller.
const AnalyticsEventAttribute RetentionEvent::Attribute{"Retention 30 min", {LOCATION}};
RetentionEvent::RetentionEvent(int location) : GameEvent(Attribute, {location}) {}

const AnalyticsEventAttribute OfferStartEvent::Attribute{
    "Offer Start", {ID, OFFER_TYPE, ORIGIN, ACTIVE_OFFERS_COUNT, EXPIRATION, SLOTS_COUNT, LOCATION}};
// The origin is a PaymentType and is sent by its enum name. The expiration time is passed on
// unchanged as a 64-bit number.
OfferStartEvent::OfferStartEvent(std::string id, std::string offerType, PaymentType origin, int activeOffersCount,
                                 std::int64_t expirationTime, int slotsCount, int location)
    : GameEvent(Attribute, {std::move(id), std::move(offerType), EnumName(origin), activeOffersCount, expirationTime,
                            slotsCount, std::to_string(location)}) {}

// There is one name more here than the constructor's list has values: SPECIFIC_PARAMS stands last
// because it is optional. A new parameter has to go before it.
const AnalyticsEventAttribute OfferSlotStartEvent::Attribute{"Offer Slot Start",
                                                             {ID, OFFER_TYPE, ORIGIN, ACTIVE_OFFERS_COUNT, SLOT_NUMBER,
                                                              EXPIRATION_TIME, PACK, PRICE, LOCATION, SPECIFIC_PARAMS}};
OfferSlotStartEvent::OfferSlotStartEvent(std::string id, std::string offerType, PaymentType origin,
                                         int activeOffersCount, int slotNumber, std::int64_t expirationTime,
                                         std::string pack, Decimal price, int location,
                                         std::optional<AnalyticsValue> specificParams)
    : GameEvent(Attribute, {std::move(id), std::move(offerType), EnumName(origin), activeOffersCount, slotNumber,
                            expirationTime, std::move(pack), price, location}) {
  // Added by name and just when there is a value, so an offer without specific parameters does not
  // send an empty entry.
  if (specificParams) AddParam(SPECIFIC_PARAMS, std::move(*specificParams));
}

// Follows "Offer Slot Start" name for name, except that DURATION takes the place of
// EXPIRATION_TIME.
const AnalyticsEventAttribute OfferSlotCompleteEvent::Attribute{
    "Offer Slot Complete",
    {ID, OFFER_TYPE, ORIGIN, ACTIVE_OFFERS_COUNT, SLOT_NUMBER, DURATION, PACK, PRICE, LOCATION, SPECIFIC_PARAMS}};
OfferSlotCompleteEvent::OfferSlotCompleteEvent(std::string id, std::string offerType, PaymentType origin,
                                               int activeOffersCount, int slotNumber, int duration, std::string pack,
                                               Decimal price, int location,
                                               std::optional<AnalyticsValue> specificParams)
    : GameEvent(Attribute, {std::move(id), std::move(offerType), EnumName(origin), activeOffersCount, slotNumber,
                            duration, std::move(pack), price, std::to_string(location)}) {
  // Works as in the start event: the last name gets a value here or not at all.
  if (specificParams) AddParam(SPECIFIC_PARAMS, std::move(*specificParams));
}

const AnalyticsEventAttribute UniqueActivityStartedEvent::Attribute{"Special Case",
                                                                    {TYPE, DEMAND, TIMER, COORDINATES, LOCATION}};
// The demand is an AnalyticsValue, so its shape can differ between activity types. The timer is
// optional but keeps its place in the list when it is empty.
UniqueActivityStartedEvent::UniqueActivityStartedEvent(ActivityTypes type, AnalyticsValue demand,
                                                       std::optional<int> timer, glm::vec3 position, int location)
    : GameEvent(Attribute, {EnumName(type), std::move(demand), timer, Coordinates(position.x, position.y),
                            std::to_string(location)}) {}

const AnalyticsEventAttribute UniqueActivityFinishedEvent::Attribute{"Special Case Fix",
                                                                     {TYPE, RESULT, STATUS, COORDINATES, LOCATION}};
// Success and Failed have words of their own, and any other result is sent as "none". A member
// added to the enum would also be reported as "none" until it gets a branch here.
UniqueActivityFinishedEvent::UniqueActivityFinishedEvent(ActivityTypes type, UniqueActivityFinishedResult result,
                                                         AnalyticsValue status, glm::vec3 position, int location)
    : GameEvent(Attribute, {EnumName(type),
                            result == UniqueActivityFinishedResult::Success  ? "success"
                            : result == UniqueActivityFinishedResult::Failed ? "failed"
                                                                             : "none",
                            std::move(status), Coordinates(position.x, position.y), std::to_string(location)}) {}

const AnalyticsEventAttribute ExpAddedEvent::Attribute{"Exp Add", {TYPE, AMOUNT, LOCATION}};
// Sends the amount that was added and no balance, unlike the currency events.
ExpAddedEvent::ExpAddedEvent(std::string type, int amount, int location)
    : GameEvent(Attribute, {std::move(type), amount, std::to_string(location)}) {}

const AnalyticsEventAttribute LevelUpEvent::Attribute{"Level Up", {LEVEL, BALANCE, EXP, LOCATION}};
// Takes four ints in a row, so a call with balance and exp swapped still compiles; the order is
// that of the names in Attribute.
LevelUpEvent::LevelUpEvent(int level, int balance, int exp, int location)
    : GameEvent(Attribute, {level, balance, exp, std::to_string(location)}) {}

const AnalyticsEventAttribute SkinAddEvent::Attribute{"Skin Add", {TYPE, SKIN, LOCATION}};
// Type and skin are both texts and are matched by place: the type goes first, then the skin.
SkinAddEvent::SkinAddEvent(std::string type, std::string skin, int location)
    : GameEvent(Attribute, {std::move(type), std::move(skin), std::to_string(location)}) {}

const AnalyticsEventAttribute SkinChangeEvent::Attribute{"Skin Change", {OLD, NEW, LOCATION}};
// The old skin comes first and the new one second. Both are texts, so a swap would report the
// change backwards without any error.
SkinChangeEvent::SkinChangeEvent(std::string oldSkin, std::string newSkin, int location)
    : GameEvent(Attribute, {std::move(oldSkin), std::move(newSkin), std::to_string(location)}) {}

const AnalyticsEventAttribute SpecialItemAddEvent::Attribute{
    "Special Item Add", {TYPE, ITEM_ID, SOURCE_TYPE, SOURCE_ID, AMOUNT, BALANCE, LOCATION}};
// The item's own type and id come first, then the type and id of its source; AMOUNT and BALANCE
// follow in that order.
SpecialItemAddEvent::SpecialItemAddEvent(std::string type, std::string itemId, std::string sourceType,
                                         std::string sourceId, int amount, int balance, int location)
    : GameEvent(Attribute, {std::move(type), std::move(itemId), std::move(sourceType), std::move(sourceId), amount,
                            balance, std::to_string(location)}) {}

// Has PRODUCT_TYPE and PRODUCT_ID where the add event has SOURCE_TYPE and SOURCE_ID; the other
// names and their places are the same.
const AnalyticsEventAttribute SpecialItemRemoveEvent::Attribute{
    "Special Item Remove", {TYPE, ITEM_ID, PRODUCT_TYPE, PRODUCT_ID, AMOUNT, BALANCE, LOCATION}};
SpecialItemRemoveEvent::SpecialItemRemoveEvent(std::string type, std::string itemId, std::string productType,
                                               std::string productId, int amount, int balance, int location)
    : GameEvent(Attribute, {std::move(type), std::move(itemId), std::move(productType), std::move(productId), amount,
                            balance, std::to_string(location)}) {}

}  // namespace Tidewell
