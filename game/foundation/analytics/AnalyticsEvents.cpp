#include "game/foundation/analytics/AnalyticsEvents.h"

#include "game/foundation/analytics/AnalyticsWords.h"

namespace Tidewell {

MoneyAddedEvent::MoneyAddedEvent(std::string type, std::string product, int amount, int balance, int location)
    : GameEvent("Coins Add") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(INCOME, amount);
  AddParam(BALANCE, balance);
  AddParam(LOCATION, location);
}

MoneyRemoveEvent::MoneyRemoveEvent(std::string type, std::string product, int amount, int balance, int location)
    : GameEvent("Coins Remove") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(OUTCOME, amount);
  AddParam(BALANCE, balance);
  AddParam(LOCATION, location);
}

HardCurrencyAddEvent::HardCurrencyAddEvent(std::string type, std::string product, int amount, int balance, int location)
    : GameEvent("Cash Add") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(INCOME, amount);
  AddParam(BALANCE, balance);
  AddParam(LOCATION, location);
}

HardCurrencyRemoveEvent::HardCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance,
                                                 int location)
    : GameEvent("Cash Remove") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(OUTCOME, amount);
  AddParam(BALANCE, balance);
  AddParam(LOCATION, location);
}

MetaCurrencyAddEvent::MetaCurrencyAddEvent(std::string type, std::string product, int amount, int balance, int location)
    : GameEvent("Meta Currency Add") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(INCOME, amount);
  AddParam(BALANCE, balance);
  AddParam(LOCATION, std::to_string(location));
}

MetaCurrencyRemoveEvent::MetaCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance,
                                                 int location)
    : GameEvent("Meta Currency Remove") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(OUTCOME, amount);
  AddParam(BALANCE, balance);
  AddParam(LOCATION, std::to_string(location));
}

CoinsCurrencyAddEvent::CoinsCurrencyAddEvent(std::string type, std::string product, int amount, int balance,
                                             std::optional<std::string> coordinates, int location)
    : GameEvent("Meta Coins Add") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(INCOME, amount);
  AddParam(BALANCE, balance);
  AddParam(COORDINATES, coordinates);
  AddParam(LOCATION, std::to_string(location));
}

CoinsCurrencyRemoveEvent::CoinsCurrencyRemoveEvent(std::string type, std::string product, int amount, int balance,
                                                   std::optional<std::string> coordinates, int location)
    : GameEvent("Meta Coins Remove") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(OUTCOME, amount);
  AddParam(BALANCE, balance);
  AddParam(COORDINATES, coordinates);
  AddParam(LOCATION, std::to_string(location));
}

BuffActivateEvent::BuffActivateEvent(BuffType bonus, int seconds, std::string type, int location)
    : GameEvent("Buff Activate") {
  AddParam(BONUS, EnumName(bonus));
  AddParam(DURATION, seconds);
  AddParam(TYPE, std::move(type));
  AddParam(LOCATION, location);
}

BuildingInstallEvent::BuildingInstallEvent(std::string category, std::string product, glm::vec3 position, int location)
    : GameEvent("Building Install") {
  AddParam(CATEGORY, std::move(category));
  AddParam(PRODUCT, std::move(product));
  AddParam(COORDINATES, Coordinates(position.x, position.z));
  AddParam(LOCATION, location);
}

GoalStartedEvent::GoalStartedEvent(std::string goalId, int location) : GameEvent("Quest Start") {
  AddParam(GOAL_ID, std::move(goalId));
  AddParam(LOCATION, location);
}

GoalCompletedEvent::GoalCompletedEvent(std::string goalId, std::int64_t realTime, int gameTime, int location)
    : GameEvent("Quest Complete") {
  AddParam(GOAL_ID, std::move(goalId));
  AddParam(REAL_TIME_DURATION, realTime);
  AddParam(GAME_TIME_DURATION, gameTime);
  AddParam(LOCATION, location);
}

ItemPurchasedEvent::ItemPurchasedEvent(std::string category, std::string product, std::string item, glm::vec3 position,
                                       int location)
    : GameEvent("Shop Item Install") {
  AddParam(CATEGORY, std::move(category));
  AddParam(PRODUCT, std::move(product));
  AddParam(ITEM, std::move(item));
  AddParam(COORDINATES, Coordinates(position.x, position.z));
  AddParam(LOCATION, std::to_string(location));
}

