#include "game/mall/config/ManagerCardsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void ManagerCardData::DescribeFields(FieldList<ManagerCardData>& f) {
  CONFIG_FIELD(BaseCardType);
  CONFIG_FIELD(ConcreteCardType);
  CONFIG_FIELD(MatchingShopType);
  CONFIG_FIELD(CardOwnerType);
  CONFIG_FIELD(ShopDisplayName);
  CONFIG_FIELD(ManagerIcon).Model();
  CONFIG_FIELD(ManagerPlayerLevelRewardIcon).Model();
  CONFIG_FIELD(LabelColor);
}

void ManagerCardsConfig::DescribeFields(FieldList<ManagerCardsConfig>& f) {
  FIELD(_shopManagerCardsData);
  FIELD(_stockManagerCardsData);
}

template <class T>
const ManagerCardData* ManagerCardsConfig::Find(T ManagerCardData::* key, T wanted, const char* what) const {
  for (const auto* cards : {&_shopManagerCardsData, &_stockManagerCardsData}) {
    for (const ManagerCardData& card : *cards) {
      if (card.*key == wanted) return &card;
    }
  }
  CoreLogger::LogError("ManagerCardsConfig", Format("Cannot find manager card data by {0} {1}", what, wanted));
  return nullptr;
}

const ManagerCardData* ManagerCardsConfig::GetManagerCardDataByCardType(BaseCardType type) const {
  return Find(&ManagerCardData::BaseCardType, type, "base card type");
}

const ManagerCardData* ManagerCardsConfig::GetManagerCardDataByCardType(ConcreteCardType type) const {
  return Find(&ManagerCardData::ConcreteCardType, type, "concrete card type");
}

const ManagerCardData* ManagerCardsConfig::GetManagerCardDataByShopType(ShopTypes type) const {
  return Find(&ManagerCardData::MatchingShopType, type, "shop type");
}

}  // namespace Tidewell
