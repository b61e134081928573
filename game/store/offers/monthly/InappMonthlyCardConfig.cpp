#include "game/store/offers/monthly/InappMonthlyCardConfig.h"

#include "framework/core/util/CoreLogger.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

InappMonthlyCardConfig::InappMonthlyCardConfig() = default;
InappMonthlyCardConfig::~InappMonthlyCardConfig() = default;

void InappMonthlyCardConfig::CurrencyProfitBonus::DescribeFields(FieldList<CurrencyProfitBonus>& f) {
  CONFIG_FIELD(CurrencyType);
  CONFIG_FIELD(BonusPercent).Range(0, 1000);
}

void InappMonthlyCardConfig::DescribeFields(FieldList<InappMonthlyCardConfig>& f) {
  FIELD(_productName).Required().Tip("a ProductName of Configs/InAppConfig.json");
  FIELD(_condition).Required().Tip("the card is offered once this is complete");
  FIELD(_cardLifeTimeDays).Range(1, 365);
  FIELD(_interstitialsCountToShowPopup).Range(0, 1000).Tip("interstitials between two reminders; 0: no reminders");
  FIELD(_profitBonuses);
  FIELD(_dailyCrystalRewards).Required().Tip("by calendar day; the first is for the day of purchase");
  FIELD(_discountProductName).Required();
  FIELD(_discountPercent).Range(0, 100).Tip("only shown; the price is that of the discount product");
  FIELD(_discountPercentFormat);
  FIELD(_discountLifeTimeHours).Range(0, 8760);
  FIELD(_interstitialsCountToStartDiscount).Range(0, 1e6).Tip("0: no discount");
  f.Check(&InappMonthlyCardConfig::FindMistake);
}

std::string InappMonthlyCardConfig::FindMistake() const {
  using enum ConsumableCurrencyTypes;
  for (const ConsumableCurrencyTypes currency : {Money, Meta, Coins})
    if (std::ranges::find(_profitBonuses, currency, &CurrencyProfitBonus::CurrencyType) == _profitBonuses.end())
      return "there is no profit bonus for " + EnumName(currency);
  if (std::ranges::any_of(_dailyCrystalRewards, [](int reward) { return reward < 1; }))
    return "every daily reward must be at least 1";
  return {};
}

int InappMonthlyCardConfig::GetProfitBonusPercent(ConsumableCurrencyTypes currencyType) const {
  for (const CurrencyProfitBonus& bonus : _profitBonuses)
    if (bonus.CurrencyType == currencyType) return bonus.BonusPercent;
  CoreLogger::LogError("InappMonthlyCardConfig", Format("Cannot get profit bonus for {0} currency", currencyType));
  return 0;
}

ExtraItems InappMonthlyCardConfig::GetMonthlyCardBuffsAsAnalyticsMetaData() const {
  ExtraItems items;
  for (const CurrencyProfitBonus& bonus : _profitBonuses)
    items.emplace_back(Format("{0}_bonus_percent", bonus.CurrencyType), bonus.BonusPercent);
  return items;
}

}  // namespace Tidewell
