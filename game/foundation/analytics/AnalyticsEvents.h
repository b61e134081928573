/*
 * Declares the events the game reports to analytics, one struct per event. An event is built with
 * its data as constructor arguments and handed to AnalyticsService::LogEvent, as
 * PlayedTimeAnalytics does with RetentionEvent. GameEvent holds the parameter names that the
 * events share, and each struct adds its own static Attribute. Most arguments are plain strings
 * and integers, so the compiler does not notice two swapped ones. By convention location comes
 * last; LocationCloseEvent puts it first, and the two offer slot events have an optional argument
 * after it.
 */
#pragma once
#include "framework/services/analytics/AnalyticsEvent.h"
#include "framework/services/purchases/Products.h"
#include "game/Game.h"
#include "game/foundation/ids/ActivityTypes.h"
#include "game/foundation/ids/BuffType.h"

// The game's analytics events. `location` is the number of the farm or mall; the backend expects a number in some events and a string
// in others.
namespace Tidewell {

// The outcome of a finished activity. A new outcome needs an enumerator here and its name in the
// list below.
enum class UniqueActivityFinishedResult { None = 0, Success = 1, Failed = 2 };
ENUM_NAMES(UniqueActivityFinishedResult, None, Success, Failed)

class GameEvent : public AnalyticsEvent {
 public:
  // Parameter names.
  static constexpr const char* ACTIVE_OFFERS_COUNT = "active_offers_count";
  static constexpr const char* AMOUNT = "amount";
  static constexpr const char* BALANCE = "balance";
  static constexpr const char* BONUS = "bonus";
  static constexpr const char* CATEGORY = "category";
  static constexpr const char* COORDINATES = "coordinates";
  // The sent name differs from the constant: this one goes out as "currency_upgrade", so search
  // backend data for the string and not for the identifier.
  static constexpr const char* CURRENCY = "currency_upgrade";
  static constexpr const char* DEMAND = "demand";
  static constexpr const char* DURATION = "duration";
  static constexpr const char* EXP = "exp";
  // EXPIRATION and EXPIRATION_TIME are the same string, so changing one alone would split a single
  // backend parameter in two.
  static constexpr const char* EXPIRATION = "expiration_time";
  static constexpr const char* EXPIRATION_TIME = "expiration_time";
  static constexpr const char* FROM = "from_location";
  static constexpr const char* GAME_TIME_DURATION = "duration_gametime";
  // Goals are reported under the name "quest".
  static constexpr const char* GOAL_ID = "quest";
  static constexpr const char* ID = "id";
  // INCOME, OUTCOME, PRICE and AMOUNT are all "amount". An event can use one of them only, or it
  // would name the same parameter twice.
  static constexpr const char* INCOME = "amount";
  static constexpr const char* ITEM = "item";
  static constexpr const char* ITEM_ID = "item_id";
  static constexpr const char* LEVEL = "level";
  static constexpr const char* LOCATION = "location";
  static constexpr const char* NEW = "new_skin";
  static constexpr const char* OFFER_TYPE = "offer_type";
  static constexpr const char* OLD = "old_skin";
  static constexpr const char* ORIGIN = "origin";
  static constexpr const char* OUTCOME = "amount";
  static constexpr const char* PACK = "pack";
  static constexpr const char* PARAMS = "params";
  static constexpr const char* PRICE = "amount";
  static constexpr const char* PRODUCT = "product";
  static constexpr const char* PRODUCT_ID = "product_id";
  static constexpr const char* PRODUCT_TYPE = "product_type";
  // Same string as DURATION. Play time has its own name, GAME_TIME_DURATION, so one event can
  // carry both durations.
  static constexpr const char* REAL_TIME_DURATION = "duration";
  static constexpr const char* RESULT = "result";
  static constexpr const char* SKIN = "skin";
  static constexpr const char* SLOTS_COUNT = "slots_count";
  static constexpr const char* SLOT_NUMBER = "slot_number";
  static constexpr const char* SOURCE_ID = "source_id";
  static constexpr const char* SOURCE_TYPE = "source_type";
  static constexpr const char* SPECIFIC_PARAMS = "specific_params";
  static constexpr const char* STATUS = "status";
  static constexpr const char* TIMER = "timer";
  static constexpr const char* TO = "to_location";
  static constexpr const char* TYPE = "type";
  static constexpr const char* UPGRADE_PARAM = "upgrade_param";

