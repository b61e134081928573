/*
 * Looks up manager cards by base type, concrete type or shop. Each public lookup hands the member
 * to compare to one shared template, which scans the shop cards, then the stock cards, and returns
 * the first match. Results point into the config's vectors, so they hold only while those vectors
 * stay unchanged.
 */
#include "game/mall/config/ManagerCardsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

template <class T>
const ManagerCardData* Find(const ManagerCardsConfig& config, T ManagerCardData::* key, T wanted, const char* what) {
  // The list holds addresses because an initializer list of vectors would copy them and leave the
  // returned pointer dangling. Shop cards come first, so they win if a stock card has the same
  // key.
  for (const auto* cards : {&config.ShopsManagerCardsData, &config.StockManagerCardsData}) {
    for (const ManagerCardData& card : *cards) {
      if (card.*key == wanted) return &card;
    }
  }
  CoreLogger::LogError("ManagerCardsConfig", Format("Cannot find manager card data by {0} {1}", what, wanted));
  return nullptr;
}

}  // namespace

void ManagerCardData::DescribeFields(FieldList<ManagerCardData>& f) {
  CONFIG_FIELD(BaseCardType);
  CONFIG_FIELD(ConcreteCardType);
  CONFIG_FIELD(MatchingShopType);
  CONFIG_FIELD(CardOwnerType);
  CONFIG_FIELD(ShopDisplayName);
  CONFIG_FIELD(ManagerIcon).Model();
  CONFIG_FIELD(ManagerFigure).Model().Tip("who stands in the shop once hired: the person of the icon");
  CONFIG_FIELD(ManagerPlayerLevelRewardIcon).Model();
  CONFIG_FIELD(LabelColor);
}

const ManagerCardData* ManagerCardsConfig::GetManagerCardDataByCardType(BaseCardType type) const {
  return Find(*this, &ManagerCardData::BaseCardType, type, "base card type");
}

const ManagerCardData* ManagerCardsConfig::GetManagerCardDataByCardType(ConcreteCardType type) const {
  return Find(*this, &ManagerCardData::ConcreteCardType, type, "concrete card type");
}

const ManagerCardData* ManagerCardsConfig::GetManagerCardDataByShopType(ShopTypes type) const {
  return Find(*this, &ManagerCardData::MatchingShopType, type, "shop type");
}

}  // namespace Tidewell
