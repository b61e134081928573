#include "game/foundation/config/ProductsConfig.h"

#include "engine/core/Random.h"

namespace Tidewell {

void ProductInfo::DescribeFields(FieldList<ProductInfo>& f) {
  FIELD(_id).Required();
  FIELD(_cost).Range(0, 1e9).Tip("what a visitor pays for one");
  FIELD(_prefabVariants).Required().Tip("its looks");
  FIELD(_icon).Model();
  FIELD(_height).Range(0.01, 10).Tip("of one on a stack");
  FIELD(_isReturnable).Tip("can be put back by whoever carries it");
}

void CoefficientByShopZone::DescribeFields(FieldList<CoefficientByShopZone>& f) {
  FIELD(_shopZoneId);
  FIELD(_coefficient);
}

void ProductsConfig::DescribeFields(FieldList<ProductsConfig>& f) {
  FIELD(_name).Required().Tip("begins the full name of every product; must never change");
  FIELD(_defaultProductHeightOffset).Range(0, 10).Tip("on a stack, for what isn't in the list");
  FIELD(_costCoefficientsByShopOrder);
  FIELD(_products);
  f.Check(&ProductsConfig::FindMistake);
}

const TemplateRef<SceneObject>& ProductInfo::GetProductPrefab() const {
  static const TemplateRef<SceneObject> none;
  return _prefabVariants.empty() ? none : Random::Pick(_prefabVariants);
}

const ProductInfo* ProductsConfig::TryGetProductInfoById(std::string_view id) const {
  // Asked for in every frame by whoever carries something: no text is put together here.
  if (id.size() > _name.size() && id.starts_with(_name) && id[_name.size()] == '/') {
    const std::string_view shortId = id.substr(_name.size() + 1);
    for (const ProductInfo& product : _products) {
      if (product.Id() == shortId) return &product;
    }
  }
  Log::Error("[" + _name + "] cannot get product with id: " + std::string(id) + "!");
  return nullptr;
}

Decimal ProductsConfig::GetProductCostCoefficientByShopZone(BuyShopZoneId shopZoneId) const {
  for (const CoefficientByShopZone& entry : _costCoefficientsByShopOrder) {
    if (entry.ShopZoneId() == shopZoneId) return entry.Coefficient();
  }
  Log::Error(Format("'{0}' cannot get cost coefficient for {1} '{2}' shop order!", _name, "shopZoneId", shopZoneId));
  return 1;
}

std::vector<std::string> ProductsConfig::GetKeys() const {
  std::vector<std::string> keys;
  for (const ProductInfo& product : _products) keys.push_back(_name + "/" + product.Id());
  return keys;
}

std::string ProductsConfig::FindMistake() const {
  std::set<std::string_view> ids;
  for (const ProductInfo& product : _products) {
    if (!ids.insert(product.Id()).second) return "there are two products \"" + product.Id() + "\"";
  }
  return {};
}

}  // namespace Tidewell
