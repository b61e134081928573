#pragma once
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

class ManagerCardData {
 public:
  FIELDS(ManagerCardData);
  Tidewell::BaseCardType BaseCardType() const { return _baseCardType; }
  Tidewell::ConcreteCardType ConcreteCardType() const { return _concreteCardType; }
  ShopTypes MatchingShopType() const { return _matchingShopType; }
  Tidewell::CardOwnerType CardOwnerType() const { return _cardOwnerType; }
  const std::string& ShopDisplayName() const { return _shopDisplayName; }
  const std::string& ManagerIcon() const { return _managerIcon; }
  const std::string& ManagerPlayerLevelRewardIcon() const { return _managerPlayerLevelRewardIcon; }
  const Color& LabelColor() const { return _labelColor; }
  bool IsCardPartOfStock() const {
    return _cardOwnerType == Tidewell::CardOwnerType::Stock || _cardOwnerType == Tidewell::CardOwnerType::Table;
  }

 private:
  Tidewell::BaseCardType _baseCardType = Tidewell::BaseCardType::None;
  Tidewell::ConcreteCardType _concreteCardType = Tidewell::ConcreteCardType::None;
  ShopTypes _matchingShopType = ShopTypes::None;
  Tidewell::CardOwnerType _cardOwnerType = Tidewell::CardOwnerType::None;
  std::string _shopDisplayName;
  std::string _managerIcon;
  std::string _managerPlayerLevelRewardIcon;
  Color _labelColor;
};

// The manager cards of the shops and the warehouse. Lookups log an error and return null if nothing matches.
class ManagerCardsConfig {
 public:
  FIELDS(ManagerCardsConfig);
  const std::vector<ManagerCardData>& ShopsManagerCardsData() const { return _shopManagerCardsData; }
  const std::vector<ManagerCardData>& StockManagerCardsData() const { return _stockManagerCardsData; }
  const ManagerCardData* GetManagerCardDataByCardType(BaseCardType type) const;
  const ManagerCardData* GetManagerCardDataByCardType(ConcreteCardType type) const;
  const ManagerCardData* GetManagerCardDataByShopType(ShopTypes type) const;

 private:
  template <class T>
  const ManagerCardData* Find(T (ManagerCardData::*key)() const, T wanted, const char* what) const;

  std::vector<ManagerCardData> _shopManagerCardsData;
  std::vector<ManagerCardData> _stockManagerCardsData;
};

}  // namespace Tidewell
