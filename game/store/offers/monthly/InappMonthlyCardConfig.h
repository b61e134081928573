#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/store/common/OfferMetaData.h"

namespace Tidewell {

class BaseStaticConditionData;

// The terms of the monthly card. Its products are in InAppConfig.
class InappMonthlyCardConfig {
 public:
  struct CurrencyProfitBonus {
    FIELDS(CurrencyProfitBonus);
    ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
    int BonusPercent = 0;
  };

  FIELDS(InappMonthlyCardConfig);
  InappMonthlyCardConfig();
  ~InappMonthlyCardConfig();

  // Null only if the file is damaged; the card is then never offered.
  const BaseStaticConditionData* Condition() const { return _condition.get(); }
  int CardLifeTimeDays() const { return _cardLifeTimeDays; }
  int InterstitialsCountToShowPopup() const { return _interstitialsCountToShowPopup; }
  const std::vector<int>& DailyCrystalRewards() const { return _dailyCrystalRewards; }
  float DiscountLifeTimeHours() const { return _discountLifeTimeHours; }
  int InterstitialsCountToStartDiscount() const { return _interstitialsCountToStartDiscount; }
  std::string DiscountPercentString() const { return Format(_discountPercentFormat, _discountPercent); }
  const std::string& GetProductName(bool isDiscountActive) const {
    return isDiscountActive ? _discountProductName : _productName;
  }
  // In whole percent. Logs an error and returns 0 for a currency without an entry.
  int GetProfitBonusPercent(ConsumableCurrencyTypes currencyType) const;
  ExtraItems GetMonthlyCardBuffsAsAnalyticsMetaData() const;

 private:
  std::string FindMistake() const;

  std::string _productName;
  std::unique_ptr<BaseStaticConditionData> _condition;
  int _cardLifeTimeDays = 30;
  int _interstitialsCountToShowPopup = 0;
  std::vector<CurrencyProfitBonus> _profitBonuses;
  std::vector<int> _dailyCrystalRewards;
  std::string _discountProductName;
  int _discountPercent = 0;
  std::string _discountPercentFormat = "-{0}%";
  float _discountLifeTimeHours = 0;
  int _interstitialsCountToStartDiscount = 0;
};

}  // namespace Tidewell
