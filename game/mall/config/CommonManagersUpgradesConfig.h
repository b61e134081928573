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

class ManagerUpgradeLevelInfo : public ICardManagerUpgradeLevelInfo {
 public:
  FIELDS(ManagerUpgradeLevelInfo);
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

class ManagerUpgradesConfigInfo {
 public:
  FIELDS(ManagerUpgradesConfigInfo);
  BaseCardType CardType() const { return _cardType; }
  const std::vector<ManagerUpgradeLevelInfo>& Levels() const { return _levels; }
  int MaxLevel() const { return static_cast<int>(_levels.size()); }

 private:
  BaseCardType _cardType = BaseCardType::None;
  std::vector<ManagerUpgradeLevelInfo> _levels;
};

// One upgrade table per BaseCardType, shared by all malls.
class CommonManagersUpgradesConfig {
 public:
  FIELDS(CommonManagersUpgradesConfig);
  int CountShopManagerCardsForShowShopManagersStorageButton() const {
    return _countShopManagerCardsForShowShopManagersStorageButton;
  }
  // Logs an error and returns null if there is none.
  const ManagerUpgradesConfigInfo* TryGetShopManagerConfigInfo(BaseCardType cardType) const;

 private:
  std::string FindMistake() const;

  int _countShopManagerCardsForShowShopManagersStorageButton = 0;
  std::vector<ManagerUpgradesConfigInfo> _shopManagersConfigInfo;
};

}  // namespace Tidewell