 protected:
  using AnalyticsEvent::AnalyticsEvent;
};

// Money
struct MoneyAddedEvent : GameEvent {
  // Only declared here. A static const member of class type needs one definition in a source file,
  // and an event that lacks it fails to link once the attribute is used.
  static const AnalyticsEventAttribute Attribute;
  // The add and remove events for money, hard currency and meta currency share this argument
  // order. The last three are all int: (50, 200, 3) means an amount of 50, a balance of 200 and
  // location 3.
  MoneyAddedEvent(std::string type, std::string product, int amount, int balance, int location);
};
struct MoneyRemoveEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  MoneyRemoveEvent(std::string type, std::string product, int amount, int balance, int location);
};
// Crystals
struct HardCurrencyAddEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  HardCurrencyAddEvent(std::string type, std::string product, int amount, int balance, int location);
};
struct HardCurrencyRemoveEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  HardCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance, int location);
};
struct MetaCurrencyAddEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  MetaCurrencyAddEvent(std::string type, std::string product, int amount, int balance, int location);
};
struct MetaCurrencyRemoveEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  MetaCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance, int location);
};
struct CoinsCurrencyAddEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Unlike the other currency events, this one has coordinates before location. They are text that
  // the caller has already formatted, for instance with Coordinates() from AnalyticsWords.h, or
  // std::nullopt when there is no place to report.
  CoinsCurrencyAddEvent(std::string type, std::string product, int amount, int balance,
                        std::optional<std::string> coordinates, int location);
};
struct CoinsCurrencyRemoveEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  CoinsCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance,
                           std::optional<std::string> coordinates, int location);
};
struct BuffActivateEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // The duration of the buff is given in whole seconds.
  BuffActivateEvent(BuffType bonus, int seconds, std::string type, int location);
};
struct BuildingInstallEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Takes the position as a vector, so callers do not format it themselves, in contrast to the
  // coin events.
  BuildingInstallEvent(std::string category, std::string product, glm::vec3 position, int location);
};
struct GoalStartedEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  GoalStartedEvent(std::string goalId, int location);
};
// Durations in wall-clock time and in play time.
struct GoalCompletedEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Real time is 64 bits wide and game time is an int, yet swapping them still compiles because
  // integers convert silently.
  GoalCompletedEvent(std::string goalId, std::int64_t realTime, int gameTime, int location);
};
struct ItemPurchasedEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  ItemPurchasedEvent(std::string category, std::string product, std::string item, glm::vec3 position, int location);
};
// `location` is a farm number or "global_map".
struct LocationOpenEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // The location is text here because the global map has no number. The constructor is explicit so
  // that a bare string never turns into an event by itself.
  explicit LocationOpenEvent(std::string location);
};
struct LocationUnlockEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  explicit LocationUnlockEvent(std::string location);
};
struct LocationCloseEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Location comes first here, and all three arguments are int. (3, 120, 90) is location 3 with
  // 120 of real time and 90 of game time; written in the usual order, (120, 90, 3) would compile
  // and report location 120.
  LocationCloseEvent(int location, int realTime, int gameTime);
};
struct MapAreaUnlockEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  MapAreaUnlockEvent(std::string id, int location);
};
struct MovingToAppModuleEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  enum class ModuleId { None = 0, Shop = 1, GlobalMap = 2 };  // Shop means the farm module
  MovingToAppModuleEvent(ModuleId from, ModuleId to, int location);
};
// The enum is nested, so it is named through its struct and this line has to follow the struct's
// definition.
ENUM_NAMES(MovingToAppModuleEvent::ModuleId, None, Shop, GlobalMap)

