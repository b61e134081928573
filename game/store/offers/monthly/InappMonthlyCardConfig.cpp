/*
 * Describes the fields of the monthly card's config with their limits, then checks rules that a
 * range on a single field cannot express. The lookups serve the income bonuses and the analytics.
 */
#include "game/store/offers/monthly/InappMonthlyCardConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void InappMonthlyCardConfig::DescribeFields(FieldList<InappMonthlyCardConfig>& f) {
  CONFIG_FIELD(ProductName).Required().Tip("a ProductName of Configs/InAppConfig.json");
  CONFIG_FIELD(Condition).Required().Tip("the card is offered once this is complete");
  CONFIG_FIELD(CardLifeTimeDays).Range(1, 365);
  CONFIG_FIELD(InterstitialsCountToShowPopup)
      .Range(0, 1000)
      .Tip("interstitials between two reminders; 0: no reminders");
  CONFIG_FIELD(ProfitBonuses);
  CONFIG_FIELD(DailyCrystalRewards).Required().Tip("by calendar day; the first is for the day of purchase");
  CONFIG_FIELD(DiscountProductName).Required();
  CONFIG_FIELD(DiscountPercent).Range(0, 100).Tip("only shown; the price is that of the discount product");
  CONFIG_FIELD(DiscountPercentFormat);
  // 8760 hours are 365 days.
  CONFIG_FIELD(DiscountLifeTimeHours).Range(0, 8760);
  CONFIG_FIELD(InterstitialsCountToStartDiscount).Range(0, 1e6).Tip("0: no discount");
  f.Check(&InappMonthlyCardConfig::FindMistake);
}

// An empty text means that no mistake was found; otherwise the first one is described, currencies
// before rewards.
std::string InappMonthlyCardConfig::FindMistake() const {
  using enum ConsumableCurrencyTypes;
  // GetProfitBonusPercent() can only log an error and return 0 for a missing currency, so the
  // check reports the gap itself.
  for (const ConsumableCurrencyTypes currency : {Money, Meta, Coins})
    if (std::ranges::find(ProfitBonuses, currency, &CurrencyProfitBonus::CurrencyType) == ProfitBonuses.end())
      return "there is no profit bonus for " + EnumName(currency);
  if (std::ranges::any_of(DailyCrystalRewards, [](int reward) { return reward < 1; }))
    return "every daily reward must be at least 1";
  return {};
}

// With two entries for the same currency, the first one counts.
int InappMonthlyCardConfig::GetProfitBonusPercent(ConsumableCurrencyTypes currencyType) const {
  for (const CurrencyProfitBonus& bonus : ProfitBonuses)
    if (bonus.CurrencyType == currencyType) return bonus.BonusPercent;
  CoreLogger::LogError("InappMonthlyCardConfig", Format("Cannot get profit bonus for {0} currency", currencyType));
  return 0;
}

ExtraItems InappMonthlyCardConfig::GetMonthlyCardBuffsAsAnalyticsMetaData() const {
  // Follows ProfitBonuses entry by entry, so the items keep the order of the config.
  ExtraItems items;
  for (const CurrencyProfitBonus& bonus : ProfitBonuses)
    items.emplace_back(Format("{0}_bonus_percent", bonus.CurrencyType), bonus.BonusPercent);
  return items;
}

}  // namespace Tidewell
