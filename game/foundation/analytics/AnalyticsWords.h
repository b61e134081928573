/*
 * Collects the words that analytics events send as values, whereas GameEvent in AnalyticsEvents.h
 * holds the parameter names. Ad placements, offer types and special item types are plain constants
 * that callers pass as string arguments. Currencies go through a converter, because their backend
 * names do not follow the enum names. Identifiers may be renamed freely, since only the strings
 * leave the game.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

// String values that the analytics backend depends on. Don't change them, not even their spelling.
namespace Tidewell {

// Ad placement names.
struct AdsOrigins {
  static constexpr const char* BUFFS = "buffs";
  static constexpr const char* SKINS = "skins";
  static constexpr const char* PLAYER_UPGRADE = "player_upgrade";
  static constexpr const char* STAFF_UPGRADE = "staff_upgrade";
  // The identifier and the string differ: this placement shows up in backend data as
  // "free_lootbox".
  static constexpr const char* IN_APP_SHOP_BOX = "free_lootbox";
  static constexpr const char* IN_APP_DAILY_REWARD = "inapp_shop_daily_reward";
  static constexpr const char* AFK = "afk";
  static constexpr const char* OFFLINE_INCOME_X2 = "offline_income_x2";
  static constexpr const char* COLLECT_CURRENCY = "collect_currency";
  static constexpr const char* BOUGHT_ZONE = "purchase_area_bought";
  static constexpr const char* VIP_COMPLETED = "vip_completed";
  static constexpr const char* ANGER_COMPLETED = "anger_completed";
  static constexpr const char* THIEF_COMPLETED = "thief_completed";
  static constexpr const char* BROKEN_COMPLETED = "broken_completed";
  static constexpr const char* WORKERS_STRIKE_COMPLETED = "workers_strike_completed";
  static constexpr const char* DAILY_SERIES_REWARD_SKIP_TIME = "daily_series_reward_skip_time";
  static constexpr const char* CURRENCY_COLLECTED_FROM_HEX = "coins_collected";
  static constexpr const char* HEX_BOUGHT = "hex_bought";
  static constexpr const char* BUY_PURCHASE_ZONE_WITH_ADS = "buy_purchase_area_with_ads";
  static constexpr const char* AUTOMATE_WATER_GENERATOR = "automate_water_generator_with_ads";
};

struct OfferTypes {
  static constexpr const char* OFFER_ONE_SLOT = "offer_one_slot";
  static constexpr const char* OFFER_TWO_SLOTS_SINGLE_CHOICE = "offer_two_slot_single_choise";
  static constexpr const char* OFFER_TWO_SLOTS_OVERALL = "offer_two_slot_overall";
  static constexpr const char* OFFER_THREE_SLOTS_GIFT = "offer_three_slot_gift";
  static constexpr const char* OFFER_THREE_SLOTS_SEQUENTIAL = "offer_three_slot_sequential";
  static constexpr const char* OFFER_ENDLESS = "offer_endless";
  static constexpr const char* MONEY_BOX_ONE_SLOT = "money_box_one_slot";
  static constexpr const char* MONEY_BOX_THREE_SLOTS_SEQUENTIAL = "money_box_three_slot_sequential";
  static constexpr const char* MONEY_BOX_ENDLESS = "money_box_endless";
  static constexpr const char* OFFER_ONE_CHANCE = "offer_one_chance";
  // Not a duplicate of OFFER_ENDLESS: "endless_offer" and "offer_endless" are two separate values
  // for the backend.
  static constexpr const char* ENDLESS_OFFER = "endless_offer";
};

struct SpecialItemsTypes {
  // Contains a capital letter and a space, unlike the offer types and ad placements.
  static constexpr const char* MANAGER_CARD = "Manager card";
};

// Use this and never the enum's own name. Money is reported as "Coins" while the enum's Coins is
// reported as "Meta Coins", so the two are easily confused when reading backend data.
struct CurrencyTypeToAnalyticsStringConverter {
  // Throws std::out_of_range for None and unknown values.
  static std::string GetCurrencyTypeAsAnalyticsString(ConsumableCurrencyTypes type);
};

// Formats two coordinates as "12.5:-3".
inline std::string Coordinates(float first, float second) { return Format("{0}:{1}", first, second); }

}  // namespace Tidewell
