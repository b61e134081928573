/*
 * Holds the manager card records in two lists, one for shops and one for stock, with lookups that
 * search both. The type fields start as None, which the lookups compare like any other value, so
 * searching for None finds the first card whose field was left unset.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

struct ManagerCardData {
  DECLARE_FIELDS(ManagerCardData);
  // The type needs its namespace because the member of the same name hides it inside the struct.
  Tidewell::BaseCardType BaseCardType = Tidewell::BaseCardType::None;
  Tidewell::ConcreteCardType ConcreteCardType = Tidewell::ConcreteCardType::None;
  ShopTypes MatchingShopType = ShopTypes::None;
  Tidewell::CardOwnerType CardOwnerType = Tidewell::CardOwnerType::None;
  std::string ShopDisplayName;
  std::string ManagerIcon;
  std::string ManagerFigure;
  std::string ManagerPlayerLevelRewardIcon;
  Color LabelColor;

  // Table cards count as stock too, so this is wider than a comparison with the Stock owner.
  bool IsCardPartOfStock() const {
    return CardOwnerType == Tidewell::CardOwnerType::Stock || CardOwnerType == Tidewell::CardOwnerType::Table;
  }
};

// The manager cards of the shops and the warehouse. Lookups log an error and return null if nothing matches.
struct ManagerCardsConfig {
  FIELDS(ManagerCardsConfig) {
    // The name is given explicitly because it differs from the member: "shop", not "Shops".
    FIELD(ShopsManagerCardsData).Name("_shopManagerCardsData");
    CONFIG_FIELD(StockManagerCardsData);
  }
  std::vector<ManagerCardData> ShopsManagerCardsData;
  std::vector<ManagerCardData> StockManagerCardsData;

  const ManagerCardData* GetManagerCardDataByCardType(BaseCardType type) const;
  const ManagerCardData* GetManagerCardDataByCardType(ConcreteCardType type) const;
  const ManagerCardData* GetManagerCardDataByShopType(ShopTypes type) const;
};

}  // namespace Tidewell