LocationOpenEvent::LocationOpenEvent(std::string location) : GameEvent("Location Open") {
  AddParam(LOCATION, std::move(location));
}

LocationUnlockEvent::LocationUnlockEvent(std::string location) : GameEvent("Location Unlock") {
  AddParam(LOCATION, std::move(location));
}

LocationCloseEvent::LocationCloseEvent(int location, int realTime, int gameTime) : GameEvent("Location Close") {
  AddParam(LOCATION, std::to_string(location));
  AddParam(REAL_TIME_DURATION, realTime);
  AddParam(GAME_TIME_DURATION, gameTime);
}

MapAreaUnlockEvent::MapAreaUnlockEvent(std::string id, int location) : GameEvent("Map Unlock") {
  AddParam(ID, std::move(id));
  AddParam(LOCATION, std::to_string(location));
}

MovingToAppModuleEvent::MovingToAppModuleEvent(ModuleId from, ModuleId to, int location)
    : GameEvent("Moving To Location") {
  AddParam(FROM, EnumName(from));
  AddParam(TO, EnumName(to));
  AddParam(LOCATION, std::to_string(location));
}

PlayerActionEvent::PlayerActionEvent(std::string type, std::string product, int amount, glm::vec3 position,
                                     int location)
    : GameEvent("Player Action") {
  AddParam(TYPE, std::move(type));
  AddParam(PRODUCT, std::move(product));
  AddParam(AMOUNT, amount);
  AddParam(COORDINATES, Coordinates(position.x, position.z));
  AddParam(LOCATION, location);
}

PlayerUpgradeEvent::PlayerUpgradeEvent(int level, std::string parameter, AnalyticsValue::Map all, int location)
    : GameEvent("Player Upgrade") {
  AddParam(LEVEL, level);
  AddParam(UPGRADE_PARAM, std::move(parameter));
  AddParam(PARAMS, std::move(all));
  AddParam(LOCATION, location);
}

StoreUpgradeEvent::StoreUpgradeEvent(std::string id, int level, std::string parameter, int location)
    : GameEvent("Store Upgrade") {
  AddParam(ID, std::move(id));
  AddParam(LEVEL, level);
  AddParam(UPGRADE_PARAM, std::move(parameter));
  AddParam(LOCATION, location);
}

UpgradeEntityEvent::UpgradeEntityEvent(std::string product, std::string item, std::string type, int level,
                                       std::string currency, int location)
    : GameEvent("Upgrade") {
  AddParam(PRODUCT, std::move(product));
  AddParam(ITEM, std::move(item));
  AddParam(TYPE, std::move(type));
  AddParam(LEVEL, level);
  AddParam(CURRENCY, std::move(currency));
  AddParam(LOCATION, std::to_string(location));
}

RetentionEvent::RetentionEvent(int location) : GameEvent("Retention 30 min") { AddParam(LOCATION, location); }

OfferStartEvent::OfferStartEvent(std::string id, std::string offerType, PaymentType origin, int activeOffersCount,
                                 std::int64_t expirationTime, int slotsCount, int location)
    : GameEvent("Offer Start") {
  AddParam(ID, std::move(id));
  AddParam(OFFER_TYPE, std::move(offerType));
  AddParam(ORIGIN, EnumName(origin));
  AddParam(ACTIVE_OFFERS_COUNT, activeOffersCount);
  AddParam(EXPIRATION, expirationTime);
  AddParam(SLOTS_COUNT, slotsCount);
  AddParam(LOCATION, std::to_string(location));
}

OfferSlotStartEvent::OfferSlotStartEvent(std::string id, std::string offerType, PaymentType origin,
                                         int activeOffersCount, int slotNumber, std::int64_t expirationTime,
                                         std::string pack, Decimal price, int location,
                                         std::optional<AnalyticsValue> specificParams)
    : GameEvent("Offer Slot Start") {
  AddParam(ID, std::move(id));
  AddParam(OFFER_TYPE, std::move(offerType));
  AddParam(ORIGIN, EnumName(origin));
  AddParam(ACTIVE_OFFERS_COUNT, activeOffersCount);
  AddParam(SLOT_NUMBER, slotNumber);
  AddParam(EXPIRATION_TIME, expirationTime);
  AddParam(PACK, std::move(pack));
  AddParam(PRICE, price);
  AddParam(LOCATION, location);
  if (specificParams) AddParam(SPECIFIC_PARAMS, std::move(*specificParams));
}

