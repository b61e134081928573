#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/foundation/config/IKeysProviderConfig.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// Something that is grown or made, carried, stored and sold.
class ProductInfo {
 public:
  FIELDS(ProductInfo);
  const std::string& Id() const { return _id; }
  int Cost() const { return _cost; }
  const std::string& Icon() const { return _icon; }
  float Height() const { return _height; }
  bool IsReturnable() const { return _isReturnable; }
  // Any of its looks.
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

// All products. The whole game, saves included, knows one by its full name: "FarmProducts/Wheat".
class ProductsConfig : public IKeysProviderConfig {
 public:
  FIELDS(ProductsConfig);
  const std::string& Name() const { return _name; }
  float DefaultProductHeightOffset() const { return _defaultProductHeightOffset; }

  // By the full name. Null, and told to the log, if there is none.
  const ProductInfo* TryGetProductInfoById(std::string_view id) const;
  // 1, and told to the log, if there is none.
  Decimal GetProductCostCoefficientByShopZone(BuyShopZoneId shopZoneId) const;
  // The full names.
  std::vector<std::string> GetKeys() const override;

 private:
  std::string FindMistake() const;

  std::string _name;
  float _defaultProductHeightOffset = 0;
  std::vector<CoefficientByShopZone> _costCoefficientsByShopOrder;
  std::vector<ProductInfo> _products;
};

}  // namespace Tidewell
