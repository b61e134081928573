/*
 * Holds what each manager level costs and yields, grouped into one table per card type. A level
 * entry exposes its cost through an interface, while its profit figure is on the concrete class
 * alone. The field descriptions set the ranges of the authored values and register a check for
 * duplicate tables, on which the lookup by card type relies.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// The cost of one manager level.
struct ICardManagerUpgradeLevelInfo {
  virtual ~ICardManagerUpgradeLevelInfo() = default;
  virtual int CurrencyCost() const = 0;
  virtual int CardCost() const = 0;
  virtual ConsumableCurrencyTypes CurrencyType() const = 0;
};

// Code that needs the profit percent must hold this type, because the interface covers only the
// cost.
class ManagerUpgradeLevelInfo : public ICardManagerUpgradeLevelInfo {
 public:
  FIELDS(ManagerUpgradeLevelInfo) {
    FIELD(_currencyType);
    // The upper bound stays below the largest 32-bit int, 2147483647, so an allowed cost fits the
    // member.
    FIELD(_currencyCost).Range(0, 2e9);
    FIELD(_cardCost).Range(0, 1e6);
    FIELD(_absoluteProfitPercent).NonNegative();
  }
  ConsumableCurrencyTypes CurrencyType() const override { return _currencyType; }
  int CurrencyCost() const override { return _currencyCost; }
  int CardCost() const override { return _cardCost; }
  float AbsoluteProfitPercent() const { return _absoluteProfitPercent; }

 private:
  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::Crystals;
  int _currencyCost = 0;
  int _cardCost = 0;
  float _absoluteProfitPercent = 0;
};

struct ManagerUpgradesConfigInfo {
  FIELDS(ManagerUpgradesConfigInfo) {
    CONFIG_FIELD(CardType);
    CONFIG_FIELD(Levels);
  }
  BaseCardType CardType = BaseCardType::None;
  std::vector<ManagerUpgradeLevelInfo> Levels;

  // Follows from the number of entries: a table with three entries has a maximum level of 3, so
  // adding an entry raises it.
  int MaxLevel() const { return static_cast<int>(Levels.size()); }
};

// One upgrade table per BaseCardType, shared by all malls.
struct CommonManagersUpgradesConfig {
  FIELDS(CommonManagersUpgradesConfig) {
    CONFIG_FIELD(CountShopManagerCardsForShowShopManagersStorageButton).NonNegative();
    CONFIG_FIELD(ShopManagersConfigInfo);
    f.Check(&CommonManagersUpgradesConfig::FindMistake);
  }
  int CountShopManagerCardsForShowShopManagersStorageButton = 0;
  std::vector<ManagerUpgradesConfigInfo> ShopManagersConfigInfo;

  // Logs an error and returns null if there is none.
  const ManagerUpgradesConfigInfo* TryGetShopManagerConfigInfo(BaseCardType cardType) const;
  // Returns an empty string if no card type repeats, otherwise a message naming the first repeated
  // one.
  std::string FindMistake() const;
};

}  // namespace Tidewell