struct PlayerActionEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  PlayerActionEvent(std::string type, std::string product, int amount, glm::vec3 position, int location);
};
struct PlayerUpgradeEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Level comes before the parameter name, and there is no id. StoreUpgradeEvent starts with an id
  // instead.
  PlayerUpgradeEvent(int level, std::string parameter, AnalyticsValue::Map all, int location);
};
struct StoreUpgradeEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  StoreUpgradeEvent(std::string id, int level, std::string parameter, int location);
};
// `currency` is the result of CurrencyTypeToAnalyticsStringConverter.
struct UpgradeEntityEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // The converter throws std::out_of_range for ConsumableCurrencyTypes::None, so an upgrade
  // without a currency fails before this event is built. Money arrives here as "Coins".
  UpgradeEntityEvent(std::string product, std::string item, std::string type, int level, std::string currency,
                     int location);
};
struct RetentionEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  explicit RetentionEvent(int location);
};
// Describes the offer as a whole, so it carries the number of slots. OfferSlotStartEvent and
// OfferSlotCompleteEvent describe a single slot and carry its number, pack and price.
struct OfferStartEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  OfferStartEvent(std::string id, std::string offerType, PaymentType origin, int activeOffersCount,
                  std::int64_t expirationTime, int slotsCount, int location);
};
struct OfferSlotStartEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // The slot number stands before the expiration time, whereas OfferStartEvent has its slot count
  // after it. Leave specificParams out when the offer has nothing extra to report; it then stays
  // std::nullopt.
  OfferSlotStartEvent(std::string id, std::string offerType, PaymentType origin, int activeOffersCount, int slotNumber,
                      std::int64_t expirationTime, std::string pack, Decimal price, int location,
                      std::optional<AnalyticsValue> specificParams = std::nullopt);
};
struct OfferSlotCompleteEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Takes an int duration where the start event takes a 64-bit expiration time. Passing the
  // expiration time here would compile and be narrowed to int.
  OfferSlotCompleteEvent(std::string id, std::string offerType, PaymentType origin, int activeOffersCount,
                         int slotNumber, int duration, std::string pack, Decimal price, int location,
                         std::optional<AnalyticsValue> specificParams = std::nullopt);
};
struct UniqueActivityStartedEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Demand is an AnalyticsValue and not a fixed type, so its form can differ between activities. A
  // timer of std::nullopt is distinct from a timer of 0.
  UniqueActivityStartedEvent(ActivityTypes type, AnalyticsValue demand, std::optional<int> timer, glm::vec3 position,
                             int location);
};
struct UniqueActivityFinishedEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Result is one of the fixed outcomes above, while status is a free AnalyticsValue for details
  // that the enum cannot express.
  UniqueActivityFinishedEvent(ActivityTypes type, UniqueActivityFinishedResult result, AnalyticsValue status,
                              glm::vec3 position, int location);
};
struct ExpAddedEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  ExpAddedEvent(std::string type, int amount, int location);
};
// `balance`: experience already gained on the new level. `exp`: experience needed for the next level.
struct LevelUpEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // All four arguments are int. Reaching level 5 with 20 points already gained and 100 needed for
  // the next level, in location 2, is (5, 20, 100, 2).
  LevelUpEvent(int level, int balance, int exp, int location);
};
struct SkinAddEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  SkinAddEvent(std::string type, std::string skin, int location);
};
struct SkinChangeEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // The old skin comes first. Both are strings, so a swap would go unnoticed and report the change
  // backwards.
  SkinChangeEvent(std::string oldSkin, std::string newSkin, int location);
};
struct SpecialItemAddEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Four strings in a row: the item's type and id, then the type and id of where it came from.
  // SpecialItemsTypes in AnalyticsWords.h holds the item type names.
  SpecialItemAddEvent(std::string type, std::string itemId, std::string sourceType, std::string sourceId, int amount,
                      int balance, int location);
};
struct SpecialItemRemoveEvent : GameEvent {
  static const AnalyticsEventAttribute Attribute;
  // Mirrors SpecialItemAddEvent, but the second pair of strings names a product in place of a
  // source.
  SpecialItemRemoveEvent(std::string type, std::string itemId, std::string productType, std::string productId,
                         int amount, int balance, int location);
};

}  // namespace Tidewell
