#include "game/mall/config/MallShopsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void MallShopsConfig::ShopZoneIdPriceCoefficient::DescribeFields(FieldList<ShopZoneIdPriceCoefficient>& f) {
  FIELD(_shopZoneId).Required();
  FIELD(_priceCoef).Range(0, 1e5);
}

void MallShopsConfig::DescribeFields(FieldList<MallShopsConfig>& f) {
  FIELD(_mallEntranceSettings);
  FIELD(_shopExpData);
  FIELD(_shopPriceCoefs);
  FIELD(_plotCoefficients);
  FIELD(_thisMallStockType);
  FIELD(_shops);
  FIELD(_shopsBuyPreviewModels);
}

std::vector<const ShopConfigModel*> MallShopsConfig::Shops() const {
  std::vector<const ShopConfigModel*> shops;
  for (const auto& shop : _shops) shops.push_back(&*shop);
  return shops;
}

const ShopConfigModel* MallShopsConfig::TryGetShopByType(ShopTypes type) const {
  for (const auto& shop : _shops) {
    if (shop->Type == type) return &*shop;
  }
  Log::Error("Type " + EnumName(type) + " is not presented in _shops collection");
  return nullptr;
}

const ShopBuyPreviewModel* MallShopsConfig::TryGetShopPreviewByType(ShopTypes type) const {
  const auto found = std::ranges::find(_shopsBuyPreviewModels, type, &ShopBuyPreviewModel::ShopType);
  if (found != _shopsBuyPreviewModels.end()) return &*found;
  Log::Error("Type " + EnumName(type) + " is not presented in _shopsBuyPreviewModels collection");
  return nullptr;
}

const ShopExpData* MallShopsConfig::TryGetShopExpData(BuyShopZoneId zoneId) const {
  const auto found = std::ranges::find(_shopExpData, zoneId, &ShopExpData::ShopZoneId);
  if (found != _shopExpData.end()) return &*found;
  Log::Error(Format("{0} cannot find shop exp data with zone id: {1}!", TypeName, zoneId));
  return nullptr;
}

float MallShopsConfig::GetShopPriceCoef(BuyShopZoneId shopZoneId) const {
  const auto found = std::ranges::find(_shopPriceCoefs, shopZoneId, &ShopZoneIdPriceCoefficient::ShopZoneId);
  if (found != _shopPriceCoefs.end()) return found->PriceCoef();
  if (const float* shared = _plotCoefficients->Find(shopZoneId)) return *shared;
  CoreLogger::LogError(TypeName,
                       Format("Cannot get shop price coefficient for {0} shop zone id, returning 1!", shopZoneId));
  return 1;
}

}  // namespace Tidewell
