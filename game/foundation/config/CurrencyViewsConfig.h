#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Icon and title of a currency.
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
  // Logs an error and returns null if the currency has no entry.
  const CurrencyItemViewConfigData* GetCurrencyItemViewData(ConsumableCurrencyTypes currencyType) const;
  // Logs an error and returns an empty name if the currency has no entry.
  std::string GetIcon(ConsumableCurrencyTypes currencyType) const;

 private:
  std::vector<CurrencyItemViewConfigData> _itemViewsData;
};

}  // namespace Tidewell
