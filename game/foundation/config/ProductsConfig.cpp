/*
 * Resolves products by full id, picks their prefabs and looks up cost factors by shop zone. Full
 * ids have the form name/id, which GetKeys() builds and TryGetProductInfoById() takes apart.
 * Failed lookups log an error.
 */
#include "game/foundation/config/ProductsConfig.h"

#include "engine/core/Random.h"

namespace Tidewell {

// Picks anew on each call, so keep the result if the same variant is needed again.
const TemplateRef<SceneObject>& ProductInfo::GetProductPrefab() const {
  static const TemplateRef<SceneObject> none;
  return PrefabVariants.empty() ? none : Random::Pick(PrefabVariants);
}

const ProductInfo* ProductsConfig::TryGetProductInfoById(std::string_view id) const {
  // Called every frame for carried products, so avoid building strings.
  if (id.size() > _name.size() && id.starts_with(_name) && id[_name.size()] == '/') {
    // For the name "Fruit", the id "Fruit/Apple" has its slash at index 5, so "Apple" starts at 6.
    const std::string_view shortId = id.substr(_name.size() + 1);
    for (const ProductInfo& product : _products) {
      if (product.Id == shortId) return &product;
    }
  }
  Log::Error("[" + _name + "] cannot get product with id: " + std::string(id) + "!");
  return nullptr;
}

Decimal ProductsConfig::GetProductCostCoefficientByShopZone(BuyShopZoneId shopZoneId) const {
  for (const CoefficientByShopZone& entry : _costCoefficientsByShopOrder) {
    if (entry.ShopZoneId == shopZoneId) return Decimal(entry.Coefficient);
  }
  Log::Error(Format("'{0}' cannot get cost coefficient for {1} '{2}' shop order!", _name, "shopZoneId", shopZoneId));
  // A factor of 1 leaves a multiplied cost unchanged.
  return 1;
}

std::vector<std::string> ProductsConfig::GetKeys() const {
  std::vector<std::string> keys;
  for (const ProductInfo& product : _products) keys.push_back(_name + "/" + product.Id);
  return keys;
}

std::string ProductsConfig::FindMistake() const {
  std::set<std::string_view> ids;
  for (const ProductInfo& product : _products) {
    // insert() reports false for an id already in the set. The views stay valid because _products
    // does not change here.
    if (!ids.insert(product.Id).second) return "there are two products \"" + product.Id + "\"";
  }
  return {};
}

}  // namespace Tidewell
