#include "game/farm/gardens/GardenZoneCaption.h"

#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

std::string GardenZoneCaption::ProductId() const {
  const auto* area = Owner().Get<BasePurchaseArea>();
  if (!area) return {};
  const auto* zone = _levelConfigs->FarmGalleryConfig().GetGardenZoneConfigData(area->PurchasableObjectId());
  return zone ? zone->GardenZoneProductId : std::string();
}

std::string GardenZoneCaption::DisplayName() const {
  const auto name = _namesByProduct.find(ProductId());
  return name != _namesByProduct.end() ? name->second : PlaceCaption::DisplayName();
}

std::string GardenZoneCaption::Icon() const {
  const std::string id = ProductId();
  const ProductInfo* crop = id.empty() ? nullptr : _levelConfigs->ProductsConfig().TryGetProductInfoById(id);
  return crop ? crop->Icon : PlaceCaption::Icon();
}

}  // namespace Tidewell