OfferSlotCompleteEvent::OfferSlotCompleteEvent(std::string id, std::string offerType, PaymentType origin,
                                               int activeOffersCount, int slotNumber, int duration, std::string pack,
                                               Decimal price, int location,
                                               std::optional<AnalyticsValue> specificParams)
    : GameEvent("Offer Slot Complete") {
  AddParam(ID, std::move(id));
  AddParam(OFFER_TYPE, std::move(offerType));
  AddParam(ORIGIN, EnumName(origin));
  AddParam(ACTIVE_OFFERS_COUNT, activeOffersCount);
  AddParam(SLOT_NUMBER, slotNumber);
  AddParam(DURATION, duration);
  AddParam(PACK, std::move(pack));
  AddParam(PRICE, price);
  AddParam(LOCATION, std::to_string(location));
  if (specificParams) AddParam(SPECIFIC_PARAMS, std::move(*specificParams));
}

UniqueActivityStartedEvent::UniqueActivityStartedEvent(ActivityTypes type, AnalyticsValue demand,
                                                       std::optional<int> timer, glm::vec3 position, int location)
    : GameEvent("Special Case") {
  AddParam(TYPE, EnumName(type));
  AddParam(DEMAND, std::move(demand));
  AddParam(TIMER, timer);
  AddParam(COORDINATES, Coordinates(position.x, position.y));
  AddParam(LOCATION, std::to_string(location));
}

UniqueActivityFinishedEvent::UniqueActivityFinishedEvent(ActivityTypes type, UniqueActivityFinishedResult result,
                                                         AnalyticsValue status, glm::vec3 position, int location)
    : GameEvent("Special Case Fix") {
  AddParam(TYPE, EnumName(type));
  AddParam(RESULT, result == UniqueActivityFinishedResult::Success  ? "success"
                   : result == UniqueActivityFinishedResult::Failed ? "failed"
                                                                    : "none");
  AddParam(STATUS, std::move(status));
  AddParam(COORDINATES, Coordinates(position.x, position.y));
  AddParam(LOCATION, std::to_string(location));
}

ExpAddedEvent::ExpAddedEvent(std::string type, int amount, int location) : GameEvent("Exp Add") {
  AddParam(TYPE, std::move(type));
  AddParam(AMOUNT, amount);
  AddParam(LOCATION, std::to_string(location));
}

LevelUpEvent::LevelUpEvent(int level, int balance, int exp, int location) : GameEvent("Level Up") {
  AddParam(LEVEL, level);
  AddParam(BALANCE, balance);
  AddParam(EXP, exp);
  AddParam(LOCATION, std::to_string(location));
}

SkinAddEvent::SkinAddEvent(std::string type, std::string skin, int location) : GameEvent("Skin Add") {
  AddParam(TYPE, std::move(type));
  AddParam(SKIN, std::move(skin));
  AddParam(LOCATION, std::to_string(location));
}

SkinChangeEvent::SkinChangeEvent(std::string oldSkin, std::string newSkin, int location) : GameEvent("Skin Change") {
  AddParam(OLD, std::move(oldSkin));
  AddParam(NEW, std::move(newSkin));
  AddParam(LOCATION, std::to_string(location));
}

SpecialItemAddEvent::SpecialItemAddEvent(std::string type, std::string itemId, std::string sourceType,
                                         std::string sourceId, int amount, int balance, int location)
    : GameEvent("Special Item Add") {
  AddParam(TYPE, std::move(type));
  AddParam(ITEM_ID, std::move(itemId));
  AddParam(SOURCE_TYPE, std::move(sourceType));
  AddParam(SOURCE_ID, std::move(sourceId));
  AddParam(AMOUNT, amount);
  AddParam(BALANCE, balance);
  AddParam(LOCATION, std::to_string(location));
}

SpecialItemRemoveEvent::SpecialItemRemoveEvent(std::string type, std::string itemId, std::string productType,
                                               std::string productId, int amount, int balance, int location)
    : GameEvent("Special Item Remove") {
  AddParam(TYPE, std::move(type));
  AddParam(ITEM_ID, std::move(itemId));
  AddParam(PRODUCT_TYPE, std::move(productType));
  AddParam(PRODUCT_ID, std::move(productId));
  AddParam(AMOUNT, amount);
  AddParam(BALANCE, balance);
  AddParam(LOCATION, std::to_string(location));
}

}  // namespace Tidewell
