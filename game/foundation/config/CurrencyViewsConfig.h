#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Icon and title of a currency.
struct CurrencyItemViewConfigData {
  FIELDS(CurrencyItemViewConfigData) {
    CONFIG_FIELD(CurrencyType);
    CONFIG_FIELD(Icon).Model();
    CONFIG_FIELD(Title);
  }
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  std::string Icon;
  std::string Title;
};

struct CurrencyViewsConfig {
  FIELDS(CurrencyViewsConfig) { CONFIG_FIELD(ItemViewsData); }
  std::vector<CurrencyItemViewConfigData> ItemViewsData;

  // Logs an error and returns null if the currency has no entry.
  const CurrencyItemViewConfigData* GetCurrencyItemViewData(ConsumableCurrencyTypes currencyType) const;
  // Logs an error and returns an empty name if the currency has no entry.
  std::string GetIcon(ConsumableCurrencyTypes currencyType) const;
};

}  // namespace Tidewell
