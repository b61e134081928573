#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/store/common/OfferMetaData.h"

namespace Tidewell {

// The terms of the monthly card. Its products are in InAppConfig.
struct InappMonthlyCardConfig {
  struct CurrencyProfitBonus {
    FIELDS(CurrencyProfitBonus) {
      CONFIG_FIELD(CurrencyType);
      CONFIG_FIELD(BonusPercent).Range(0, 1000);
    }
    ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
    int BonusPercent = 0;
  };

  DECLARE_FIELDS(InappMonthlyCardConfig);
  std::string ProductName;
  // Null only if the file is damaged; the card is then never offered.
  std::unique_ptr<BaseStaticConditionData> Condition;
  int CardLifeTimeDays = 30;
  int InterstitialsCountToShowPopup = 0;
  std::vector<CurrencyProfitBonus> ProfitBonuses;
  std::vector<int> DailyCrystalRewards;
  std::string DiscountProductName;
  int DiscountPercent = 0;
  std::string DiscountPercentFormat = "-{0}%";
  float DiscountLifeTimeHours = 0;
  int InterstitialsCountToStartDiscount = 0;

  std::string DiscountPercentString() const { return Format(DiscountPercentFormat, DiscountPercent); }
  const std::string& GetProductName(bool isDiscountActive) const {
    return isDiscountActive ? DiscountProductName : ProductName;
  }
  // In whole percent. Logs an error and returns 0 for a currency without an entry.
  int GetProfitBonusPercent(ConsumableCurrencyTypes currencyType) const;
  ExtraItems GetMonthlyCardBuffsAsAnalyticsMetaData() const;
  std::string FindMistake() const;
};

}  // namespace Tidewell
