#pragma once
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

struct ManagerCardData {
  FIELDS(ManagerCardData);
  Tidewell::BaseCardType BaseCardType = Tidewell::BaseCardType::None;
  Tidewell::ConcreteCardType ConcreteCardType = Tidewell::ConcreteCardType::None;
  ShopTypes MatchingShopType = ShopTypes::None;
  Tidewell::CardOwnerType CardOwnerType = Tidewell::CardOwnerType::None;
  std::string ShopDisplayName;
  std::string ManagerIcon;
  std::string ManagerPlayerLevelRewardIcon;
  Color LabelColor;

  bool IsCardPartOfStock() const {
    return CardOwnerType == Tidewell::CardOwnerType::Stock || CardOwnerType == Tidewell::CardOwnerType::Table;
  }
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
  const ManagerCardData* Find(T ManagerCardData::* key, T wanted, const char* what) const;

  std::vector<ManagerCardData> _shopManagerCardsData;
  std::vector<ManagerCardData> _stockManagerCardsData;
};

}  // namespace Tidewell
