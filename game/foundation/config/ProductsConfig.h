#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/IKeysProviderConfig.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// Authored data of one product.
class ProductInfo {
 public:
  FIELDS(ProductInfo);
  const std::string& Id() const { return _id; }
  int Cost() const { return _cost; }
  const std::string& Icon() const { return _icon; }
  float Height() const { return _height; }
  bool IsReturnable() const { return _isReturnable; }
  // Returns a random variant.
  const TemplateRef<SceneObject>& GetProductPrefab() const;

 private:
  std::string _id;
  int _cost = 0;
  std::vector<TemplateRef<SceneObject>> _prefabVariants;
  std::string _icon;
  float _height = 0.5f;
  bool _isReturnable = true;
};

class CoefficientByShopZone {
 public:
  FIELDS(CoefficientByShopZone);
  BuyShopZoneId ShopZoneId() const { return _shopZoneId; }
  Decimal Coefficient() const { return Decimal(_coefficient); }

 private:
  BuyShopZoneId _shopZoneId = BuyShopZoneId::None;
  float _coefficient = 1;
};

// The product catalogue. Code and saves refer to a product by its full id, such as "Products/Wheat".
class ProductsConfig : public IKeysProviderConfig {
 public:
  FIELDS(ProductsConfig);
  const std::string& Name() const { return _name; }
  float DefaultProductHeightOffset() const { return _defaultProductHeightOffset; }

  // Takes the full id. Logs an error and returns null if it is unknown.
  const ProductInfo* TryGetProductInfoById(std::string_view id) const;
  // Logs an error and returns 1 if the zone has no entry.
  Decimal GetProductCostCoefficientByShopZone(BuyShopZoneId shopZoneId) const;
  // Returns the full ids.
  std::vector<std::string> GetKeys() const override;

 private:
  std::string FindMistake() const;

  std::string _name;
  float _defaultProductHeightOffset = 0;
  std::vector<CoefficientByShopZone> _costCoefficientsByShopOrder;
  std::vector<ProductInfo> _products;
};

}  // namespace Tidewell
