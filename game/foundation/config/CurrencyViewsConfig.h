#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// How a currency is shown.
class CurrencyItemViewConfigData {
 public:
  FIELDS(CurrencyItemViewConfigData);
  ConsumableCurrencyTypes CurrencyType() const { return _currencyType; }
  const std::string& Icon() const { return _icon; }
  const std::string& Title() const { return _title; }

 private:
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::None;
  std::string _icon;
  std::string _title;
};

class CurrencyViewsConfig {
 public:
  FIELDS(CurrencyViewsConfig);
  // Null, and told to the log, if there is none.
  const CurrencyItemViewConfigData* GetCurrencyItemViewData(ConsumableCurrencyTypes currencyType) const;

 private:
  std::vector<CurrencyItemViewConfigData> _itemViewsData;
};

}  // namespace Tidewell
