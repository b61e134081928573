/*
 * Looks up a mall's shops, previews, experience data and price coefficients by linear search over
 * the authored lists. The first match wins, so a later duplicate is never returned. The pointers
 * handed out refer to configuration data that the caller does not own.
 */
#include "game/mall/config/MallShopsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

std::vector<const ShopConfigModel*> MallShopsConfig::Shops() const {
  std::vector<const ShopConfigModel*> shops;
  // Takes the address of the model behind the reference, not of the reference itself; the result
  // keeps the order of ShopConfigs.
  for (const auto& shop : ShopConfigs) shops.push_back(&*shop);
  return shops;
}

const ShopConfigModel* MallShopsConfig::TryGetShopByType(ShopTypes type) const {
  for (const auto& shop : ShopConfigs) {
    if (shop->Type == type) return &*shop;
  }
  Log::Error("Type " + EnumName(type) + " is not presented in _shops collection");
  return nullptr;
}

const ShopBuyPreviewModel* MallShopsConfig::TryGetShopPreviewByType(ShopTypes type) const {
  const auto found = std::ranges::find(ShopsBuyPreviewModels, type, &ShopBuyPreviewModel::ShopType);
  if (found != ShopsBuyPreviewModels.end()) return &*found;
  Log::Error("Type " + EnumName(type) + " is not presented in _shopsBuyPreviewModels collection");
  return nullptr;
}

const ShopExpData* MallShopsConfig::TryGetShopExpData(BuyShopZoneId zoneId) const {
  // The member ShopExpData hides the type of the same name here, hence the qualified name.
  const auto found = std::ranges::find(ShopExpData, zoneId, &Tidewell::ShopExpData::ShopZoneId);
  if (found != ShopExpData.end()) return &*found;
  Log::Error(Format("{0} cannot find shop exp data with zone id: {1}!", TypeName, zoneId));
  return nullptr;
}

float MallShopsConfig::GetShopPriceCoef(BuyShopZoneId shopZoneId) const {
  const auto found = std::ranges::find(ShopPriceCoefs, shopZoneId, &ShopZoneIdPriceCoefficient::ShopZoneId);
  if (found != ShopPriceCoefs.end()) return found->PriceCoef;
  // The mall's own list is searched first, so its entry overrides the shared one. If a zone has 2
  // here and 3 in PlotCoefficients, the result is 2.
  if (const float* shared = PlotCoefficients->Find(shopZoneId)) return *shared;
  CoreLogger::LogError(TypeName,
                       Format("Cannot get shop price coefficient for {0} shop zone id, returning 1!", shopZoneId));
  return 1;
}

}  // namespace Tidewell
